using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace MonsterFive.Engine;

/// <summary>
/// The client half of the battle network. Nothing happens by itself: the game marks the connection ready, and the client
/// and its objects last until it is stopped, even when the server is gone.
/// </summary>
public static class NetClient
{
    /// <summary>Tells versions of the protocol apart; no secret.</summary>
    public const string ConnectionKey = "battle-1";

    /// <summary>Milliseconds between two attempts to connect.</summary>
    private const int ReconnectDelay = 250;

    /// <summary>
    /// The library accepts a client a moment before it has registered it. On a busy machine that moment is long, and a message that
    /// arrives meanwhile would end the connection.
    /// </summary>
    private static readonly TimeSpan SettlingTime = TimeSpan.FromMilliseconds(100);

    private static readonly Queue<Arrival> Arrivals = new();
    private static readonly Dictionary<ushort, Action<PacketReader>> Handlers = [];
    private static readonly List<Template> Templates = [];
    private static readonly Dictionary<uint, NetworkComponent> Objects = [];
    private static readonly PacketWriter Writer = new();
    private static readonly Stack<PacketReader> SpareReaders = new();

    /// <summary>Those of the server that are tried next if it does not answer.</summary>
    private static readonly Queue<IPEndPoint> OtherAddresses = new();

    private static NetManager? _manager;
    private static NetPeer? _server;
    private static Action<ReadOnlySpan<byte>>? _sendWithoutSocket;
    private static long _connectedAt;
    private static bool _sent;

    private enum ArrivalKind
    {
        Connected,
        Message,
        Disconnected,
    }

    public static GameEvent<NetConnection> Connected { get; } = new();

    public static GameEvent<NetConnection> Disconnected { get; } = new();

    /// <summary>Once for every client that was started.</summary>
    public static GameEvent Stopped { get; } = new();

    public static string Address { get; set; } = "127.0.0.1";

    public static int Port { get; set; } = 7777;

    /// <summary>Milliseconds for all addresses of the server together, from the next start on.</summary>
    public static int ConnectTimeout { get; set; } = 2000;

    public static int DisconnectTimeout { get; set; } = 4000;

    public static int PingInterval { get; set; } = 350;

    /// <summary>The connection of the running client.</summary>
    public static NetConnection? Connection { get; internal set; }

    public static bool IsActive => Connection != null;

    public static bool IsConnected => Connection is { IsConnected: true };

    public static bool IsReady => Connection is { IsReady: true };

    /// <summary>Does nothing while a client exists.</summary>
    public static void Start()
    {
        if (IsActive)
            return;
        var listener = new EventBasedNetListener();
        listener.PeerConnectedEvent += _ =>
        {
            OtherAddresses.Clear();
            _connectedAt = Stopwatch.GetTimestamp();
            Arrivals.Enqueue(new(ArrivalKind.Connected));
        };
        listener.NetworkReceiveEvent += (_, reader, _, _) => Receive(reader.GetRemainingBytesSpan());
        listener.PeerDisconnectedEvent += (_, info) =>
        {
            var error = ErrorOf(info);
            if (error != NetworkError.None && OtherAddresses.TryDequeue(out var next))
                _server = _manager!.Connect(next, ConnectionKey);
            else
                ReceiveDisconnect(error);
        };
        Connection = new NetConnection();
        _manager = new NetManager(listener)
        {
            AutoRecycle = true,
            UpdateTime = 10,
            PingInterval = PingInterval,
            DisconnectTimeout = DisconnectTimeout,
            ReconnectDelay = ReconnectDelay,
            EnableStatistics = true,
            MaxFragmentsCount = NetMessage.CountParts(ushort.MaxValue),
        };
        ConnectAsync(_manager, Address, Port).Forget();
    }

    public static void Stop()
    {
        if (!IsActive)
            return;
        _manager?.Stop(sendDisconnectMessages: true);
        _sendWithoutSocket = null;
        _manager = null;
        _server = null;
        Connection = null;
        OtherAddresses.Clear();
        Arrivals.Clear();
        Handlers.Clear();
        Templates.Clear();
        foreach (var item in Objects.Values.ToArray())
            item.Object.Destroy();
        Objects.Clear();
        Stopped.Raise();
    }

    /// <summary>The server names templates by the order in which they are registered here.</summary>
    public static void RegisterTemplate(Template template) => Templates.Add(template);

