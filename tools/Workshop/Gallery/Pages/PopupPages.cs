/*
 * Raises the general popups and an alert over a sample page. Each entry passes Samples.Page an
 * action that shows the popup, and the callbacks lead back to the gallery's menu or report the
 * answer.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

internal static class PopupPages
{
    /// <summary>
    /// The answer is ignored, so both buttons lead to the menu.
    /// </summary>
    [Entry("Popups", "Question")]
    public static SceneObject Question() =>
        Samples.Page(() => UISystem.ShowPopup("A question", "Either answer leads back.", _ => Browser.ShowMenu()));

    [Entry("Popups", "Message")]
    public static SceneObject Message() => Samples.Page(() => UISystem.ShowPopup("Shop", "That offer has ended."));

    [Entry("Popups", "Long question")]
    public static SceneObject LongQuestion()
    {
        const string text = "A popup grows with its text, so that a long one keeps its letters as large as a short one."
            + " This one is set flush left.\n\n"
            + "The answer comes back as a toast. Is that all right?";
        // Here the answer itself is shown as a toast, which makes it visible which value each
        // button returns.
        return Samples.Page(
            () => UISystem.ShowPopup("A question", text, answer => UISystem.ShowToast($"{answer}"), UISystem.TextAlignment.Left));
    }

    [Entry("Popups", "Alert")]
    public static SceneObject Alert()
    {
        // The key is made from the error code's name, here NET_ERR_UNKNOWN, so renaming the enum
        // member would break the lookup.
        var text = LocalizationManager.GetLocalizedValue($"NET_ERR_{NetErrorCode.UNKNOWN}");
        var button = LocalizationManager.GetLocalizedValue("RetryButton_Text");
        var alert = new Alert(LocalizationManager.GetLocalizedValue("NET_ERR"), text, button) { OnDismissed = Browser.ShowMenu };
        return Samples.Page(alert.Show);
    }
}
