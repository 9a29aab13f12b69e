using System.Net;
using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>
/// The server half of the battle network. It sends when told to, and a client whose message is broken, too big or one too many
/// loses its connection.
/// </summary>
public static class NetServer
{
    private static readonly Dictionary<ushort, Action<NetServerConnection, PacketReader>> Handlers = [];
    private static readonly Dictionary<uint, NetworkComponent> Objects = [];
    private static readonly PacketWriter Writer = new(1024);

    private static NetManager? _manager;
    private static uint _lastId;
    private static bool _sent;

    public static GameEvent<NetServerConnection> Connected { get; } = new();

    public static GameEvent<NetServerConnection> Disconnected { get; } = new();

    /// <summary>Whether this process has the server's role. A process that only computes battles may take it without listening.</summary>
    public static bool IsActive { get; set; }

    /// <summary>Payload bytes that a client's message may have.</summary>
    public static int MaxMessageBytes { get; set; } = 1024;

    public static int MaxMessagesPerSecond { get; set; } = 60;

    /// <summary>Milliseconds of silence after which a client counts as gone, from the next start on.</summary>
    public static int DisconnectTimeout { get; set; } = 4000;

    /// <summary>The port it listens on, even if the system has chosen it.</summary>
    public static int Port => _manager?.LocalPort ?? 0;

    /// <summary>Listens on this IPv4 address only. Port 0 takes a free one.</summary>
    public static void Start(IPAddress address, int port)
    {
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += request => request.AcceptIfKey(NetClient.ConnectionKey);
        listener.PeerConnectedEvent += peer => GetOrAddConnection(peer);
        listener.PeerDisconnectedEvent += (peer, _) =>
        {
            if (peer.Tag is not NetServerConnection connection)
                return;
            connection.IsOpen = false;
            Guarded.Run(Disconnected.Raise, connection);
        };
        listener.NetworkReceiveEvent += (peer, reader, _, _) =>
        {
            if (GetOrAddConnection(peer) is { IsOpen: true } connection)
                Receive(connection, reader.GetRemainingBytes());
        };
        NetDebug.Logger = new NetLibraryLog();
        _manager = new NetManager(listener)
        {
            AutoRecycle = true,
            // Otherwise the library also listens on every IPv6 interface.
            IPv6Enabled = false,
            UpdateTime = 10,
            PingInterval = 350,
            DisconnectTimeout = DisconnectTimeout,
            MaxFragmentsCount = NetMessage.CountParts(MaxMessageBytes),
        };
        if (!_manager.Start(address, IPAddress.IPv6None, port))
            throw new IOException($"UDP port {port} cannot be opened");
        IsActive = true;
    }

    public static void Stop()
    {
        _manager?.Stop();
        _manager = null;
        IsActive = false;
        Handlers.Clear();
        Objects.Clear();
    }

    public static void RegisterHandler(ushort type, Action<NetServerConnection, PacketReader> handler) => Handlers[type] = handler;

    /// <summary>Connections and messages that have arrived, handled in order.</summary>
    public static void Poll() => _manager?.PollEvents();

    /// <summary>Sends at once what has been written, instead of at the library's next tick.</summary>
    public static void Flush()
    {
        if (_sent)
            _manager?.TriggerUpdate();
        _sent = false;
    }

    /// <summary>Puts an object on the network.</summary>
    /// <param name="template">Its number, in the order in which clients register their templates.</param>
    /// <param name="observers">Who sees it, from now on and as the list stands at each message.</param>
    /// <param name="owner">Whose own player it is, and whose commands it takes.</param>
    public static void Spawn(
        NetworkComponent component, byte template, IReadOnlyList<NetServerConnection> observers, NetServerConnection? owner = null)
    {
        component.NetId = ++_lastId;
        component.Observers = observers;
        component.Owner = owner;
        component.Template = template;
        component.ChangedFields = 0;
        Objects.Add(component.NetId, component);
        foreach (var observer in observers)
            Show(component, observer);
    }

