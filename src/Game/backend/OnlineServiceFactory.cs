namespace MonsterFive;

/// <summary>Builds each back end once, on first use, and keeps it for the life of the process.</summary>
public static class OnlineServiceFactory
{
    internal static readonly ServiceCache<IOnlineService> mOnlineServices = new(
        new()
        {
            [GameConfig.PLAYFAB_SERVICE_NAME] = () => new PlayfabService(),
            [GameConfig.TEST_SERVICE_NAME] = () => new TestBackendService(),
            [GameConfig.FAKE_SERVICE_NAME] = () => new FacadeService(),
        },
        service => service.Initialize());

    /// <summary>Null, with a log line, for an unknown name.</summary>
    public static IOnlineService? GetService(string name) => mOnlineServices.Get(name);
}
