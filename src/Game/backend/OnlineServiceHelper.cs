namespace MonsterFive;

/// <summary>The back end in use, chosen by <see cref="GameConfig.ONLINE_SERVICE_NAME"/> at its first use.</summary>
public static class OnlineServiceHelper
{
    /// <summary>No back end takes a new password with fewer characters.</summary>
    public const int MinPasswordLength = 6;

    public static IOnlineService Instance => Current ??= OnlineServiceFactory.GetService(GameConfig.ONLINE_SERVICE_NAME)
        ?? throw new InvalidOperationException($"There is no online service named {GameConfig.ONLINE_SERVICE_NAME}");

    /// <summary>The back end in use; null before its first use.</summary>
    public static IOnlineService? Current { get; internal set; }

    /// <summary>Forgets the choice, so that the next use makes it again.</summary>
    public static void Destroy() => Current = null;
}
