namespace MonsterFive.Engine;

/// <summary>Adverts that earn a reward. There are none on a desktop: none is ever ready, and callers do without.</summary>
public static class RewardedAdverts
{
    /// <summary>Network and placement of an advert that was watched to its end.</summary>
    public static GameEvent<string, string> Completed { get; } = new();

    /// <inheritdoc cref="Completed"/>
    public static GameEvent<string, string> Skipped { get; } = new();

    public static bool IsReady => false;

    public static void Load() => Log.Info("[RewardedAdverts] this machine has no adverts");

    public static void Show() => Log.Warning("[RewardedAdverts] no advert is ready");

    public static void ShowTestSuite() => Log.Info("[RewardedAdverts] this machine has no test suite");
}
