/*
 * Refuses each use, whatever the state, until skillCanBeUsedMethod is replaced.
 */
namespace MonsterFive;

public sealed class SkillCanBeUsed_PreventAlways : ISkillCanBeUsed
{
    public SkillAvailability CanBeUsed(SkillControllerBase skillController) => SkillAvailability.PREVENTED_BY_SKILL;
}
