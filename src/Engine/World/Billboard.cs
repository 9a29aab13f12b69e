using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Keeps its object facing the main camera, so that flat pictures are never seen from the side.</summary>
public class Billboard : Component
{
    /// <summary>Stands upright, however much the camera looks down.</summary>
    public bool IsUpright { get; init; }

    protected override void OnCamera()
    {
        if (Camera.Main is { Object: var camera })
            Face(camera);
    }

    protected virtual void Face(SceneObject camera) => Object.Rotation = IsUpright
        ? MathX.LookRotation(camera.Forward with { Y = 0 }, Vector3.UnitY)
        : MathX.LookRotation(camera.Forward, camera.Up);
}