    /// <summary>
    /// One handler for each type; a new one replaces the old. It may refuse a message with an <see cref="InvalidDataException"/>.
    /// It must not keep the reader, which is used again for a later message.
    /// </summary>
    public static void RegisterHandler(ushort type, Action<PacketReader> handler) => Handlers[type] = handler;

    /// <summary>A spawned object by its id, until it is destroyed.</summary>
    public static NetworkComponent? Find(uint netId) =>
        Objects.GetValueOrDefault(netId) is { IsDestroyed: false } found ? found : null;

    public static void Send(ushort type, Action<PacketWriter> write) => Send(type, write, static (writer, write) => write(writer));

    /// <summary>
    /// Starts a client without a socket. It hands its messages to <paramref name="send"/>, and the caller passes the server's to
    /// <see cref="Receive"/>.
    /// </summary>
    internal static void StartWithoutSocket(Action<ReadOnlySpan<byte>> send)
    {
        Stop();
        Connection = new() { IsConnected = true, IsReady = true };
        _sendWithoutSocket = send;
    }

    internal static void Receive(ReadOnlySpan<byte> packet)
    {
        if (!NetMessage.TryReadType(packet, out var type))
        {
            Log.Error("[NetClient] a malformed message was dropped");
            return;
        }
        var payload = SpareReaders.TryPop(out var spare) ? spare : new([]);
        payload.Load(packet[NetMessage.HeaderBytes..]);
        Arrivals.Enqueue(new(ArrivalKind.Message, type, payload));
    }

    internal static void ReceiveDisconnect(NetworkError error) => Arrivals.Enqueue(new(ArrivalKind.Disconnected, Error: error));

    internal static void Send<T>(ushort type, T content, Action<PacketWriter, T> write)
    {
        _sendWithoutSocket?.Invoke(NetMessage.Write(Writer, type, content, write));
        if (_server == null)
            return;
        _server.Send(NetMessage.Write(Writer, type, content, write), DeliveryMethod.ReliableOrdered);
        _sent = true;
    }

    internal static (int RoundTripTime, int LossPercent) Measure(NetConnection connection) =>
        connection == Connection && _server != null ? (_server.RoundTripTime, (int)_server.Statistics.PacketLossPercent) : default;

    internal static void Disconnect(NetConnection connection)
    {
        if (connection == Connection)
            _server?.Disconnect();
    }

