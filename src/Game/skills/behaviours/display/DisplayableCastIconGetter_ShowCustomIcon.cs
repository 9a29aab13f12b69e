namespace MonsterFive;

public sealed class DisplayableCastIconGetter_ShowCustomIcon(int iconToShow) : IDisplayableIconGetter
{
    public int GetIcon(SkillControllerBase skillController) => iconToShow;
}
