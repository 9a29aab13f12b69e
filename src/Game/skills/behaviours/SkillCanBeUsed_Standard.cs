/*
 * Answers with the first obstacle it meets, so a skill that is blocked by a buff and also lacks
 * energy reports PREVENTED_BY_BUFF. It keeps no state, so controllers can share Instance.
 */
namespace MonsterFive;

/// <summary>Buffs, turbo, the monster's state and its energy, in this order. Buttons ask every frame.</summary>
public sealed class SkillCanBeUsed_Standard : ISkillCanBeUsed
{
    public static readonly SkillCanBeUsed_Standard Instance = new();

    public SkillAvailability CanBeUsed(SkillControllerBase skillController)
    {
        if (skillController.SkillDef is not { } def)
            return SkillAvailability.NULL_SKILL;
        var monster = skillController.mMonster;
        if (!monster.BuffsAllowSkill(skillController.m_skillIndex))
            return SkillAvailability.PREVENTED_BY_BUFF;
        if (skillController.IsTurbo && !def.infiniteTurbo && !IsTurboReady(monster))
            return SkillAvailability.IS_TURBO_NOT_READY;
        if (monster.CurrentStateTag != StateTags.IDLE || skillController.CurrentState == SkillControllerBase.States.CASTING)
            return SkillAvailability.MONSTER_NOT_IDLE;
        // Energy equal to the cost is enough: 30 against 30 is AVAILABLE, 29 is not.
        return monster.CurMP >= skillController.ModifiableMpCost ? SkillAvailability.AVAILABLE : SkillAvailability.NOT_ENOUGH_MP;
    }

    /// <summary>
    /// Without a style controller the progress is null, which never equals 1, so the turbo is not
    /// ready.
    /// </summary>
    public static bool IsTurboReady(MonsterController monster) =>
        monster.StyleController?.GetProgress() == 1 && !monster.Data.statistics.turboUsed;
}
