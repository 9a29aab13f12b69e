using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Tells the player why a tap does nothing.</summary>
internal static class Refusals
{
    public static void ExplainLevel(int neededLevel) => Explain(string.Format(GetLocalizedValue("Refusals_level"), neededLevel));

    public static void ExplainGold() => Explain(GetLocalizedValue("Refusals_gold"));

    public static void ExplainGems() => Explain(GetLocalizedValue("Refusals_gems"));

    public static void ExplainStones() => Explain(GetLocalizedValue("NotEnoughRBStones"));

    public static void ExplainCandy() => Explain(GetLocalizedValue("Refusals_candy"));

    public static void ExplainPoints() => Explain(GetLocalizedValue("Refusals_points"));

    public static void ExplainTopAttribute() => Explain(GetLocalizedValue("Refusals_topAttribute"));

    public static void ExplainNotOwned() => Explain(GetLocalizedValue("Refusals_notOwned"));

    public static void ExplainInTeam() => Explain(GetLocalizedValue("Refusals_inTeam"));

    private static void Explain(string reason)
    {
        AudioManager.Instance.PlayOneShot("SkillUnavailable");
        UISystem.ShowToast(reason);
    }
}
