/*
 * Describes a sphere by its centre and a radius, the one value that ExchangeShape and CopyShape
 * handle here.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public class SphereEntity : BattleEntity
{
    private float _radius;

    public float Radius
    {
        get => _radius;
        set => Set(ref _radius, value);
    }

    public override CollisionMethod GetCollisionMethod() => CollisionMethod.SPHERE;

    /// <summary>
    /// The box does its own test against a sphere, so that pair gets the same answer from either
    /// side.
    /// </summary>
    public override bool CollidesWith(BattleEntity other) => other switch
    {
        SphereEntity sphere => CollisionUtils.Sphere_Sphere(Position, _radius, sphere.Position, sphere.Radius),
        BoxEntity box => box.CollidesWith(this),
        CapsuleEntity capsule => CollisionUtils.Sphere_Capsule(this, capsule),
        _ => false,
    };

    public override bool CollidesWithBoundaries() => SphereCollidesWithBoundaries(Position, _radius);

    public override float GetWidth() => 2 * _radius;

    public override float GetHeight() => 2 * _radius;

    public override float GetDepth() => 2 * _radius;

    internal override void ExchangeShape(IArchive archive) => archive.Float(ref _radius);

    /// <summary>
    /// The cast throws for another kind of shape. The field is written directly, without going
    /// through Set.
    /// </summary>
    protected override void CopyShape(BattleEntity other) => _radius = ((SphereEntity)other)._radius;
}
