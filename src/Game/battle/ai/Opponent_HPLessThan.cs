/*
 * Met while the opponent's absolute hit points are below the number.
 */
namespace MonsterFive;

public sealed class Opponent_HPLessThan : AIConditionBase
{
    public override bool Check() => Opponent.CurHP < Number;
}
