/*
 * Changes display settings, frees memory and tries out notifications and adverts from the console.
 * The display commands log the value read back from the engine after setting it, so the log shows
 * what is in effect. The test advert spans several calls: ShowTestAd attaches two handlers, and
 * whichever outcome arrives detaches both.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Commands for the display, the memory, notifications and adverts.</summary>
public partial class ConsoleCommands
{
    private static void SetVSync(int how)
    {
        // Out-of-range numbers are pulled to the nearest limit: 9 becomes 4 and -1 becomes 0.
        Display.VerticalSyncCount = Math.Clamp(how, 0, 4);
        Log.Info("VSyncCount: {0}", Display.VerticalSyncCount);
    }

    private static void SetResolution(int w, int h)
    {
        Display.Resolution = (w, h);
        // Setting a resolution also switches to full screen.
        Display.FullScreen = true;
        Log.Info("currentResolution: {0}", Display.Resolution);
    }

    private static void SetQuality(int level)
    {
        Display.QualityLevel = level;
        Log.Info("{0}", Display.QualityLevel);
    }

    private static void UnloadAssets()
    {
        Tweens.CancelAll();
        GameDataUtils.ReleaseUnusedPortraits();
        CLIENT_INIT_GameManagerState.CleanUpAfterBattle();
    }

    private static void GCollect() => GC.Collect();

    private static void ScheduleNotification(int minutes)
    {
        var content = new LocalNotification("Test", "A test notification.", GameManager.NotificationCategory, GameManager.NotificationIcon);
        Log.Info("Scheduled notification with id: " + LocalNotifications.Schedule(content, TimeSpan.FromMinutes(minutes)));
    }

    /// <summary>
    /// Returns its task so that the command line can log a failure while the list is being fetched.
    /// </summary>
    private static async Task ViewLocalNotifications()
    {
        foreach (var notification in await LocalNotifications.GetPending())
        {
            Log.Info("Notification request ID: " + notification.Id);
            Log.Info("Notification title: " + notification.Content.Title);
            Log.Info("Notification body: " + notification.Content.Body);
            Log.Info("Notification status: " + notification.Date.ToLongTimeString());
        }
    }

    private static void ShowMediationTestSuite() => RewardedAdverts.ShowTestSuite();

    private static void ShowTestAd()
    {
        RewardedAdverts.Load();
        // Leaves before the handlers are added, so an attempt without a ready advert leaves
        // nothing attached.
        if (!RewardedAdverts.IsReady)
            return;
        RewardedAdverts.Completed.Add(OnAdCompleted);
        RewardedAdverts.Skipped.Add(OnAdSkipped);
        RewardedAdverts.Show();
    }

    private static void OnAdCompleted(string network, string placement) => EndTestAd("Ad Finished: " + placement);

    private static void OnAdSkipped(string network, string placement) => EndTestAd("Ad Skipped: " + placement);

    private static void EndTestAd(string message)
    {
        // Both handlers go, whichever one ran. Otherwise the next show_ad would attach them again
        // and log its outcome twice.
        RewardedAdverts.Completed.Remove(OnAdCompleted);
        RewardedAdverts.Skipped.Remove(OnAdSkipped);
        Log.Info(message);
    }
}
