/*
 * An axis-aligned box shape whose three sizes are properties over private fields. Setting a size
 * to a different value marks the shape as changed for both network and physics, while an equal
 * value leaves the marks alone.
 */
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

    public override float GetWidth() => _width;

    public override float GetHeight() => _height;

    public override float GetDepth() => _depth;
}
