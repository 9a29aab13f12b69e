/*
 * Listens to its monster's SkillExecutedEvent from Initialize until OnDestroy, and plays both
 * effects when this skill succeeds.
 */
namespace MonsterFive;

/// <summary>Shows its hit as two custom effects.</summary>
public sealed class PsiSkill : SkillControllerBase
{
    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        monster.SkillExecutedEvent += OnSkillExecuted;
    }

    public override void OnDestroy() => mMonster.SkillExecutedEvent -= OnSkillExecuted;

    private void OnSkillExecuted(int skillId, bool success, List<MonsterController> targets)
    {
        // The event carries the id of the skill used, so other skills of the same monster must be
        // filtered out here.
        if (skillId != SkillID || !success)
            return;
        fXController?.Skill_PlayCustomFX("PsiImpact");
        fXController?.Skill_PlayCustomFX("PsiEnemyOutlines");
    }
}
