/*
 * Refuses skills, movement and changes of monster; subclasses loosen this by override, as
 * ThunderboltStun does with CanMove.
 */
namespace MonsterFive;

/// <summary>Its monster can do nothing.</summary>
public class Stun : Restraint
{
    public override bool CanUseSkill(int skillIndex, int targetIndex) => false;

    public override bool CanMove() => false;

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
