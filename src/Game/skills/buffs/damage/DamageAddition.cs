/*
 * Scales dealt damage by one plus a fraction from the row: 0.25 turns 40 into 50, -0.25 into 30.
 */
namespace MonsterFive;

/// <summary>Its monster hits harder, or weaker.</summary>
public sealed class DamageAddition : BuffControllerBase
{
    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) =>
        damage *= 1 + Def.GetScaledCustomDataFloat("damageAddedPercent", mMonster.ModifiableAttributes);
}
