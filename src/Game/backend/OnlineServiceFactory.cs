using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Builds each back end once, on first use, and keeps it for the life of the process.</summary>
public static class OnlineServiceFactory
{
    internal static readonly Dictionary<string, IOnlineService> mOnlineServices = [];

    /// <summary>Null, with a log line, for an unknown name.</summary>
    public static IOnlineService? GetService(string name)
    {
        if (mOnlineServices.TryGetValue(name, out var service))
            return service;
        service = Create(name);
        if (service == null)
        {
            Log.Error("[OnlineServiceFactory] There is no online service named {0}", name);
            return null;
        }
        mOnlineServices[name] = service;
        service.Initialize();
        return service;
    }

    private static IOnlineService? Create(string name)
    {
        if (name == GameConfig.PLAYFAB_SERVICE_NAME)
            return new PlayfabService();
        return null;
    }
}
