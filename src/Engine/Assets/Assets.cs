namespace MonsterFive.Engine;

/// <summary>
/// All assets, found through one index and never by a file path: the files of the folder "Assets" under their path without ending,
/// and whatever was registered under an address. An ending in a request is ignored; upper and lower case count.
/// </summary>
public static class Assets
{
    /// <summary>Screens may ask for the same thing in every frame; it is logged once.</summary>
    private static readonly HashSet<string> Reported = [];

    private static AssetIndex? _index;

    /// <summary>Raised with the key of each load that finds nothing. Such a load logs nothing, since its caller gets the error.</summary>
    public static event Action<string>? LoadMissed;

    private static AssetIndex Index => _index ??= new AssetIndex(Path.Combine(Files.ProgramFolder, "Assets"));

    /// <summary>Registers a data asset under an address. It is made on first use, and again after it was unloaded.</summary>
    public static void Register<T>(string address, Func<T> make, params string[] labels) where T : class =>
        Index.Add(AssetEntry.OfFactory(AssetIndex.Normalize(address), typeof(T), make), labels);

    public static void RegisterTemplate(string address, Func<SceneObject> make, params string[] labels) =>
        Register(address, () => new Template(make), labels);

    /// <summary>Registers a template that is made from a model. A load waits for the model without blocking a frame.</summary>
    public static void RegisterTemplate(string address, Lazy<Task<Model>> source, Func<Model, SceneObject> make)
    {
        Index.Add(AssetEntry.OfFactory(AssetIndex.Normalize(address), typeof(Template), MakeTemplate, () => source.Value), []);

        Template MakeTemplate()
        {
            var model = source.Value.GetAwaiter().GetResult();
            return new(() => make(model));
        }
    }

    public static bool Has<T>(string address) where T : class => Index.Find(address, typeof(T)) != null;

    /// <summary>Loads an asset synchronously. A missing or damaged one returns null and is logged once.</summary>
    public static T? Get<T>(string address) where T : class
    {
        if (Index.Find(address, typeof(T)) is { } slot)
            return Read<T>(slot);
        Miss<T>(address);
        return null;
    }

    /// <summary>All assets that lie directly in a folder, in the ordinal order of their names.</summary>
    public static IReadOnlyList<T> GetAll<T>(string folder) where T : class
    {
        var slots = Index.FindInFolder(folder, typeof(T)).ToArray();
        if (slots.Length == 0)
            Miss<T>(folder);
        return [.. slots.Select(Read<T>).OfType<T>()];
    }

    /// <summary>Loads an asset by its address.</summary>
    public static AssetHandle<T> Load<T>(string address) where T : class =>
        Index.Find(address, typeof(T)) is { } slot ? Begin([slot], () => (T)slot.Value) : Unknown<T>(address);

    /// <summary>Loads every asset of the type that carries a label. The list may be empty.</summary>
    public static AssetHandle<IReadOnlyList<T>> LoadAll<T>(string label) where T : class
    {
        if (Index.FindLabelled(label, typeof(T)) is not { } slots)
            return Unknown<IReadOnlyList<T>>(label);
        return Begin<IReadOnlyList<T>>(slots, () => [.. slots.Select(slot => (T)slot.Value)]);
    }

    /// <summary>Makes an object from a template. The handle's last release destroys it.</summary>
    public static AssetHandle<SceneObject> Instantiate(string address, SceneObject? parent = null) =>
        Instantiate<SceneObject>(address, template => parent == null ? template.Instantiate() : template.Instantiate(parent));

    /// <summary>
    /// Makes an object from a template, by the caller's function. The result is the object, or its component of that type.
    /// </summary>
    public static AssetHandle<T> Instantiate<T>(string address, Func<Template, SceneObject> make) where T : class
    {
        if (Index.Find(address, typeof(Template)) is not { } slot)
            return Unknown<T>(address);
        SceneObject? instance = null;
        slot.Hold();
        return new AssetHandle<T>(Make, Unload, slot.Prepare());

        T Make()
        {
            instance = make((Template)slot.Value);
            if ((instance as T ?? instance.Get<T>()) is { } result)
                return result;
            instance.Destroy();
            throw new InvalidDataException($"The template \"{address}\" has no {typeof(T).Name}.");
        }

        void Unload()
        {
            instance?.Destroy();
            slot.Release();
        }
    }

    /// <summary>Unloads everything that no handle holds. What is still in use is loaded again by itself.</summary>
    public static void UnloadUnused()
    {
        Index.UnloadFree();
        NativeHeap.Trim();
    }

    /// <summary>Resets everything and uses another folder, for tests.</summary>
    internal static void Open(string folder)
    {
        Reported.Clear();
        _index = new AssetIndex(folder);
    }

    private static T? Read<T>(AssetSlot slot) where T : class
    {
        try
        {
            return (T)slot.Value;
        }
        catch (AssetException exception)
        {
            if (Reported.Add(exception.Message))
                Log.Error("[Assets] {0}", exception.Message);
            return null;
        }
    }

    private static void Miss<T>(string address)
    {
        if (Reported.Add(address))
            Log.Warning("[Assets] no {0} under \"{1}\"", typeof(T).Name, address);
    }

    private static AssetHandle<T> Begin<T>(IReadOnlyList<AssetSlot> slots, Func<T> load) where T : class
    {
        foreach (var slot in slots)
            slot.Hold();
        return new AssetHandle<T>(load, Release, Task.WhenAll(slots.Select(slot => slot.Prepare())));

        void Release()
        {
            foreach (var slot in slots)
                slot.Release();
        }
    }

    private static AssetHandle<T> Unknown<T>(string key) where T : class
    {
        LoadMissed?.Invoke(key);
        return new(new KeyNotFoundException($"No {typeof(T).Name} has the key \"{key}\"."));
    }
}
