using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The client's life cycle: start-up, login, menu, battles and the alert after an error. A restart stops this machine for good and
/// builds a new one.
/// </summary>
public sealed class ClientStateMachine : GameStateMachineBase
{
    /// <summary>The menu scene, and the player's data with the version check.</summary>
    private const int NumClientTasks = 2;

    /// <summary>The progress at which a loaded scene waits for its activation.</summary>
    private const float LoadedProgress = 0.9f;

    internal bool wasPausedPreviousFrame;

    private readonly string _titleIDFromLocalConfig = GameConfig.TITLE_ID;
    private SingleThreadBarrier _loadingBarrier;
    private SceneLoad? _loadSceneAsyncOp;
    private bool _isLoadingMenu;

    public ClientStateMachine(GameManager networkManager) : base(networkManager)
    {
        _loadingBarrier = new(NumClientTasks, OnSceneAndDataReady);
        GameEvents.ConnectionQualityChanged.Add(OnConnectionQualityChanged);
        GameEvents.SessionEnded.Add(OnSessionEnded);
        InitState(new CLIENT_INIT_GameManagerState());
        InitState(new AUTHENTICATION_GameManagerState());
        InitState(new CLIENT_GAMEDATA_RETRIEVAL_GameManagerState());
        InitState(new SYSTEM_AVAILABILITY_CHECK_GameManagerState());
        InitState(new INMENU_GameManagerState());
        InitState(new INBATTLE_GameManagerState());
        InitState(new ERROR_GameManagerState());
    }

    /// <summary>The menu scene has become active.</summary>
    public GameEvent ClientReadyEvent { get; } = new();

    /// <summary>Raised before the first scene is loaded again.</summary>
    public GameEvent RestartGameEvent { get; } = new();

    /// <summary>The signed-in player: one object from the login to the next restart.</summary>
    public UserData UserData { get; internal set; } = new();

    public SeasonData? CurrentSeasonData { get; set; }

    /// <summary>The request for the player's record has failed during this start-up.</summary>
    public bool HadDataError { get; set; }

    /// <summary>The reason that goes with <see cref="GameStateMachineBase.GetLastError"/>.</summary>
    public NetErrorCode LastNetErrorCode { get; private set; }

    /// <summary>The folder in which nothing could be saved, which has ended this start-up; none after any other error.</summary>
    public string? UnusableFolder { get; internal set; }

    /// <summary>The missing or damaged file without which the game could not go on; none after any other error.</summary>
    public string? FaultyFile { get; internal set; }

    /// <summary>The client has closed the battle connection itself, or knows of its end, so that counts as no error.</summary>
    public bool ManuallyDisconnectedFromGameServer { get; internal set; }

    /// <summary>Of the battle being joined.</summary>
    public string? ArenaId { get; private set; }

    /// <summary>Authorises the client to join the battle, so it is never logged.</summary>
    public string MatchmakingTicket { get; private set; } = "";

    public short NumberOfLocalPlayers { get; internal set; }

    /// <summary>The game restarts or ends: this machine takes no further step, and answers that reach it late are dropped.</summary>
    public bool IsStopped { get; private set; }

    /// <summary>Of the menu scene, from 0 to 1; it waits at 0.9 for the player's data.</summary>
    public float SceneLoadingProgress => IsStopped ? 0 : _loadSceneAsyncOp?.Progress ?? 0;

    /// <summary>Never logged.</summary>
    internal string BackendSessionToken { get; set; } = "";

    public override void Update(float dt)
    {
        if (IsStopped)
            return;
        UpdateState(dt);
        WatchForErrors();
        wasPausedPreviousFrame = false;
    }

    /// <summary>Only a restart leads out of the error state.</summary>
    public override void GoToState(GameStateTag tag)
    {
        if (!IsStopped && CurrentStateTag != GameStateTag.ERROR)
            base.GoToState(tag);
    }

    /// <summary>An error of unknown cause.</summary>
    public override void SetLastError(GameStatusCode code) => SetLastError(code, NetErrorCode.UNKNOWN);

    public void SetLastError(GameStatusCode statusCode, NetErrorCode netErrorCode)
    {
        base.SetLastError(statusCode);
        LastNetErrorCode = netErrorCode;
    }

    /// <summary>Completes the data task of the loading barrier.</summary>
    public void NotifyDataAndSystemsReady(GameStatusCode statusCode)
    {
        if (statusCode != GameStatusCode.OK)
            SetLastError(statusCode, NetErrorCode.FAILED_TO_CONNECT);
        _loadingBarrier.NotifyTaskCompletion(statusCode == GameStatusCode.OK);
    }

    /// <summary>Loads the menu scene in the background, which is the other task of the loading barrier.</summary>
    public void StartLoadingMenu() => NetworkManager.StartRoutine(LoadMenu());

    /// <summary>Activates the menu scene that was loaded in the background. Without one it does nothing, not even call back.</summary>
    public void ActivateMenuScene(Action? callback = null)
    {
        if (_loadSceneAsyncOp == null)
            return;
        _loadSceneAsyncOp.OnCompleted(_ => callback?.Invoke());
        _loadSceneAsyncOp.AllowActivation = true;
    }