    /// <summary>Shows an object with its current state to one more client.</summary>
    public static void Show(NetworkComponent component, NetServerConnection observer) =>
        Send(observer, NetMessage.Spawn, (Component: component, IsOwn: observer == component.Owner), static (writer, spawn) =>
        {
            writer.WritePacked(spawn.Component.NetId);
            writer.WriteByte(spawn.Component.Template);
            writer.WriteBool(spawn.IsOwn);
            spawn.Component.WriteState(writer);
        });

    /// <summary>Takes an object off the network, here and on its clients.</summary>
    public static void Destroy(NetworkComponent component)
    {
        if (!Objects.Remove(component.NetId))
            return;
        Send(component.Observers, NetMessage.Destroy, component.NetId, static (writer, id) => writer.WritePacked(id));
        component.NetId = 0;
    }

    public static void Send<T>(IReadOnlyList<NetServerConnection> receivers, ushort type, T content, Action<PacketWriter, T> write)
    {
        if (receivers.Count == 0)
            return;
        var message = Encode(type, content, write);
        for (var i = 0; i < receivers.Count; i++)
            receivers[i].Send(message);
    }

    internal static void Send<T>(NetServerConnection receiver, ushort type, T content, Action<PacketWriter, T> write) =>
        receiver.Send(Encode(type, content, write));

    private static ReadOnlySpan<byte> Encode<T>(ushort type, T content, Action<PacketWriter, T> write)
    {
        _sent = true;
        return NetMessage.Write(Writer, type, content, write);
    }

    /// <summary>On a busy machine a client's first message may arrive before the library reports its connection.</summary>
    private static NetServerConnection GetOrAddConnection(NetPeer peer)
    {
        if (peer.Tag is NetServerConnection known)
            return known;
        var connection = new NetServerConnection(peer);
        peer.Tag = connection;
        Guarded.Run(Connected.Raise, connection);
        return connection;
    }

    internal static void Receive(NetServerConnection connection, byte[] packet)
    {
        try
        {
            if (packet.Length > MaxMessageBytes + NetMessage.HeaderBytes)
                Refuse(connection, "a message too big");
            else if (!connection.Count())
                Refuse(connection, "too many messages");
            else if (!NetMessage.TryReadType(packet, out var type))
                Refuse(connection, "a malformed message");
            else if (type == NetMessage.Command)
                RunCommand(connection, new(packet.AsMemory(NetMessage.HeaderBytes)));
            else if (type == NetMessage.PaceMark)
                connection.Pace.ReceiveAnswer();
            else if (Handlers.TryGetValue(type, out var handler))
                handler(connection, new(packet.AsMemory(NetMessage.HeaderBytes)));
            else
                Refuse(connection, "an unknown message");
        }
        catch (Exception exception) when (exception is EndOfStreamException or InvalidDataException)
        {
            Refuse(connection, $"a message that cannot be read ({exception.Message})");
        }
        catch (Exception exception)
        {
            Log.Exception(exception, connection);
        }
    }

    private static void RunCommand(NetServerConnection connection, PacketReader payload)
    {
        var call = RemoteCall.Find(payload.ReadPackedUInt());
        var target = Objects.GetValueOrDefault(payload.ReadPackedUInt());
        if (call is not { Kind: CallKind.Cmd })
            Refuse(connection, "an unknown command");
        // Its object may have gone while the command was on the way, so that alone costs no connection.
        else if (target?.Owner != connection)
            Log.Warning("[NetServer] {0} commanded an object that is gone or not its own", connection.Address);
        else if (!call.Run(target, payload))
            Refuse(connection, "a command for another kind of object");
    }

    private static void Refuse(NetServerConnection connection, string reason)
    {
        Log.Warning("[NetServer] {0} sent {1} and was disconnected", connection.Address, reason);
        connection.IsOpen = false;
        connection.Close();
    }
}
