/*
 * Gives a battle shape a single radius, from which all three extents follow.
 */
namespace MonsterFive;

public class SphereEntity : BattleEntity
{
    private float _radius;

    public float Radius
    {
        get => _radius;
        // An equal value leaves both dirty flags as they are.
        set => Set(ref _radius, value);
    }

    public override CollisionMethod GetCollisionMethod() => CollisionMethod.SPHERE;

    public override float GetWidth() => 2 * _radius;

    public override float GetHeight() => 2 * _radius;

    public override float GetDepth() => 2 * _radius;
}
