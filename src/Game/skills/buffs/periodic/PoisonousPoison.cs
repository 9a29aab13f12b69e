/*
 * Spreads its damage, scaled by the giver's attributes, over its steps.
 */
namespace MonsterFive;

public sealed class PoisonousPoison : PeriodicBuff
{
    public override bool Heals => false;

    protected override float Total => Def.GetScaledCustomDataFloat("damage", mOwnerMonster.ModifiableAttributes);
}
