/*
 * Tests a box that never turns against other shapes and the edges of the arena. CollidesWith picks
 * the test by the other shape's type, and a type it doesn't list touches nothing.
 * CollidesWithBoundaries asks IsCutBy about each edge whose flag is set. The setters go through
 * Set, while ExchangeShape and CopyShape touch the fields directly.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stands along the axes, around its position.</summary>
public class BoxEntity : BattleEntity
{
    private float _width;
    private float _height;
    private float _depth;

    public float Width
    {
        get => _width;
        set => Set(ref _width, value);
    }

    public float Height
    {
        get => _height;
        set => Set(ref _height, value);
    }

    public float Depth
    {
        get => _depth;
        set => Set(ref _depth, value);
    }

    public override CollisionMethod GetCollisionMethod() => CollisionMethod.BOX;

    public override bool CollidesWith(BattleEntity other) => other switch
    {
        SphereEntity sphere => CollisionUtils.Sphere_AxisAlignedBox(sphere.Position, sphere.Radius, Position, _height, _width, _depth),
        BoxEntity box => CollisionUtils.AxisAlignedBox_AxisAlignedBox(
            Position, _height, _width, _depth, box.Position, box._height, box._width, box._depth),
        CapsuleEntity capsule => CollisionUtils.AxisAlignedBox_Capsule(this, capsule),
        _ => false,
    };

    /// <summary>Only while an edge runs through the box: one that lies wholly beyond it touches nothing.</summary>
    public override bool CollidesWithBoundaries() =>
        HasBoundaryCollisionFlag(BoundaryCollisionFlags.BackWalls) && IsCutBy(Vector3.UnitZ, -BackWallZ)
        || HasBoundaryCollisionFlag(BoundaryCollisionFlags.BackWalls) && IsCutBy(Vector3.UnitZ, BackWallZ)
        || HasBoundaryCollisionFlag(BoundaryCollisionFlags.Ceil) && IsCutBy(Vector3.UnitY, CeilingY)
        || HasBoundaryCollisionFlag(BoundaryCollisionFlags.Ground) && IsCutBy(Vector3.UnitY, GroundY);

    public override float GetWidth() => _width;

    public override float GetHeight() => _height;

    public override float GetDepth() => _depth;

    internal override void ExchangeShape(IArchive archive)
    {
        // Width, height, depth is the order of the data, so both ends must keep to it.
        archive.Float(ref _width);
        archive.Float(ref _height);
        archive.Float(ref _depth);
    }

    protected override void CopyShape(BattleEntity other)
    {
        // The cast throws for another kind of shape.
        var box = (BoxEntity)other;
        _width = box._width;
        _height = box._height;
        _depth = box._depth;
    }

    /// <summary>
    /// Normal times place gives a point on the plane, of which only the coordinate along the normal
    /// counts. A box at y = 1 with height 2 is cut by a plane at y = 0, since 1 &lt;= 2 / 2.
    /// </summary>
    private bool IsCutBy(Vector3 normal, float place) =>
        CollisionUtils.AxisAlignedBox_AxisAlignedPlane(Position, _height, _width, _depth, normal * place, normal);
}
