namespace MonsterFive.Engine;

/// <summary>An entry of the asset index: one file or one factory.</summary>
internal sealed class AssetEntry
{
    private readonly Func<Type, bool> _offers;
    private readonly Func<Type, object> _make;
    private readonly Dictionary<Type, AssetSlot> _slots = [];

    private AssetEntry(string address, Func<Type, bool> offers, Func<Type, object> make)
    {
        Address = address;
        _offers = offers;
        _make = make;
    }

    public string Address { get; }

    /// <summary>The type that a factory makes; null for a file, which can be read as several types.</summary>
    public Type? MadeType { get; private init; }

    private Func<Task>? Prepare { get; init; }

    public static AssetEntry OfFile(string address, string path) =>
        new(address, type => AssetLoaders.CanRead(type, path), type => AssetLoaders.Read(type, address, path));

    public static AssetEntry OfFactory(string address, Type madeType, Func<object> make, Func<Task>? prepare = null) =>
        new(address, madeType.IsAssignableTo, _ => make()) { MadeType = madeType, Prepare = prepare };

    /// <summary>The asset as the given type, or null if it cannot be that.</summary>
    public AssetSlot? As(Type type)
    {
        if (!_offers(type))
            return null;
        var form = MadeType ?? type;
        if (!_slots.TryGetValue(form, out var slot))
            _slots[form] = slot = new AssetSlot(() => Make(form), Prepare);
        return slot;
    }

    /// <summary>Unloads all forms, unless somebody holds one: a file's sprite and texture share their pixels.</summary>
    public void UnloadIfFree()
    {
        if (_slots.Values.Any(slot => slot.IsHeld))
            return;
        foreach (var slot in _slots.Values)
            slot.UnloadIfFree();
    }

    /// <summary>Throws an <see cref="AssetException"/>, whatever is wrong with it.</summary>
    private object Make(Type form)
    {
        try
        {
            var value = _make(form);
            if (value is DataAsset { Name.Length: 0 } data)
                data.Name = Address[(Address.LastIndexOf('/') + 1)..];
            return value;
        }
        catch (Exception exception)
        {
            throw new AssetException(Address, form, exception);
        }
    }
}
