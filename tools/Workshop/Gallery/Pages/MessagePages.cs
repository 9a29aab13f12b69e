/*
 * Lays out message texts in bulk, so that their wording and fit can be checked at a glance. The
 * toasts fill one page in two columns, and the form errors fill another in panels of up to ten.
 * Both turn localization keys into text through GetText, so a message is added by putting its key
 * in the matching array.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Messages that the screens' own pages do not show, since they come up too seldom.</summary>
internal static class MessagePages
{
    private const string Group = "Messages";

    private static readonly string[] Toasts =
    [
        "Refusals_energy", "Refusals_busy", "Refusals_knockedOut", "Refusals_heldBack", "Refusals_nothingToCopy", "Refusals_noSkill", "Refusals_turboSpent",
        "Refusals_level", "Refusals_gold", "Refusals_gems", "NotEnoughRBStones", "Refusals_candy", "Refusals_points",
        "Refusals_topAttribute", "Refusals_notOwned", "Refusals_academy", "Refusals_inTeam",
        "UIMonsterEditorPopup_refused", "UIChestOpenWindow_refused", "UIEggSlot_failed", "purchase_error",
        "MainMenuManager_teamsUnsaved", "battle_req_send_error", "friend_declined_battle", "friendship_req_sent",
        "friendship_req_send_error", "friendship_req_send_error_max_friends", "friendship_req_send_error_friend_max_friends",
    ];

    private static readonly string[] FormErrors =
    [
        "UIPlayerNameScreen_tooShort", "UIPlayerNameScreen_tooLong", "UIPlayerNameScreen_undrawable", "UIPlayerNameScreen_taken",
        "UIPlayerNameScreen_notChecked", "UIPlayerNameScreen_rude", "ProfileChange_failed",
        "InvalidEmailOrPassword", "AccountNotFound", "InvalidEmailAddress", "EmailAddressNotAvailable", "GenericLoginError",
        "GenericRegisterError", "UIRegisterPopup_shortPassword", "NoContactEmailAddressFound", "GenericAccountRecoveryError",
        "report_summaryTooShort", "report_descriptionTooShort", "report_invalidMail",
    ];

    [Entry(Group, "Toasts")]
    public static SceneObject ToastSheet() => Samples.Page([.. Toasts.Select((key, i) =>
    {
        // Even indices go to the left column at -480 and odd ones to the right at 480, with rows
        // 75 apart. Index 3, for example, lands at 480 and 87. The 28 keys make 14 rows, the last
        // at 987.
        var row = ToastFace.Build(Caption.None, Place.Top(i % 2 * 960 - 480, 12 + i / 2 * 75, 0, ToastFace.Height), out var toast);
        toast.Text = GetText(key);
        toast.FitToText();
        return row;
    })]);

    /// <summary>
    /// The 19 keys split into a panel of ten and one of nine.
    /// </summary>
    [Entry(Group, "Errors in forms")]
    public static SceneObject FormSheet() => Samples.Page([.. FormErrors.Chunk(10).Select(BuildForm)]);

    /// <summary>
    /// Rows are 96 apart, so the tenth starts at 892 in a panel 1000 high. The second panel starts
    /// at 980.
    /// </summary>
    private static UIObject BuildForm(string[] errors, int column) =>
        Widgets.Panel(Place.At(40 + column * 940, 40, 900, 1000), [.. errors.Select((key, i) =>
        {
            var row = Forms.Error(28 + i * 96, out var label);
            label.Text = GetText(key);
            return row;
        })]);

    /// <summary>
    /// The 6 fills the placeholder {0} where a text has one; other texts pass unchanged. A text
    /// that asked for {1} would throw.
    /// </summary>
    private static string GetText(string key) => string.Format(LocalizationManager.GetLocalizedValue(key), 6);
}
