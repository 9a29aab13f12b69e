/*
 * Multiplies inflicted damage by 1 plus damageAddedPercent times the steps: 0.1 with a
 * CreationParam of 1 gives 1.2.
 */
namespace MonsterFive;

/// <summary>Also hits harder.</summary>
public sealed class SelfExplosion_Color3 : SelfExplosion_Basic
{
    private float _damageBonus;

    public override void OnCreate()
    {
        base.OnCreate();
        _damageBonus = GetColorBonus("ColorChange3", "damageAddedPercent");
    }

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) => damage *= 1 + _damageBonus;
}
