using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A beam from its caster's place to its target's. It does not follow their movements.</summary>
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
