/*
 * Compares absolute hit points and ignores Value: 50 of 500 is less than 60 of 60.
 */
namespace MonsterFive;

public sealed class Caster_HPLessThan_Opponent : AIConditionBase
{
    public override bool Check() => Caster.CurHP < Opponent.CurHP;
}
