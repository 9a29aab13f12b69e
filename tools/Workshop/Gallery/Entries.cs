using System.Reflection;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>All pages, by group and in the order of the code.</summary>
public static class Entries
{
    public static IReadOnlyList<Entry> All { get; private set; } = Find();

    /// <summary>Finds them again, after the code has changed.</summary>
    public static void Refresh() => All = Find();

    /// <summary>The pages whose group and name contain a text. If there are none, it prints the names of all.</summary>
    public static Entry[] Choose(string name)
    {
        var chosen = All.Where(entry => entry.Address.Contains(name, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (chosen.Length == 0)
            Console.Error.WriteLine("There are: " + string.Join(", ", All.Select(entry => entry.Address)));
        return chosen;
    }

    public static void Register()
    {
        foreach (var entry in All)
            Scenes.Register(entry.Address, () => [MakeAnew(entry)]);
    }

    /// <summary>With a new sample player: the page before may have changed its own.</summary>
    private static SceneObject MakeAnew(Entry entry)
    {
        SampleClient.SignIn();
        return entry.Make();
    }

    private static Entry[] Find() =>
    [
        .. from type in typeof(Entries).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from entry in GetEntries(method)
        orderby entry.Group, method.MetadataToken
        select entry,
    ];

    private static IEnumerable<Entry> GetEntries(MethodInfo method)
    {
        if (method.GetCustomAttribute<EntryAttribute>() is { } label)
        {
            var make = method.CreateDelegate<Func<SceneObject>>();
            return [new(label.Group, label.Name, label.Seconds, make) { StripStart = label.StripStart }];
        }
        return method.IsDefined(typeof(EntryTableAttribute)) ? method.CreateDelegate<Func<IEnumerable<Entry>>>()() : [];
    }
}
