/*
 * Looks for the buff named by Value on the opponent, not the bot.
 */
namespace MonsterFive;

public sealed class Opponent_HasBuff : AIConditionBase
{
    public override bool Check() => HasBuff(Opponent);
}