    /// <summary>
    /// Handles what has arrived, in order. After a spawn only further spawns are taken: the new objects start
    /// before the first call reaches them. A spawn whose template is still missing waits, and all behind it.
    /// </summary>
    internal static void Poll()
    {
        _manager?.PollEvents();
        if (Connection?.Pace.AdvanceClient(Clock.FrameTime) == true)
            Send(NetMessage.PaceMark, static _ => { });
        var spawned = false;
        while (Arrivals.TryPeek(out var arrival))
        {
            var isSpawn = arrival.Type == NetMessage.Spawn;
            var mustWait = isSpawn ? !IsTemplateKnown(arrival.Payload!) : spawned;
            if (mustWait)
                return;
            if (arrival.Kind == ArrivalKind.Connected && Stopwatch.GetElapsedTime(_connectedAt) < SettlingTime)
                return;
            spawned |= isSpawn;
            Arrivals.Dequeue();
            try
            {
                Handle(arrival);
            }
            catch (Exception exception) when (exception is EndOfStreamException or InvalidDataException)
            {
                Log.Error("[NetClient] a message was dropped: {0}", exception.Message);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
            if (arrival.Payload != null)
                SpareReaders.Push(arrival.Payload);
        }
    }

    /// <summary>Sends at once what the frame has written, instead of at the library's next tick.</summary>
    internal static void Flush()
    {
        if (_sent)
            _manager?.TriggerUpdate();
        _sent = false;
    }

    private static async Task ConnectAsync(NetManager manager, string address, int port)
    {
        IPAddress[] hosts = IPAddress.TryParse(address, out var literal)
            ? [literal]
            : await Task.Run(() => HostNames.ResolveAll(address));
        if (manager != _manager)
            return;
        if (hosts.Length == 0)
        {
            ReceiveDisconnect(NetworkError.UnknownHost);
            return;
        }
        Open(manager, hosts);
        manager.MaxConnectAttempts = Math.Max(1, ConnectTimeout / ReconnectDelay / hosts.Length);
        foreach (var host in hosts[1..])
            OtherAddresses.Enqueue(new(host, port));
        _server = manager.Connect(new IPEndPoint(hosts[0], port), ConnectionKey);
    }

    /// <summary>Windows asks the player about a port that other machines can reach, so none is opened for a server on this one.</summary>
    private static void Open(NetManager manager, IPAddress[] hosts)
    {
        if (!Array.TrueForAll(hosts, IPAddress.Loopback.Equals))
        {
            manager.Start();
            return;
        }
        manager.IPv6Enabled = false;
        manager.Start(IPAddress.Loopback, IPAddress.IPv6None, port: 0);
    }

    private static void Handle(Arrival arrival)
    {
        var connection = Connection!;
        switch (arrival.Kind)
        {
            case ArrivalKind.Connected:
                connection.IsConnected = true;
                Connected.Raise(connection);
                break;
            case ArrivalKind.Disconnected:
                connection.IsConnected = false;
                connection.LastError = arrival.Error;
                _server = null;
                Disconnected.Raise(connection);
                break;
            default:
                Handle(arrival.Type, arrival.Payload!);
                break;
        }
    }

    private static void Handle(ushort type, PacketReader payload)
    {
        switch (type)
        {
            case NetMessage.Spawn:
                Spawn(payload);
                break;
            case NetMessage.Destroy:
                if (Objects.Remove(payload.ReadPackedUInt(), out var gone))
                    gone.Object.Destroy();
                break;
            case NetMessage.Update:
                if (FindFor(payload.ReadPackedUInt(), "an update") is { } updated)
                    updated.ReadUpdate(payload);
                break;
            case NetMessage.PaceMark:
                Connection!.Pace.ReceiveMark();
                break;
            case NetMessage.RemoteCall:
                var call = RemoteCall.Find(payload.ReadPackedUInt());
                if (call == null || call.Kind == CallKind.Cmd)
                    Log.Error("[NetClient] an unknown call was dropped");
                else if (FindFor(payload.ReadPackedUInt(), call.Method) is { } target && !call.Run(target, payload))
                    Log.Error("[NetClient] {0} was dropped: object {1} is a {2}", call.Method, target.NetId, target.GetType().Name);
                break;
            default:
                if (Handlers.TryGetValue(type, out var handler))
                    handler(payload);
                else
                    Log.Warning("[NetClient] no handler for message {0}", type);
                break;
        }
    }

    private static void Spawn(PacketReader payload)
    {
        var id = payload.ReadPackedUInt();
        var template = Templates[payload.ReadByte()];
        var isOwnPlayer = payload.ReadBool();
        var item = template.Instantiate();
        var component = item.Get<NetworkComponent>() ?? throw new InvalidOperationException($"{item.Name} has nothing to replicate");
        try
        {
            component.ReadState(payload);
        }
        catch
        {
            item.Destroy();
            throw;
        }
        component.NetId = id;
        if (Objects.Remove(id, out var former))
            former.Object.Destroy();
        Objects.Add(id, component);
        component.OnClientStarted();
        if (!isOwnPlayer)
            return;
        Connection!.LocalPlayers.Add(component);
        component.OnLocalPlayerStarted();
    }

    private static NetworkComponent? FindFor(uint id, string what)
    {
        var found = Find(id);
        if (found == null)
            Log.Warning("[NetClient] {0} for the unknown object {1} was dropped", what, id);
        return found;
    }

    // A payload too short to name a template is let through, to be dropped where it is read.
    private static bool IsTemplateKnown(PacketReader payload)
    {
        try
        {
            payload.ReadPackedUInt();
            return payload.ReadByte() < Templates.Count;
        }
        catch (EndOfStreamException)
        {
            return true;
        }
        finally
        {
            payload.Position = 0;
        }
    }

    private static NetworkError ErrorOf(DisconnectInfo info) => info.Reason switch
    {
        DisconnectReason.RemoteConnectionClose or DisconnectReason.DisconnectPeerCalled => NetworkError.None,
        DisconnectReason.Timeout => NetworkError.Timeout,
        DisconnectReason.ConnectionRejected or DisconnectReason.InvalidProtocol => NetworkError.ConnectionRejected,
        DisconnectReason.HostUnreachable or DisconnectReason.NetworkUnreachable => NetworkError.Unreachable,
        DisconnectReason.UnknownHost => NetworkError.UnknownHost,
        _ => info.SocketErrorCode == SocketError.Success ? NetworkError.ConnectionFailed : NetworkError.Unreachable,
    };

    private readonly record struct Arrival(
        ArrivalKind Kind, ushort Type = 0, PacketReader? Payload = null, NetworkError Error = NetworkError.None);
}
