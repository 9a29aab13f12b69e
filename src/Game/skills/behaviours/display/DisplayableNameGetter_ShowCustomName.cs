namespace MonsterFive;

public sealed class DisplayableNameGetter_ShowCustomName(string nameToShow) : IDisplayableNameGetter
{
    public string GetName(SkillControllerBase skillController) => nameToShow;
}
