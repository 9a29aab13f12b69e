/*
 * Compares a share, kept fractional by the cast: 30 of 40 gives 0.75.
 */
namespace MonsterFive;

public sealed class Caster_HPMoreThan_Pct : AIConditionBase
{
    public override bool Check() => (float)Caster.CurHP / Caster.maxHP > Number;
}
