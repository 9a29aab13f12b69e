/*
 * Met while the bot's energy is below the number; equal fails.
 */
namespace MonsterFive;

public sealed class Caster_EnergyLessThan : AIConditionBase
{
    public override bool Check() => Caster.CurMP < Number;
}
