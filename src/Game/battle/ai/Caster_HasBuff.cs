/*
 * Met while the bot's monster has the buff named by Value; a value that is not text fails.
 */
namespace MonsterFive;

public sealed class Caster_HasBuff : AIConditionBase
{
    public override bool Check() => HasBuff(Caster);
}
