namespace MonsterFive;

/// <summary>The rule that decides which icon a skill shows.</summary>
public interface IDisplayableIconGetter
{
    /// <summary>-1 for none.</summary>
    int GetIcon(SkillControllerBase skillController);
}
