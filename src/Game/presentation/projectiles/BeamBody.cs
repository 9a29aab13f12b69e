using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A beam that lies between the places where caster and target stood when it began.</summary>
public class BeamBody : Component, IConnectedPrefab
{
    /// <summary>The far end.</summary>
    public SceneObject limitPlanePos;

    public void Initialize(SceneObject origin, SceneObject target) => SetLimits(origin.Position, target.Position);

    public void SetLimits(Vector3 origin, Vector3 target)
    {
        Object.Position = origin;
        limitPlanePos.Position = target;
    }
}
