/*
 * Turns a refused tap into a sound and a toast. The methods for single reasons look up a localized
 * text and pass it to Explain, which also takes a finished text. ExplainSkill tests its cases from
 * the top, so a knocked-out monster or a spent skill wins over the availability it was given.
 * Explain remembers its text in a static field, by which the next refusal finds the toast to
 * replace.
 */
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Tells the player why a tap does nothing. Only the last reason shows, however fast the taps follow each other.</summary>
internal static class Refusals
{
    /// <summary>
    /// Null until the first refusal. It outlives the toast and its scene; a text that no toast
    /// shows any more is simply not found.
    /// </summary>
    private static string? _lastReason;

    /// <summary>
    /// The localized text is a format string whose {0} takes the level.
    /// </summary>
    public static void ExplainLevel(int neededLevel) => Explain(string.Format(GetLocalizedValue("Refusals_level"), neededLevel));

    public static void ExplainGold() => Explain(GetLocalizedValue("Refusals_gold"));

    public static void ExplainGems() => Explain(GetLocalizedValue("Refusals_gems"));

    public static void ExplainStones() => Explain(GetLocalizedValue("NotEnoughRBStones"));

    public static void ExplainCandy() => Explain(GetLocalizedValue("Refusals_candy"));

    public static void ExplainPoints() => Explain(GetLocalizedValue("Refusals_points"));

    public static void ExplainTopAttribute() => Explain(GetLocalizedValue("Refusals_topAttribute"));

    public static void ExplainNotOwned() => Explain(GetLocalizedValue("Refusals_notOwned"));

    public static void ExplainAcademy() => Explain(GetLocalizedValue("Refusals_academy"));

    public static void ExplainInTeam() => Explain(GetLocalizedValue("Refusals_inTeam"));

    /// <summary>Why a skill of a fighting monster cannot be used now.</summary>
    public static void ExplainSkill(SkillAvailability availability, SkillControllerBase? skill) => Explain(availability switch
    {
        _ when skill?.mMonster.CurrentStateTag == StateTags.DEAD => GetLocalizedValue("Refusals_knockedOut"),
        _ when skill is { IsSpent: true } => GetLocalizedValue("Refusals_turboSpent"),
        SkillAvailability.NOT_ENOUGH_MP => GetLocalizedValue("Refusals_energy"),
        SkillAvailability.MONSTER_NOT_IDLE => GetLocalizedValue("Refusals_busy"),
        SkillAvailability.PREVENTED_BY_BUFF => GetLocalizedValue("Refusals_heldBack"),
        SkillAvailability.PREVENTED_BY_SKILL when IsHeldBackCopy(skill!) => GetLocalizedValue("Refusals_heldBack"),
        SkillAvailability.PREVENTED_BY_SKILL => GetLocalizedValue("Refusals_nothingToCopy"),
        SkillAvailability.IS_TURBO_NOT_READY => GetLocalizedValue(GetTurboKey(skill!.mMonster.Data)),
        _ => GetLocalizedValue("Refusals_noSkill"),
    });

    /// <summary>The monster's style says how its turbo is earned.</summary>
    private static string GetTurboKey(MonsterDataInBattle monster) =>
        GameDataManager.Instance.BattleStyleDefs.Find(style => style.id == monster.styleID)?.description ?? "UIMonsterStyleTab_hint";

    /// <summary>
    /// Tells apart two causes of PREVENTED_BY_SKILL: a real skill whose check is PreventAlways is
    /// held back, while an EmptySkill means there was nothing to copy. The skill must not be null,
    /// since its check is read here.
    /// </summary>
    private static bool IsHeldBackCopy(SkillControllerBase skill) =>
        skill is not EmptySkill && skill.skillCanBeUsedMethod is SkillCanBeUsed_PreventAlways;

    public static void Explain(string reason)
    {
        AudioManager.Instance.PlayOneShot("SkillUnavailable");
        // The former reason has to be passed before it is overwritten below. If the same reason
        // still shows, ShowToast returns early and that toast stays, so repeated taps only repeat
        // the sound.
        UISystem.ShowToast(reason, former: _lastReason);
        _lastReason = reason;
    }
}
