namespace MonsterFive.Engine;

/// <summary>
/// Notifications of a phone. A desktop shows nothing outside the window, so here they are only kept until they are due.
/// </summary>
public static class LocalNotifications
{
    private static readonly List<PendingNotification> Pending = [];

    public static bool HasConsent => true;

    /// <summary>Returns the id with which it can be cancelled. One for a past date is skipped.</summary>
    public static string Schedule(LocalNotification content, DateTime date)
    {
        var id = Guid.NewGuid().ToString("N");
        if (date > Clock.UtcNow)
            Pending.Add(new(id, content, date));
        return id;
    }

    public static string Schedule(LocalNotification content, TimeSpan delay) => Schedule(content, Clock.UtcNow + delay);

    public static void Cancel(string id) => Pending.RemoveAll(each => each.Id == id);

    /// <summary>Completes in the next frame.</summary>
    public static async Task<IReadOnlyList<PendingNotification>> GetPending()
    {
        await Wait.ForNextFrame();
        Pending.RemoveAll(each => each.Date <= Clock.UtcNow);
        return [.. Pending];
    }
}
