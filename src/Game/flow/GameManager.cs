using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Owns the client's life cycle and its connection to the battle server. It outlives a restart; its state machine does not.
/// </summary>
public sealed partial class GameManager : SceneSingleton<GameManager>
{
    /// <summary>Seconds that the connection gets to close before the client stops.</summary>
    private const float DisconnectTime = 0.5f;

    /// <summary>Changes that the home screen has yet to animate. They outlive battles and restarts.</summary>
    public readonly Stack<PlayerDataChangedEvent> pendingPlayerDataEvents = new();

    private bool _singletonInitialized;

    /// <summary>The first use after the launch or a restart builds a new state machine.</summary>
    public static new GameManager Instance
    {
        get
        {
            var manager = SceneSingleton<GameManager>.Instance;
            manager.InitializeSingleton();
            return manager;
        }
    }

    /// <summary>The menu scene has become active: after the login, after every battle and after every restart.</summary>
    public static GameEvent ClientReadyEvent { get; } = new();

    /// <summary>The connection to the battle server has ended, intentionally or not.</summary>
    public static GameEvent<NetConnection> ClientDisconnectedEvent { get; } = new();

    /// <summary>Forwards the restart event of the current state machine, for managers that outlive it.</summary>
    public static GameEvent RestartGameEvent { get; } = new();

    /// <summary>Awaited before every login. The program sets it when it has to start the servers itself.</summary>
    public static Func<Task>? PrepareServers { get; set; }

    public ClientStateMachine ClientManager { get; private set; } = null!;

    public UserData UserData => ClientManager.UserData;

    /// <summary>Empty until the login.</summary>
    public string ClientSessionToken => ClientManager.BackendSessionToken;

    public SeasonData? CurrentSeasonData
    {
        get => ClientManager.CurrentSeasonData;
        set => ClientManager.CurrentSeasonData = value;
    }

    public void StartAsClient() => ClientManager.GoToState(GameStateTag.INIT);

    public void ClearSessionToken() => ClientManager.BackendSessionToken = "";

    public int LocalPlayerCount() => NetClient.Connection?.LocalPlayers.Count ?? 1;

    /// <summary>Connects to a battle server; the arena loads once that has answered. Does nothing during a battle.</summary>
    public void JoinGameServer(string gameServerIp, int gameServerPort, string matchmakingTicket, string? arenaId)
    {
        NetClient.DisconnectTimeout = (int)GameConfig.GAME_SERVER_CONN_TIMEOUT;
        NetClient.PingInterval = (int)GameConfig.GAME_SERVER_PING_TIMEOUT;
        if (ClientManager.TryJoinGameServer(gameServerIp, gameServerPort, matchmakingTicket, arenaId))
            Log.Info(
                "Joining game server with: DC_Timeout: {0}ms, PING_Timeout: {1}ms", NetClient.DisconnectTimeout, NetClient.PingInterval);
    }

    /// <summary>Leaves the battle for the menu.</summary>
    /// <param name="timeout">Seconds that the server gets to hear of it.</param>
    public void DisconnectGracefully(float timeout) => StartRoutine(DisconnectAndStop(ClientManager, timeout));

    /// <summary>Stops a host together with its own client; a plain client disconnects gracefully.</summary>
    public void StopNetworking()
    {
        if (NetServer.IsActive)
        {
            NetClient.Stop();
            NetServer.Stop();
        }
        else if (NetClient.IsActive)
        {
            DisconnectGracefully(DisconnectTime);
        }
    }

    /// <summary>Applies the log and report settings that the back end holds for this player.</summary>
    public void OnUserConfigStored()
    {
        ReportingManager.Instance.ReConfigure();
        if (Preferences.GetInt(GameConfig.ENABLE_LOG_FILE_KEY) == 1)
            LogRouter.Instance.Initialize();
        if (ParseLogType(Preferences.GetText(GameConfig.MIN_LOG_LEVEL_KEY, GameConfig.LOG_FILTER_TYPE)) is { } type)
            Log.MinimumType = type;
    }

    protected override void OnWakeSingleton() => CreateInstance();

    protected override void InitializeSigleton()
    {
        Listen(NetClient.Connected, OnClientConnect);
        Listen(NetClient.Disconnected, OnClientDisconnect);
        Listen(NetClient.Stopped, OnStopClient);
        Listen(Application.PauseChanged, OnPauseChanged);
        InitializeSingleton();
    }

    protected override void OnStart()
    {
        if (GameConfig.ENABLE_CONSOLE != 0)
            Scenes.Keep(Assets.Get<Template>(DebugLogCanvas.Address)!.Instantiate());
        GameConfig.UserConfigStoredEvent += OnUserConfigStored;
        Log.MinimumType = ParseLogType(GameConfig.LOG_FILTER_TYPE) ?? LogType.Error;
        Log.Info(Display.GraphicsVersion);
        Log.Info("Game Version {0}", Application.Version);
    }

    protected override void OnStep()
    {
        ClientManager.Update(Clock.FrameTime);
        ReportingManager.Instance.Update();
    }

    protected override void OnDestroySingleton()
    {
        GameConfig.UserConfigStoredEvent -= OnUserConfigStored;
        ClientManager.Stop();
    }

    /// <summary>Takes exact names only: <see cref="Enum.TryParse{TEnum}(string?, out TEnum)"/> also takes numbers, even "-1".</summary>
    private static LogType? ParseLogType(string name) => Enum.IsDefined(typeof(LogType), name) ? Enum.Parse<LogType>(name) : null;

    private static IEnumerator DisconnectAndStop(ClientStateMachine machine, float timeout)
    {
        yield return machine.DisconnectGracefully(timeout);
        yield return Wait.ForEndOfFrame();
        if (!machine.IsStopped)
            machine.CurrentState?.StopClient();
    }

    private void InitializeSingleton()
    {
        if (_singletonInitialized)
            return;
        ClientManager = new(this);
        ClientManager.ClientReadyEvent.Add(ClientReadyEvent.Raise);
        // The relay comes first: a listener that asks for the instance must not build the next machine yet.
        ClientManager.RestartGameEvent.Add(RestartGameEvent.Raise);
        ClientManager.RestartGameEvent.Add(Reset);
        LoadPendingNotifications();
        _singletonInitialized = true;
    }

    private void Reset()
    {
        ClientManager.RestartGameEvent.Remove(Reset);
        NetClient.Stop();
        _singletonInitialized = false;
    }

    private void OnPauseChanged(bool isPaused) => ClientManager.wasPausedPreviousFrame = true;

    private void OnClientConnect(NetConnection connection) => ClientManager.CurrentState?.OnConnectedToServer(connection);

    private void OnClientDisconnect(NetConnection connection)
    {
        Log.Info("OnClientDisconnect: ");
        ClientDisconnectedEvent.Raise(connection);
        if (ClientManager.ManuallyDisconnectedFromGameServer)
            return;
        if (connection.LastError != NetworkError.None)
            Log.Error("ClientDisconnected due to error: " + connection.LastError);
        GameEvents.AlertAndRestart(NetErrorCode.DISCONNECTED_FROM_GAMESERVER);
    }

    private void OnStopClient()
    {
        Log.Info("OnStopClient");
        ClientManager.CurrentState?.OnStopClient();
    }
}
