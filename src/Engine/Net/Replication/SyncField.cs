namespace MonsterFive.Engine;

/// <summary>
/// A field that the server keeps equal on all clients. Its index among its component's fields is its bit in the update mask.
/// </summary>
public abstract class SyncField
{
    private readonly NetworkComponent _owner;

    private protected SyncField(NetworkComponent owner)
    {
        _owner = owner;
        Bit = owner.AddField(this);
    }

    internal uint Bit { get; }

    internal abstract void Write(PacketWriter writer);

    /// <summary>Takes the value as it comes with the object itself.</summary>
    internal abstract void Read(PacketReader reader);

    /// <summary>Takes a later value, through the hook if there is one.</summary>
    internal abstract void ReadUpdate(PacketReader reader);

    private protected void MarkChanged() => _owner.ChangedFields |= Bit;
}

/// <param name="hook">Gets later values in place of the field and decides whether to <see cref="Value"/> them.</param>
public sealed class SyncField<T>(NetworkComponent owner, Wire<T> wire, T initial, Action<T>? hook = null) : SyncField(owner)
{
    private T _value = initial;

    /// <summary>
    /// On the server a new value goes out with the next update. On a client it stands until the server sends another.
    /// </summary>
    public T Value
    {
        get => _value;
        set
        {
            _value = value;
            MarkChanged();
        }
    }

    internal override void Write(PacketWriter writer) => wire.Write(writer, _value);

    internal override void Read(PacketReader reader) => _value = wire.Read(reader);

    internal override void ReadUpdate(PacketReader reader)
    {
        var value = wire.Read(reader);
        if (hook == null)
            _value = value;
        else
            hook(value);
    }
}
