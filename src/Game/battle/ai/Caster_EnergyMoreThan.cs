/*
 * Met while the bot's energy exceeds the number, 0 without a value.
 */
namespace MonsterFive;

public sealed class Caster_EnergyMoreThan : AIConditionBase
{
    public override bool Check() => Caster.CurMP > Number;
}
