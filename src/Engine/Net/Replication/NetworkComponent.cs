using System.Runtime.CompilerServices;

namespace MonsterFive.Engine;

/// <summary>
/// The one component of an object that exists on the battle server and on its clients: fields that follow the server's,
/// calls from the server, and commands to it.
/// </summary>
public abstract class NetworkComponent : Component
{
    private readonly List<SyncField> _fields = [];

    protected NetworkComponent() => RuntimeHelpers.RunClassConstructor(GetType().TypeHandle); // Its calls register there.

    /// <summary>0 while the object is not on the network.</summary>
    public uint NetId { get; internal set; }

    /// <summary>On the server: who sees the object.</summary>
    public IReadOnlyList<NetServerConnection> Observers { get; internal set; } = [];

    /// <summary>On the server: whose commands the object takes.</summary>
    public NetServerConnection? Owner { get; set; }

    internal uint ChangedFields { get; set; }

    internal byte Template { get; set; }

    /// <summary>On the server: sends the fields that have changed since the last time.</summary>
    public void SendChanges() => SendChanges(uint.MaxValue);

    /// <summary>On the server: sends one field, if it has changed.</summary>
    public void SendChanges(SyncField field) => SendChanges(field.Bit);

    /// <summary>On a client: the object stands with its first state and can be found by its id.</summary>
    protected internal virtual void OnClientStarted() { }

    /// <summary>On a client: the object is this client's own player.</summary>
    protected internal virtual void OnLocalPlayerStarted() { }

    internal uint AddField(SyncField field)
    {
        _fields.Add(field);
        return 1u << (_fields.Count - 1);
    }

    internal void WriteState(PacketWriter writer)
    {
        foreach (var field in _fields)
            field.Write(writer);
    }

    internal void ReadState(PacketReader reader)
    {
        foreach (var field in _fields)
            field.Read(reader);
    }

    internal void ReadUpdate(PacketReader reader)
    {
        var mask = reader.ReadPackedUInt();
        foreach (var field in _fields)
        {
            if ((mask & field.Bit) != 0)
                field.ReadUpdate(reader);
        }
    }

    private void SendChanges(uint wanted)
    {
        var mask = ChangedFields & wanted;
        if (mask == 0 || NetId == 0)
            return;
        ChangedFields &= ~mask;
        NetServer.Send(Observers, NetMessage.Update, (Component: this, Mask: mask), static (writer, update) =>
        {
            writer.WritePacked(update.Component.NetId);
            writer.WritePacked(update.Mask);
            foreach (var field in update.Component._fields)
            {
                if ((update.Mask & field.Bit) != 0)
                    field.Write(writer);
            }
        });
    }
}
