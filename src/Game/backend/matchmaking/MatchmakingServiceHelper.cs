using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The matchmaking service in use, chosen by <see cref="GameConfig.MATCHMAKING_SERVICE_NAME"/>.</summary>
public static class MatchmakingServiceHelper
{
    private static IMatchmakingService? _current;

    /// <summary>Null if the configured name is unknown.</summary>
    public static IMatchmakingService? Instance
    {
        get
        {
            if (_current != null)
                return _current;
            _current = MatchmakingServiceFactory.GetService(GameConfig.MATCHMAKING_SERVICE_NAME);
            if (_current != null)
                Log.Info("[MatchmakingService] Initialized {0}", GameConfig.MATCHMAKING_SERVICE_NAME);
            return _current;
        }
    }

    /// <summary>For a restart: the next use builds a new service.</summary>
    public static void Destroy()
    {
        _current = null;
        MatchmakingServiceFactory.Destroy();
    }
}
