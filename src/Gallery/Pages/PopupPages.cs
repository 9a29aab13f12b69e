/*
 * Provides the gallery's sample popups, with one method per entry, each returning the scene to
 * show. Question puts its window together from widgets, Message and LongQuestion go through
 * UISystem.ShowPopup, and Alert raises an Alert on a page of its own. The first three hand
 * Samples.Page an action that opens the popup and do not open it themselves.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

internal static class PopupPages
{
    [Entry("Popups", "Question")]
    public static SceneObject Question()
    {
        var window = new UIWindowBase();
        // Both buttons only close the window, so this handler is what leads back to the menu,
        // after the length of the closing motion.
        window.OnClose.Add(() => window.WaitFor(Motions.PopupClose.Length, Browser.ShowMenu));
        var popup = Widgets.Popup(window, "ExitAppTitle", 820, 340,
        [
            Widgets.Button("No", Place.Bottom(-180, 60), window.Close, ButtonStyle.Calm),
            Widgets.Button("UIExitAppPopup_leave", Place.Bottom(180, 60), window.Close, ButtonStyle.Danger),
        ]);
        return Samples.Page(window.Open, popup);
    }

    [Entry("Popups", "Message")]
    public static SceneObject Message() => Samples.Page(() => UISystem.ShowPopup("Shop", "That offer has ended."));

    [Entry("Popups", "Long question")]
    public static SceneObject LongQuestion()
    {
        const string text = "A popup grows with its text, so that a long one keeps its letters as large as a short one. This one is set flush left.\n\n"
            + "The answer comes back as a toast. Is that all right?";
        return Samples.Page(() => UISystem.ShowPopup("A question", text, answer => UISystem.ShowToast($"{answer}"), UISystem.TextAlignment.Left));
    }

    [Entry("Popups", "Alert")]
    public static SceneObject Alert()
    {
        var page = Widgets.Ground();
        page.Add(new Canvas());
        // Repeater acts once at the start and then after each pause; with the largest float as
        // pause, the alert in practice shows once.
        page.Add(new Repeater(float.MaxValue, () => new Alert("No connection", "The server cannot be reached. Check your connection and try again.", "Try again")
        {
            OnDismissed = Browser.ShowMenu,
        }.Show()));
        return page;
    }
}
