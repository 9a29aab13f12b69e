/*
 * Compares the opponent's remaining share, from 10 of 40 as 0.25, with the number.
 */
namespace MonsterFive;

public sealed class Opponent_HPLessThan_Pct : AIConditionBase
{
    public override bool Check() => (float)Opponent.CurHP / Opponent.maxHP < Number;
}
