using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps a shadow flat on the floor below a parent that turns.</summary>
public class SuperOrbShadowFX : Component
{
    private static readonly Quaternion Flat = MathX.AngleAxis(90, Vector3.UnitX);

    protected override void OnLateStep()
    {
        Object.Rotation = Flat;
        Object.Position = new(Object.Position.X, 0, (Object.Parent ?? Object).Position.Z);
    }
}
