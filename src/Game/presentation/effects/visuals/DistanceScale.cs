using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Scales its object by how far it is from the camera, so that it neither swamps the near side nor is lost on the far one.
/// </summary>
/// <param name="near">The scale where the player's own monster stands.</param>
/// <param name="far">The scale where the opponent stands.</param>
public sealed class DistanceScale(float near, float far) : Component
{
    private const float NearDistance = 10;
    private const float FarDistance = 22;

    protected override void OnCamera()
    {
        if (Camera.Main is not { Object: var camera })
            return;
        var farness = MathX.InverseLerp(NearDistance, FarDistance, Vector3.Distance(camera.Position, Object.Position));
        Object.LocalScale = new(MathX.Lerp(near, far, farness));
    }
}
