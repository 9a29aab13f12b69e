namespace MonsterFive.Engine;

/// <param name="Date">Device-local.</param>
public sealed record PendingNotification(string Id, LocalNotification Content, DateTime Date);
