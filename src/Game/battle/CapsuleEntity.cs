/*
 * A capsule shape spanned by Position, EndSpherePosition and one radius. Moving one centre leaves
 * the other where it is, so shifting the whole capsule takes both.
 */
using System.Numerics;

namespace MonsterFive;

/// <summary>A sphere drawn out to a second centre.</summary>
public class CapsuleEntity : BattleEntity
{
    private Vector3 _endSpherePosition;
    private float _radius;

    public Vector3 EndSpherePosition
    {
        get => _endSpherePosition;
        set
        {
            _endSpherePosition = value;
            MarkChanged();
        }
    }

    public float Radius
    {
        get => _radius;
        set => Set(ref _radius, value);
    }

    public override CollisionMethod GetCollisionMethod() => CollisionMethod.CAPSULE;

    public override float GetWidth() => 2 * _radius;

    /// <summary>
    /// Tip to tip: radius 1 with centres 3 apart gives 2 + 3 = 5.
    /// </summary>
    public override float GetHeight() => 2 * _radius + Vector3.Distance(Position, _endSpherePosition);

    public override float GetDepth() => 2 * _radius;
}
