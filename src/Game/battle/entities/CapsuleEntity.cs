/*
 * Describes a capsule by two sphere centres, Position and _endSpherePosition, that share one
 * radius. Against the edges of the arena only the two end spheres are tested, and a hit by either
 * is enough.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A sphere drawn out to a second centre.</summary>
public class CapsuleEntity : BattleEntity
{
    private Vector3 _endSpherePosition;
    private float _radius;

    public Vector3 EndSpherePosition
    {
        get => _endSpherePosition;
        // Marks a change even when the new value equals the old one.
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

    /// <summary>Capsules are only ever tested from the other shape's side, where they touch nothing.</summary>
    public override bool CollidesWith(BattleEntity other) => throw new NotImplementedException();

    public override bool CollidesWithBoundaries() =>
        SphereCollidesWithBoundaries(Position, _radius) || SphereCollidesWithBoundaries(_endSpherePosition, _radius);

    public override float GetWidth() => 2 * _radius;

    /// <summary>
    /// The length along the capsule's own line, whichever way it leans: radius 1 and centres 3
    /// apart give 5.
    /// </summary>
    public override float GetHeight() => 2 * _radius + Vector3.Distance(Position, _endSpherePosition);

    public override float GetDepth() => 2 * _radius;

    internal override void ExchangeShape(IArchive archive)
    {
        // The end centre comes before the radius, for reader and writer alike.
        archive.Vector(ref _endSpherePosition);
        archive.Float(ref _radius);
    }

    protected override void CopyShape(BattleEntity other)
    {
        var capsule = (CapsuleEntity)other;
        _endSpherePosition = capsule._endSpherePosition;
        _radius = capsule._radius;
    }
}
