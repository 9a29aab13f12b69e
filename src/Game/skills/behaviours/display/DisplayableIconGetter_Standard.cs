namespace MonsterFive;

public sealed class DisplayableIconGetter_Standard : IDisplayableIconGetter
{
    public static readonly DisplayableIconGetter_Standard Instance = new();

    public int GetIcon(SkillControllerBase skillController) => skillController.SkillDef?.icon ?? -1;
}
