using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Events that connect screens and managers which do not know each other. They outlive a restart of the game,
/// so a component hears them through its <c>Listen</c>, which ends with it.
/// </summary>
public static class GameEvents
{
    /// <summary>
    /// The client's error bus. <see cref="ConnectionQuality.NO_CONNECTION"/> ends the session: raise it by <see cref="AlertAndRestart"/>.
    /// </summary>
    public static GameEvent<ConnectionQuality, NetErrorCode> ConnectionQualityChanged { get; } = new();

    /// <summary>A server has refused the session with this ticket. It ends when nobody has played for a day, say.</summary>
    public static GameEvent<string> SessionEnded { get; } = new();

    public static GameEvent ClientShowsErrorPopup { get; } = new();

    public static GameEvent TryShowingRateUsPopup { get; } = new();

    public static GameEvent TryShowingUserReportPopup { get; } = new();

    /// <summary>For fatal errors: an alert tells the player the reason, and its button restarts the game.</summary>
    public static void AlertAndRestart(NetErrorCode reason) => ConnectionQualityChanged.Raise(ConnectionQuality.NO_CONNECTION, reason);
}
