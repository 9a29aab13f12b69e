/*
 * Compares the bot's hit points themselves, not their share of the maximum.
 */
namespace MonsterFive;

public sealed class Caster_HPLessThan : AIConditionBase
{
    public override bool Check() => Caster.CurHP < Number;
}
