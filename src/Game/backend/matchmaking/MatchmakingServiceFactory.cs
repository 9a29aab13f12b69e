namespace MonsterFive;

/// <summary>Builds each matchmaking service once, on first use, and keeps it until the game restarts.</summary>
public static class MatchmakingServiceFactory
{
    private static readonly ServiceCache<IMatchmakingService> Services = new(
        new()
        {
            ["FAKE_MM_SERVICE"] = () => new FacadeMatchmakingService(),
            ["HTTP_MM_SERVICE"] = () => new HttpMatchmakingService(),
        },
        service => service.Initialize());

    /// <summary>Null, with a log line, for an unknown name.</summary>
    public static IMatchmakingService? GetService(string name) => Services.Get(name);

    public static void Destroy() => Services.Clear();
}
