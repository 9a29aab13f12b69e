using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Carries a channel's name and its new count to a <see cref="UINotificationCounter"/>.</summary>
public sealed class NotificationsChangedEvent : GameEvent<string, int>;
