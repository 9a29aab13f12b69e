using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Events through which screens and managers meet without knowing each other. They outlive a restart of the game,
/// so whoever listens removes its handler when it is destroyed.
/// </summary>
public static class GameEvents
{
    /// <summary>The client's error bus.</summary>
    public static GameEvent<ConnectionQuality, NetErrorCode> ConnectionQualityChanged { get; } = new();

    public static GameEvent ClientShowsErrorPopup { get; } = new();

    public static GameEvent TryShowingRateUsPopup { get; } = new();

    public static GameEvent TryShowingUserReportPopup { get; } = new();
}
