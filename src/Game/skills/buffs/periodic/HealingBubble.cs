/*
 * Spreads totalHeal, scaled by the bearer's own attributes, over its steps.
 */
namespace MonsterFive;

public sealed class HealingBubble : PeriodicBuff
{
    public override bool Heals => true;

    protected override float Total => Def.GetScaledCustomDataFloat("totalHeal", mMonster.ModifiableAttributes);
}
