using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The classes that design tables name: all concrete ones that derive from a base, by their simple names.
/// An empty name and "Default" mean the base itself.
/// </summary>
internal sealed class ClassRegister<TBase>(string unknownMessage) where TBase : class, new()
{
    private readonly Dictionary<string, Type> _types = typeof(TBase).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(TBase)))
        .Append(typeof(TBase))
        .ToDictionary(type => type == typeof(TBase) ? "Default" : type.Name);

    /// <summary>Adds an alias for a class. The name must be free.</summary>
    public void Register<T>(string className) where T : TBase
    {
        if (typeof(T).IsAbstract)
            throw new ArgumentException("Cannot create instance of interface or abstract class");
        _types.Add(className, typeof(T));
    }

    /// <summary>A new object; null, with a log line, for an unknown name.</summary>
    public TBase? Create(string? className)
    {
        if (string.IsNullOrEmpty(className))
            return new TBase();
        if (_types.TryGetValue(className, out var type))
            return (TBase)Activator.CreateInstance(type)!;
        Log.Error(unknownMessage + className);
        return null;
    }
}
