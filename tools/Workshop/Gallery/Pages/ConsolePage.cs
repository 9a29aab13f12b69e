/*
 * Two gallery samples: the debug console, opened and given four commands one frame after its page
 * is built, and the network panel just as its builder returns it.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

internal static class ConsolePage
{
    [Entry("Popups", "Developer console")]
    public static SceneObject Console()
    {
        var overlay = DebugLogCanvas.Build();
        var page = Samples.Page(overlay);
        // IsOpen is set before the commands go in, in array order.
        page.WaitForOneFrame(() =>
        {
            var console = overlay.Get<DebugLogCanvas>()!;
            console.IsOpen = true;
            foreach (var line in new[] { "help", "notification_test 5", "viewLocalNotifications", "show_ad" })
                console.Submit(line);
        });
        return page;
    }

    [Entry("Popups", "Network panel")]
    public static SceneObject NetworkPanel() => Samples.Page(UINetManager.Build());
}
