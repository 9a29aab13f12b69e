/*
 * Gives the localized name from the controller's SkillDef, or an empty text when it has none.
 */
namespace MonsterFive;

public sealed class DisplayableNameGetter_Standard : IDisplayableNameGetter
{
    public static readonly DisplayableNameGetter_Standard Instance = new();

    public string GetName(SkillControllerBase skillController) =>
        skillController.SkillDef is { } def ? LocalizationManager.GetLocalizedValue(def.localizedName) : "";
}
