namespace MonsterFive.Engine;

/// <summary>
/// The index of all assets, by address, folder and label. "labels.json" in the folder gives labels to whole folders:
/// <c>{"ChestSprites": ["Art/Chests"]}</c>.
/// </summary>
internal sealed class AssetIndex
{
    private readonly Dictionary<string, List<AssetEntry>> _byAddress = [];
    private readonly Dictionary<string, List<AssetEntry>> _byFolder = [];
    private readonly Dictionary<string, List<AssetEntry>> _byLabel = [];

    public AssetIndex(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Add(AssetEntry.OfFile(Normalize(Path.GetRelativePath(folder, path)), path), []);
        ReadLabels(Path.Combine(folder, "labels.json"));
    }

    /// <summary>An address as the index spells it: with slashes and without the ending of its last part.</summary>
    public static string Normalize(string address)
    {
        address = address.Replace('\\', '/');
        var dot = address.LastIndexOf('.');
        return dot > address.LastIndexOf('/') ? address[..dot] : address;
    }

    /// <summary>Adds an entry; a factory takes the place of an earlier one for the same type and address.</summary>
    public void Add(AssetEntry entry, IEnumerable<string> labels)
    {
        Put(_byAddress, entry.Address, entry);
        Put(_byFolder, FolderOf(entry.Address), entry);
        foreach (var label in labels)
            Put(_byLabel, label, entry);
    }

    public AssetSlot? Find(string address, Type type)
    {
        if (!_byAddress.TryGetValue(Normalize(address), out var entries))
            return null;
        foreach (var entry in entries)
        {
            if (entry.As(type) is { } slot)
                return slot;
        }
        return null;
    }

    public IEnumerable<AssetSlot> FindInFolder(string folder, Type type) =>
        As(type, _byFolder.GetValueOrDefault(folder.Replace('\\', '/').TrimEnd('/')));

    /// <summary>Null for an unknown label; an empty list for one that no asset of the type carries.</summary>
    public IReadOnlyList<AssetSlot>? FindLabelled(string label, Type type) =>
        _byLabel.TryGetValue(label, out var entries) ? [.. As(type, entries)] : null;

    public void UnloadFree()
    {
        foreach (var entry in _byAddress.Values.SelectMany(entries => entries))
            entry.UnloadIfFree();
    }

    private static IEnumerable<AssetSlot> As(Type type, List<AssetEntry>? entries) =>
        entries?.Select(entry => entry.As(type)).OfType<AssetSlot>() ?? [];

    private static string FolderOf(string address) => address[..Math.Max(0, address.LastIndexOf('/'))];

    private static void Put(Dictionary<string, List<AssetEntry>> entries, string key, AssetEntry entry)
    {
        if (!entries.TryGetValue(key, out var list))
            entries[key] = list = [];
        list.RemoveAll(other => other.Address == entry.Address && other.MadeType != null && other.MadeType == entry.MadeType);
        list.Add(entry);
    }

    private void ReadLabels(string path)
    {
        if (!File.Exists(path))
            return;
        try
        {
            foreach (var (label, folders) in Json.Read<Dictionary<string, List<string>>>(Files.ReadText(path))!)
                _byLabel[label] = [.. folders.SelectMany(folder => _byFolder.GetValueOrDefault(folder) ?? [])];
        }
        catch (Exception exception)
        {
            Log.Error("[Assets] {0} cannot be read: {1}", path, exception.Message);
        }
    }
}
