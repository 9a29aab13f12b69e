/*
 * Shows the loading screen with its progress at 1. The long wait is the same scene, given half a
 * second more than LongWaitNotice.Delay.
 */
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>What the player sees between the screens.</summary>
internal static class FlowPages
{
    [Entry("Flow", "Loading screen", Seconds = 1.6f)]
    public static SceneObject LoadingScreen()
    {
        MainMenuManager.LoadingProgress = 1;
        var page = LoadingScreenManager.BuildContent();
        page.Add(new Canvas());
        page.Add(new CanvasCallbackManager());
        return page;
    }

    [Entry("Flow", "Long wait", Seconds = LongWaitNotice.Delay + 0.5f)]
    public static SceneObject LongWait() => LoadingScreen();
}
