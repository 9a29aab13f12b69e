/*
 * Keeps the list of scheduled notifications in step with a JSON copy in the preferences, so that
 * one scheduled in an earlier run can still be found by its chest id and cancelled. Chests go
 * straight to Schedule, while the daily chest, the ad chest and the egg pass through ScheduleOnce;
 * cancelling ends in CancelChestNotification. Both ways write the whole list back after a change.
 * LoadPendingNotifications has to run before the first change, because storing the still empty
 * list would overwrite the entries of the earlier run.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Local notifications for chests and eggs that become ready.</summary>
public partial class GameManager
{
    internal const string NotificationCategory = "notification.category.chest";
    internal const string NotificationIcon = "ko_icon_notification";

    private const string NotificationsPreference = "PendingChestNotifications";
    private const string DailyChestId = "DailyChest";
    private const string AdChestId = "AdChest";
    private const string EggId = "Egg";

    /// <summary>In the order of scheduling. Past ones are removed at the next start.</summary>
    public List<PendingNotificationData> PendingChestNotifications { get; private set; } = [];

    public void AddChestNotification(string chestId, DateTime triggerDate) =>
        Schedule(chestId, "ChestUnlockedNotification_Title", "ChestUnlockedNotification_Description", triggerDate);

    public void AddDailyChestNotification(DateTime triggerDate) =>
        ScheduleOnce(DailyChestId, "DailyChestNotification_Title", "DailyChestNotification_Description", triggerDate);

    public void AddAdChestNotification(DateTime triggerDate) =>
        ScheduleOnce(AdChestId, "AdChestNotification_Title", "AdChestNotification_Description", triggerDate);

    public void AddEggNotification(DateTime triggerDate) =>
        ScheduleOnce(EggId, "EggNotification_Title", "EggNotification_Description", triggerDate);

    /// <summary>
    /// An id without an entry returns before anything is cancelled or stored, so callers need not
    /// check first. The notification is cancelled by the id that Schedule got back, not by the
    /// chest id.
    /// </summary>
    public void CancelChestNotification(string chestId)
    {
        if (FindNotification(chestId) is not { } notification)
            return;
        LocalNotifications.Cancel(notification.NotificationId);
        Log.Info("Canceled notification with id: " + notification.NotificationId);
        PendingChestNotifications.Remove(notification);
        StoreNotifications();
    }

    public void CancelDailyChestNotification() => CancelChestNotification(DailyChestId);

    public void CancelAdChestNotification() => CancelChestNotification(AdChestId);

    public void CancelEggNotification() => CancelChestNotification(EggId);

    private PendingNotificationData? FindNotification(string chestId) =>
        PendingChestNotifications.Find(pending => pending.ChestId == chestId);

    /// <summary>
    /// An id that is already listed keeps its first date: asking for 10:00 and then for 12:00
    /// leaves 10:00, unless a cancel comes between.
    /// </summary>
    private void ScheduleOnce(string chestId, string titleKey, string bodyKey, DateTime triggerDate)
    {
        if (FindNotification(chestId) == null)
            Schedule(chestId, titleKey, bodyKey, triggerDate);
    }

    private void Schedule(string chestId, string titleKey, string bodyKey, DateTime triggerDate)
    {
        // The texts are looked up now, not when the notification appears, so they are in the
        // language of this moment.
        var title = LocalizationManager.GetLocalizedValue(titleKey);
        var body = LocalizationManager.GetLocalizedValue(bodyKey);
        var id = LocalNotifications.Schedule(new(title, body, NotificationCategory, NotificationIcon), triggerDate);
        Log.Info("Scheduled notification with id: {0}, for {1:D}, {1:T}", id, triggerDate);
        PendingChestNotifications.Add(new()
        {
            NotificationId = id,
            ChestId = chestId,
            DueDate = triggerDate,
        });
        StoreNotifications();
    }

    private void StoreNotifications() => Preferences.SetText(NotificationsPreference, Json.Write(PendingChestNotifications));

    private void LoadPendingNotifications()
    {
        var stored = Preferences.GetText(NotificationsPreference);
        // A null result becomes an empty list, because the other methods use the list without a
        // null check.
        PendingChestNotifications = DataUtils.ReadJson(stored, NotificationsPreference, Json.Read<List<PendingNotificationData>>) ?? [];
        // Null entries are tested first, as reading their date would throw. Dates are compared
        // with UTC, so callers must pass UTC. At 12:00 an entry due at 11:59 goes and one due at
        // exactly 12:00 stays.
        if (PendingChestNotifications.RemoveAll(pending => pending == null || pending.DueDate < Clock.UtcNow) > 0)
            StoreNotifications();
    }
}
