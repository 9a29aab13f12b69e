namespace MonsterFive;

/// <summary>A local notification that has been scheduled.</summary>
public class PendingNotificationData
{
    public string NotificationId = null!;

    /// <summary>A chest's instance id, or "DailyChest", "AdChest" or "Egg".</summary>
    public string ChestId = null!;

    public DateTime DueDate;
}
