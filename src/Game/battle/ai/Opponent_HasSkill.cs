/*
 * Takes Value as a skill id to look up; without one it is false.
 */
namespace MonsterFive;

public sealed class Opponent_HasSkill : AIConditionBase
{
    public override bool Check() => Value != null && Opponent.GetSkillById(DefParams.ToInt(Value)) != null;
}
