/*
 * Allows only melee skills during the leap, and lets an earthquake pass beneath.
 */
namespace MonsterFive;

/// <summary>The leap out of the ground.</summary>
public sealed class DigJump() : Leap("Buff_Dig_Jump")
{
    /// <summary>
    /// An empty slot is refused too. The movement type comes from the monster's skill, not its
    /// definition.
    /// </summary>
    public override bool CanUseSkill(int skillIndex, int targetIndex) =>
        mMonster.GetSkill(skillIndex) is { SkillDef: not null } skill && skill.GetMovementType() == MovementType.Melee;

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => skillDef.id == SkillIds.Earthquake;

    public override bool MovementIsTrackeable() => false;
}
