using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// One session with the social server. The network thread decodes messages and a heartbeat thread pings;
/// every callback, event and change of <see cref="player"/> happens on the main thread, inside <see cref="Update"/>.
/// </summary>
public partial class SocialClient : TcpConnection
{
    public const int MaxFriends = 40;

    /// <summary>Answers and events that one frame handles. Only a flood brings more.</summary>
    private const int MaxCallbacksPerFrame = 50;

    public enum States
    {
        Connected,
        Disconnected,
        Connecting,
    }

    private readonly ConcurrentQueue<Action> _pendingCallbacks = new();
    private volatile States _state = States.Disconnected;
    private volatile DisconnectReason _lastDisconnectReason;
    private TaskCompletionSource<bool> _authenticateAndConnectTask = new();
    private double _loginDeadline;

    /// <summary>A secret: never log it.</summary>
    private string _authToken = "";

    public SocialClient(IPAddress address, int port) : this(address.ToString(), port) { }

    /// <param name="host">All its addresses are tried.</param>
    public SocialClient(string host, int port) : base(host, port)
    {
        InitializeTimers();
        Output("Social Client initialized");
    }

    /// <summary>Raised when the login has succeeded.</summary>
    public event Action? OnConnectedToServer;

    public event Action<DisconnectReason>? DisconnectedFromServerEvent;

    public IPlayer player { get; private set; } = new NullPlayer();

    public States State => _state;

    /// <summary>The server's UTC time at the login.</summary>
    public DateTime ServerTime { get; private set; }

    /// <summary>Set by the owner just before it closes the connection itself.</summary>
    public bool ManuallyDisconnected { get; set; }

    /// <summary>Starts a session, unless one is running or starting already.</summary>
    public void ConnectWithCredentials(string playerId, string sessionToken)
    {
        if (State != States.Disconnected)
            return;
        _state = States.Connecting;
        _pendingCallbacks.Clear();
        _protocolHandler = new(maxMessageSize: 0) { MessageArrived = ReadMessage };
        InitializeTimers();
        player = new SocialServer.Common.Player(playerId, MaxFriends);
        _authToken = sessionToken;
        _authenticateAndConnectTask = new();
        _lastDisconnectReason = DisconnectReason.Unknown;
        _loginDeadline = NetTime.Now + ConnectionTimeout;

        if (Connect())
            Output($"Social Client connecting to: {Address}:{Port} - PingInterval {PingInterval}, ConnectionTimeout {ConnectionTimeout}");
        else
            _authenticateAndConnectTask.TrySetResult(false);
    }

    /// <summary>True once logged in. Callers during an attempt share its outcome.</summary>
    public Task<bool> ConnectWithCredentialsAsync(string playerId, string sessionToken)
    {
        ConnectWithCredentials(playerId, sessionToken);
        return _authenticateAndConnectTask.Task;
    }

    /// <summary>Starts to close a connected session, with this reason.</summary>
    public void Disconnect(DisconnectReason reason)
    {
        if (State == States.Connected)
            CloseWith(reason);
    }

    /// <summary>The main thread's step; call it once a frame.</summary>
    public void Update()
    {
        // Not what arrives meanwhile, or a busy sender would keep the frame from ending.
        var due = Math.Min(_pendingCallbacks.Count, MaxCallbacksPerFrame);
        for (; due > 0 && _pendingCallbacks.TryDequeue(out var callback); due--)
            RunLoggingErrors(callback);
        GiveUpOverdueRequests();

        if (State == States.Connected)
        {
            ReportQuality();
            if (ConnectionTimeLeft <= 0)
                TimeOut(ConnectionTimeLeft);
        }
        else if (State == States.Connecting && NetTime.Now >= _loginDeadline)
        {
            TimeOut(_loginDeadline - NetTime.Now);
        }
        FlushLogs();
    }

    protected override void OnConnected()
    {
        Output($"SocialClient connected a new session with Id {Id}");
        var request = new PlayerRequestBase { type = PlayerRequestTypes.Authenticate, CustomData = _authToken };
        SendRequest(request, OnAuthenticated, onLost: () => _authenticateAndConnectTask.TrySetResult(false));
    }

    protected override void OnDisconnected()
    {
        Output($"SocialClient disconnected a session with Id {Id}. Reason: {_lastDisconnectReason}, Time left: {ConnectionTimeLeft}s");
        _pendingCallbacks.Enqueue(EndSession);
    }

    protected override void OnError(SocketError error)
    {
        _authenticateAndConnectTask.TrySetResult(false);
        Output(error.ToString());
    }

    private void OnAuthenticated(PlayerResponseBase response)
    {
        if (response is not AuthenticateResponse { success: true } login)
        {
            _authenticateAndConnectTask.TrySetResult(false);
            return;
        }
        ServerTime = login.ServerTime;
        SetCounts(login.ConnectedFriendsCount, login.PendingFriendRequestsCount);
        Output($"Authenticated with SocialServer with sessionId: {Id}, Server time is: {ServerTime}, "
            + $"Pending friends: {player.PendingFriendRequestsCount}, Connected friends: {player.ConnectedFriendsCount}");
        _state = States.Connected;
        StartHeartbeat();
        _authenticateAndConnectTask.TrySetResult(true);
        OnConnectedToServer?.Invoke();
    }

    private void TimeOut(double timeLeft)
    {
        // The close takes a frame or two to come back.
        if (_lastDisconnectReason == DisconnectReason.TimeOut)
            return;
        Output($"SocialClient disconnected due to CLIENT_TIMEOUT. TimeLeft: {timeLeft}s", LOGLEVEL.WARNING);
        CloseWith(DisconnectReason.TimeOut);
    }

    private void CloseWith(DisconnectReason reason)
    {
        _lastDisconnectReason = reason;
        CloseLater();
    }

    private void EndSession()
    {
        if (State == States.Disconnected)
            return;
        _state = States.Disconnected;
        var reason = ManuallyDisconnected ? DisconnectReason.ManualDisconnection : _lastDisconnectReason;
        ManuallyDisconnected = false;

        // The old session is cleared first: a listener below may start the next one at once.
        var unanswered = _pendingRequests.Values;
        _pendingRequests.Clear();
        _pendingCallbacks.Clear();

        _authenticateAndConnectTask.TrySetResult(false);
        RunLoggingErrors(() => DisconnectedFromServerEvent?.Invoke(reason));
        foreach (var request in unanswered)
            request.OnLost?.Invoke();
    }

    private void RunLoggingErrors(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Output(exception.ToString(), LOGLEVEL.ERROR);
        }
    }
}
