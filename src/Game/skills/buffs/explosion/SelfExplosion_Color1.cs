/*
 * Speeds up casting and moving by one shared bonus, ColorChange1's speedBonus times the steps; a
 * missing row leaves it 0.
 */
namespace MonsterFive;

/// <summary>Also quickens casts and runs.</summary>
public sealed class SelfExplosion_Color1 : SelfExplosion_Basic
{
    private float _speedBonus;

    public override float CastSpeedModifier => _speedBonus;

    public override float MoveSpeedModifier => _speedBonus;

    public override void OnCreate()
    {
        base.OnCreate();
        _speedBonus = GetColorBonus("ColorChange1", "speedBonus");
    }
}
