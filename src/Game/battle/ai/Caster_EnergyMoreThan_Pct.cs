/*
 * Compares energy as a share of its maximum: full is 1, not 100.
 */
namespace MonsterFive;

public sealed class Caster_EnergyMoreThan_Pct : AIConditionBase
{
    public override bool Check() => Caster.CurMP / Caster.maxMP > Number;
}
