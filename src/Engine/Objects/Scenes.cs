namespace MonsterFive.Engine;

/// <summary>
/// The scenes by name or address, each made by a factory, and the current one. A load replaces everything but kept objects.
/// </summary>
public static class Scenes
{
    private static readonly Dictionary<string, Func<IEnumerable<SceneObject>>> Factories = [];
    private static readonly List<SceneObject> Roots = [];
    private static readonly HashSet<SceneObject> Kept = [];
    private static SceneLoad? _load;

    /// <summary>After all wakes, before any start.</summary>
    public static GameEvent<string> Loaded { get; } = new();

    public static GameEvent<string> Unloaded { get; } = new();

    public static string Current { get; private set; } = "";

    public static void Register(string name, Func<IEnumerable<SceneObject>> make) => Factories[name] = make;

    /// <summary>Loads at once: the rest of this frame still runs in the old scene.</summary>
    public static SceneLoad Load(string name) => Begin(new SceneLoad(name, allowActivation: true, atOnce: true));

    /// <summary>Loads in the background and waits at a progress of 0.9 until activation is allowed.</summary>
    public static SceneLoad LoadInBackground(string name, bool allowActivation = false) =>
        Begin(new SceneLoad(name, allowActivation, atOnce: false));

    /// <summary>Takes an object into the current scene; it wakes before this returns.</summary>
    public static SceneObject Add(SceneObject item)
    {
        if (item.IsInScene || item.IsDestroyed)
            return item;
        Roots.Add(item);
        SceneObject.EnterScene(item);
        return item;
    }

    /// <summary>Lets the object's whole root outlive scene loads.</summary>
    public static void Keep(SceneObject item) => Kept.Add(item.Root);

    public static bool IsKept(SceneObject item) => Kept.Contains(item.Root);

    /// <summary>The first active component of a type or interface, oldest first, kept objects included.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var component in TypeRegistry.Of(typeof(T)))
        {
            if (component.Object.ActiveInHierarchy)
                return (T)(object)component;
        }
        return null;
    }

    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var component in TypeRegistry.Of(typeof(T)))
        {
            if (component.Object.ActiveInHierarchy)
                found.Add((T)(object)component);
        }
        return found;
    }

    /// <summary>An active object by name, or by a path like "Canvas/PlayerHUD/Tabs" from any object on.</summary>
    public static SceneObject? FindByName(string path)
    {
        foreach (var root in Roots)
        {
            if (FindBelow(root, path) is { } found)
                return found;
        }
        return null;
    }

    public static List<SceneObject> FindWithTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var root in Roots)
            CollectTagged(root, tag, found);
        return found;
    }

    /// <summary>Ends everything, kept objects and a load under way too, as the end of the process would.</summary>
    internal static void DestroyAll()
    {
        _load?.Cancel();
        _load = null;
        // The scene's own objects go first, since they may still use the kept ones.
        while ((Roots.Find(root => !Kept.Contains(root)) ?? Roots.LastOrDefault()) is { } root)
            root.Destroy();
    }

    /// <summary>Kept and inactive objects too.</summary>
    internal static int CountObjects() => Roots.Sum(CountWithChildren);

    internal static List<SceneObject> RootsWith(SceneObject item) => Roots.Contains(item) ? Roots : [item];

    internal static void AddRoot(SceneObject item) => Roots.Add(item);

    internal static void RemoveRoot(SceneObject item)
    {
        Roots.Remove(item);
        Kept.Remove(item);
    }

    internal static void ChangeIfDue()
    {
        if (_load is not { } load || !load.Prepare(Factories))
            return;
        _load = null;
        if (load.Error != null)
        {
            Log.Exception(load.Error);
            load.Complete();
            return;
        }
        Change(load);
        load.Complete();
    }

    private static int CountWithChildren(SceneObject item) => 1 + item.Children.Sum(CountWithChildren);

    private static SceneLoad Begin(SceneLoad load)
    {
        _load?.Cancel();
        _load = load;
        return load;
    }

    private static void Change(SceneLoad load)
    {
        foreach (var root in Roots.ToArray())
        {
            if (!Kept.Contains(root))
                root.Destroy();
        }
        if (Current.Length > 0)
            Guarded.Run(Unloaded.Raise, Current);
        Current = load.Name;
        var added = load.TakeRoots();
        Roots.AddRange(added);
        SceneObject.EnterScene(added);
        foreach (var root in Roots.ToArray())
            root.AnnounceCanvasChange();
        Guarded.Run(Loaded.Raise, load.Name);
    }

    private static SceneObject? FindBelow(SceneObject item, ReadOnlySpan<char> path)
    {
        if (!item.ActiveInHierarchy)
            return null;
        if (path.StartsWith(item.Name))
        {
            var rest = path[item.Name.Length..];
            if (rest.IsEmpty)
                return item;
            if (rest[0] == '/' && item.Find(rest[1..], includeInactive: false) is { } end)
                return end;
        }
        foreach (var child in item.Children)
        {
            if (FindBelow(child, path) is { } found)
                return found;
        }
        return null;
    }

    private static void CollectTagged(SceneObject item, string tag, List<SceneObject> found)
    {
        if (!item.ActiveInHierarchy)
            return;
        if (item.Tag == tag)
            found.Add(item);
        foreach (var child in item.Children)
            CollectTagged(child, tag, found);
    }
}
