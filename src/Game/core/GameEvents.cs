using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Events through which screens and managers meet without knowing each other. They outlive a restart of the game,
/// so whoever listens removes its handler when it is destroyed.
/// </summary>
public static class GameEvents
{
    /// <summary>
    /// The client's error bus. <see cref="ConnectionQuality.NO_CONNECTION"/> ends the session: raise it by <see cref="AlertAndRestart"/>.
    /// </summary>
    public static GameEvent<ConnectionQuality, NetErrorCode> ConnectionQualityChanged { get; } = new();

    public static GameEvent ClientShowsErrorPopup { get; } = new();

    public static GameEvent TryShowingRateUsPopup { get; } = new();

    public static GameEvent TryShowingUserReportPopup { get; } = new();

    /// <summary>For what the game cannot go on from: an alert tells the player the reason, and its button starts the game anew.</summary>
    public static void AlertAndRestart(NetErrorCode reason) => ConnectionQualityChanged.Raise(ConnectionQuality.NO_CONNECTION, reason);
}
