using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Owns the game's one social session, updates it, and reports its errors to <see cref="GameEvents"/>. Nothing reconnects by itself.
/// </summary>
public class SocialClientManager : SceneSingleton<SocialClientManager>
{
    public event Action? OnConnectedToServer;

    /// <summary>Not raised after <see cref="Disconnect"/>.</summary>
    public event Action<NetErrorCode>? OnDisconnectedFromServer;

    /// <summary>The current session; null until the first connect.</summary>
    public SocialClient? Client { get; private set; }

    /// <summary>The session for a request. Throws a <see cref="NotConnectedException"/> before the first connect.</summary>
    public SocialClient RequireClient() => Client ?? throw new NotConnectedException();

    /// <summary>Seconds; 0 unless connected.</summary>
    public float RTT => Client is { State: SocialClient.States.Connected } ? (float)Client.RTT : 0;

    public static NetErrorCode TranslateErrorCode(DisconnectReason reason) =>
        reason == DisconnectReason.ConnectedFromAnotherDevice ? NetErrorCode.MULTILOGIN : NetErrorCode.UNKNOWN;

    public static ConnectionQuality TranslateConnectionQuality(SocialClient.ConnectionQuality quality) =>
        quality == SocialClient.ConnectionQuality.GOOD ? ConnectionQuality.GOOD : ConnectionQuality.UNRELIABLE;

    public SocialClient.States GetState() => Client?.State ?? SocialClient.States.Disconnected;

    /// <summary>Logs in, or waits for the attempt that is under way. Fails when the configured address is unusable.</summary>
    public async Task<bool> Connect(string playerId, string sessionToken)
    {
        // The server's time is that of the login: taking it over again now would set the clock back.
        if (GetState() == SocialClient.States.Connected)
            return true;
        if (GetState() == SocialClient.States.Disconnected)
            InitializeClient(GameConfig.SOCIAL_SERVER_IP, GameConfig.SOCIAL_SERVER_PORT);
        var client = RequireClient();
        if (!await client.ConnectWithCredentialsAsync(playerId, sessionToken))
            return false;
        DateTimeHelper.SetReferenceTime(client.ServerTime);
        return true;
    }

    /// <summary>Closes the session at once. It becomes Disconnected at its next step, and no event of this class tells of it.</summary>
    public void Disconnect()
    {
        if (Client is not { State: not SocialClient.States.Disconnected } client)
            return;
        client.ManuallyDisconnected = true;
        client.Close();
        client.OnConnectedToServer -= OnConnected;
        client.ConnectionQualityChangedEvent -= OnQualityChanged;
        client.DisconnectedFromServerEvent -= OnDisconnected;
    }

    /// <summary>Replaces the session by a new one that is not connected yet.</summary>
    public void InitializeClient(string ipAddress, int port)
    {
        Log.Info("SocialClientManager -> InitializeClient: " + ipAddress);
        if (Utils.Resolve(ipAddress) == null)
            throw new IOException($"The social server's host {ipAddress} is unknown.");
        Client = new(ipAddress.Trim(), port)
        {
            LogHandler = ForwardLog,
            PingInterval = GameConfig.SOCIAL_PING_TIMEOUT,
            ConnectionTimeout = GameConfig.SOCIAL_CONN_TIMEOUT,
        };
        Client.OnConnectedToServer += OnConnected;
        Client.ConnectionQualityChangedEvent += OnQualityChanged;
        Client.DisconnectedFromServerEvent += OnDisconnected;
    }

    protected override void OnStep() => Client?.Update();

    protected override void OnDestroySingleton() => Disconnect();

    private static void ForwardLog(SocialClient.LOGLEVEL level, string text)
    {
        var type = level switch
        {
            SocialClient.LOGLEVEL.WARNING => LogType.Warning,
            SocialClient.LOGLEVEL.ERROR => LogType.Error,
            _ => LogType.Log,
        };
        Log.Write(type, text);
    }

    private void OnConnected() => OnConnectedToServer?.Invoke();

    private static void OnQualityChanged(SocialClient.ConnectionQuality quality) =>
        GameEvents.ConnectionQualityChanged.Raise(TranslateConnectionQuality(quality), NetErrorCode.UNKNOWN);

    private void OnDisconnected(DisconnectReason reason)
    {
        Log.Error("Disconnetec from social server. Reason: " + reason);
        var code = TranslateErrorCode(reason);
        OnDisconnectedFromServer?.Invoke(code);
        if (reason != DisconnectReason.ManualDisconnection)
            GameEvents.AlertAndRestart(code);
    }
}