    /// <summary>Restarts the client from its first scene, with a new login. A second call only shows the loading screen again.</summary>
    public void RestartGame()
    {
        MatchmakingServiceHelper.Destroy();
        MainMenuManager.LoadingProgress = 0;
        LoadingScreenManager.Instance.Show();
        if (IsStopped)
            return;
        Stop();
        // Their buttons act on the session that ends here.
        Alert.DiscardAll();
        SetLastError(GameStatusCode.OK, NetErrorCode.SUCCESS);
        RestartGameEvent.Raise();
        Scenes.Load(BootstrapScene.Name);
    }

    /// <summary>False during a battle.</summary>
    public bool TryJoinGameServer(string gameServerIp, int gameServerPort, string matchmakingTicket, string? arenaId)
    {
        ManuallyDisconnectedFromGameServer = false;
        if (NetClient.IsReady)
            return false;
        ArenaId = arenaId;
        MatchmakingTicket = matchmakingTicket;
        NetClient.Address = gameServerIp;
        NetClient.Port = gameServerPort;
        NetClient.Start();
        return true;
    }

    /// <summary>A coroutine that disconnects from the battle server.</summary>
    /// <param name="timeout">Seconds that the server gets to hear of it.</param>
    public IEnumerator DisconnectGracefully(float timeout)
    {
        Disconnect();
        yield return Wait.ForSeconds(timeout);
        Disconnect();
    }

    /// <summary>The battle has replaced the menu scene, which is loaded again on the way back.</summary>
    internal void ForgetMenuScene()
    {
        _loadSceneAsyncOp = null;
        MainMenuManager.LoadingProgress = 0;
    }

    internal void Stop()
    {
        IsStopped = true;
        GameEvents.ConnectionQualityChanged.Remove(OnConnectionQualityChanged);
        GameEvents.SessionEnded.Remove(OnSessionEnded);
        if (CurrentState is not { isCurrentState: true } state)
            return;
        state.isCurrentState = false;
        state.OnExit();
    }

    private void Disconnect()
    {
        if (IsStopped || NetClient.Connection is not { } connection)
            return;
        connection.Disconnect();
        ManuallyDisconnectedFromGameServer = true;
    }

    private void OnConnectionQualityChanged(ConnectionQuality quality, NetErrorCode netErrorCode)
    {
        if (quality == ConnectionQuality.NO_CONNECTION)
            SetLastError(GameStatusCode.NETWORK_ERROR, netErrorCode);
    }

    private void OnSessionEnded(string ticket)
    {
        // A late answer to a request from before a restart tells nothing about the session of now.
        if (ticket.Length == 0 || ticket != BackendSessionToken)
            return;
        // Further requests may fail before the alert is up: the end is told once.
        BackendSessionToken = "";
        GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_NET_ERROR);
    }

    /// <summary>The other status codes are recorded by states that request the error state themselves.</summary>
    private void WatchForErrors()
    {
        var hasError = GetLastError() is GameStatusCode.AUTH_ERROR or GameStatusCode.DATA_ERROR or GameStatusCode.NETWORK_ERROR;
        var isHandled = CurrentStateTag == GameStateTag.ERROR || NextStateTag == GameStateTag.ERROR;
        if (!hasError || isHandled || _isLoadingMenu)
            return;
        if (wasPausedPreviousFrame)
            LastNetErrorCode = NetErrorCode.DISCONNECTED_IN_BACKGROUND;
        GoToState(GameStateTag.ERROR);
    }

    private IEnumerator LoadMenu()
    {
        _isLoadingMenu = true;
        _loadSceneAsyncOp = null;
        yield return null;
        // A load begun now would cancel that of the restart.
        if (IsStopped)
            yield break;
        var load = _loadSceneAsyncOp = Scenes.LoadInBackground(MenuScene.Name);
        load.OnCompleted(_ => _isLoadingMenu = false);
        yield return Wait.Until(() => IsStopped || load.IsDone || load.Progress >= LoadedProgress);
        if (!load.IsDone)
        {
            yield return null;
            Log.Info("[LoadScene] DONE");
        }
        _loadingBarrier.NotifyTaskCompletion(load.Error == null);
    }

    private void OnSceneAndDataReady(bool success)
    {
        if (IsStopped)
            return;
        Log.Info("OnSceneAndDataReady: " + success);
        if (_titleIDFromLocalConfig != GameConfig.TITLE_ID)
        {
            RestartWithNewTitle();
            return;
        }
        _loadingBarrier = new(NumClientTasks, OnSceneAndDataReady);
        if (success)
        {
            GoToState(GameStateTag.IN_MENU);
            return;
        }
        ActivateMenuScene();
        if (GetLastError() == GameStatusCode.OK)
            SetLastError(GameStatusCode.DATA_ERROR);
    }

    private void RestartWithNewTitle()
    {
        Log.Info("TitleID changed from " + _titleIDFromLocalConfig + " to " + GameConfig.TITLE_ID + ". Restarting...");
        GameDataManager.Instance.Reset();
        OnlineServiceHelper.Instance.Initialize();
        RestartGame();
    }
}
