namespace MonsterFive;

/// <summary>The rule that decides which name a skill shows while it is cast.</summary>
public interface IDisplayableNameGetter
{
    string GetName(SkillControllerBase skillController);
}
