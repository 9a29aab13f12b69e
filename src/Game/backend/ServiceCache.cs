using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Services by name, each made and initialised at its first use.</summary>
internal sealed class ServiceCache<T>(Dictionary<string, Func<T>> makers, Action<T> initialize) where T : class
{
    private readonly Dictionary<string, T> _services = [];

    /// <summary>Null, with a log line, for an unknown name.</summary>
    public T? Get(string name)
    {
        if (_services.TryGetValue(name, out var service))
            return service;
        if (!makers.TryGetValue(name, out var make))
        {
            Log.Error("There is no {0} named {1}", typeof(T).Name, name);
            return null;
        }
        service = _services[name] = make();
        initialize(service);
        return service;
    }

    public void Clear() => _services.Clear();
}
