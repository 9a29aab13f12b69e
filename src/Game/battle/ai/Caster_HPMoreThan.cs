/*
 * Met while the bot's hit points exceed the number; equal fails.
 */
namespace MonsterFive;

public sealed class Caster_HPMoreThan : AIConditionBase
{
    public override bool Check() => Caster.CurHP > Number;
}
