namespace MonsterFive;

/// <summary>The rule that decides whether a skill can be used now.</summary>
public interface ISkillCanBeUsed
{
    SkillAvailability CanBeUsed(SkillControllerBase skillController);
}
