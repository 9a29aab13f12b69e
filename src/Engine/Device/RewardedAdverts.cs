namespace MonsterFive.Engine;

/// <summary>Adverts that earn a reward. There are none on a desktop: one is always ready, shows nothing, and counts as watched.</summary>
public static class RewardedAdverts
{
    /// <summary>Network and placement of an advert that was watched to its end.</summary>
    public static GameEvent<string, string> Completed { get; } = new();

    /// <inheritdoc cref="Completed"/>
    public static GameEvent<string, string> Skipped { get; } = new();

    public static bool IsReady => true;

    public static void Load() => Log.Info("[RewardedAdverts] this machine has no adverts");

    /// <summary>Completes in the next frame.</summary>
    public static void Show() => MainThread.Post(() => Completed.Raise("None", "Default"));

    public static void ShowTestSuite() => Log.Info("[RewardedAdverts] this machine has no test suite");
}
