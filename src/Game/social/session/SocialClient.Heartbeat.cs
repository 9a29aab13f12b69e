namespace MonsterFive;

/// <summary>Pings the server from a thread of its own, so that a long frame does not look like a dead client.</summary>
public partial class SocialClient
{
    public enum ConnectionQuality
    {
        GOOD,
        UNRELIABLE,
    }

    private const int TickMilliseconds = 100;
    private const uint NoPing = 0;

    private volatile Thread? _heartbeatThread;
    private uint _curPingId;

    /// <summary>At most one ping is under way. The heartbeat sets its id here and the network thread clears it.</summary>
    private uint _pendingPingId;
    private bool _hasPong;

    private double _lastTotalTime;
    private double _nextPingTime;
    private double _lastPingSent;
    private double _connectionTimeLeft;
    private double _rtt;
    private volatile bool _isConnectionBad;
    private bool _wasConnectionBad;

    /// <summary>UNRELIABLE when a ping is due while the last one is unanswered; GOOD when the next one leaves.</summary>
    public event Action<ConnectionQuality>? ConnectionQualityChangedEvent;

    /// <summary>Seconds between pings.</summary>
    public float PingInterval { get; set; } = 5;

    /// <summary>Seconds for which a ping, the login or another request may go unanswered.</summary>
    public float ConnectionTimeout { get; set; } = 15;

    /// <summary>The last round trip in seconds, rounded down to whole ticks of the heartbeat.</summary>
    public double RTT
    {
        get => Volatile.Read(ref _rtt);
        private set => Volatile.Write(ref _rtt, value);
    }

    /// <summary>Seconds. Runs down while a ping is unanswered; every answer refills it.</summary>
    public double ConnectionTimeLeft
    {
        get => Volatile.Read(ref _connectionTimeLeft);
        private set => Volatile.Write(ref _connectionTimeLeft, value);
    }

    private void InitializeTimers()
    {
        _heartbeatThread = null;
        _pendingPingId = NoPing;
        _hasPong = false;
        _lastPingSent = 0;
        _nextPingTime = NetTime.Now + 2 * PingInterval;
        ConnectionTimeLeft = 2 * ConnectionTimeout;
    }

    private void StartHeartbeat()
    {
        _heartbeatThread = new Thread(RunHeartbeat) { Name = "SocialClientHeartbeat", IsBackground = true };
        _heartbeatThread.Start();
    }

    private void RunHeartbeat()
    {
        while (State == States.Connected && IsConnected && _heartbeatThread == Thread.CurrentThread)
        {
            Tick();
            Thread.Sleep(TickMilliseconds);
        }
    }

    private void Tick()
    {
        if (Interlocked.Exchange(ref _hasPong, false))
        {
            ConnectionTimeLeft = ConnectionTimeout;
            RTT = _lastTotalTime - _lastPingSent;
        }

        var now = NetTime.Now;
        var isUnanswered = Volatile.Read(ref _pendingPingId) != NoPing;
        if (isUnanswered)
            ConnectionTimeLeft -= now - _lastTotalTime;
        if (now >= _nextPingTime)
        {
            _isConnectionBad = isUnanswered;
            if (!isUnanswered)
                SendPing(now);
        }
        _lastTotalTime = now;
    }

    private void SendPing(double now)
    {
        var ping = new PlayerRequestBase { id = ++_curPingId, type = PlayerRequestTypes.Ping };
        Volatile.Write(ref _pendingPingId, ping.id);
        Send(SocialWire.ToBytes(ping.Serialize));
        _lastPingSent = now;
        _nextPingTime = now + PingInterval;
    }

    /// <summary>On the network thread.</summary>
    private void OnPong(uint id)
    {
        if (id != NoPing && Interlocked.CompareExchange(ref _pendingPingId, NoPing, id) == id)
            Volatile.Write(ref _hasPong, true);
    }

    /// <summary>On the main thread.</summary>
    private void ReportQuality()
    {
        var isBad = _isConnectionBad;
        if (isBad == _wasConnectionBad)
            return;
        _wasConnectionBad = isBad;
        ConnectionQualityChangedEvent?.Invoke(isBad ? ConnectionQuality.UNRELIABLE : ConnectionQuality.GOOD);
    }
}
