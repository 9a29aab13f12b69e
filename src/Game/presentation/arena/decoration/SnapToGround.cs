using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps its object on the ground and unturned, whatever its parents do.</summary>
public class SnapToGround : Component
{
    protected override void OnLateStep()
    {
        Object.Position = Object.Position with { Y = 0 };
        Object.Rotation = Quaternion.Identity;
    }
}
