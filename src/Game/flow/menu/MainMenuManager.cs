using System.Globalization;
using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>
/// Keeps the signed-in player's data behind the menu. It rebuilds the data at every entry to the menu, runs the back end's scripts
/// for the screens, and mirrors their answers. The back end decides every outcome.
/// </summary>
public sealed partial class MainMenuManager : SceneSingleton<MainMenuManager>
{
    internal const string SeasonsDataKey = "SeasonsData";
    internal const string UserConfigKey = "Config";

    private const string BackgroundAddress = "MenuBackgrounds/arena{0}.jpg";
    private const float CatalogProgress = 0.5f;

    private AssetHandle<Sprite>? _backgroundHandle;

    /// <summary>The player record of the last initialisation that succeeded.</summary>
    private GetPlayerCombinedInfoResultData? _announcedRecord;

    /// <summary>The player's monsters and teams are known. The loading screen stays until the rest has come.</summary>
    public static GameEvent OnPlayerDataParsedEvent { get; } = new();

    /// <summary>The player's data is complete and the social server connected: raised once for every entry to the menu.</summary>
    public static GameEvent OnAllPlayerDataRetrievedEvent { get; } = new();

    /// <summary>An anonymous player has registered an e-mail address.</summary>
    public static GameEvent OnPlayerRegisteredEvent { get; } = new();

    /// <summary>An initialisation has succeeded since the launch.</summary>
    public static bool DataRetrieved { get; internal set; }

    /// <summary>This manager's share of the loading bar.</summary>
    public static float LoadingProgress { get; set; }

    /// <summary>Something of the player's local data has changed.</summary>
    public GameEvent OnUserdDataChangedEvent { get; } = new();

    /// <summary>The picture of the player's arena.</summary>
    public Sprite? BackgroundImage { get; internal set; }

    /// <summary>Called at the end of an initialisation, or at once when it is set in a menu that has its data already.</summary>
    public Action<bool, GetPlayerCombinedInfoResultData>? DataRetrievedFunction
    {
        get;
        set
        {
            field = value;
            if (_announcedRecord != null && _announcedRecord == Data.userDataResult && IsInMenu(GameManager.Instance.ClientManager))
                value?.Invoke(true, _announcedRecord);
        }
    }

    private static UserData User => GameManager.Instance.UserData;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>Completes every team from the pool, and tells the screens that the data has changed.</summary>
    public void OnUpdatePlayerData()
    {
        foreach (var team in User.Teams)
            UserData.CompleteTeamIfNeeded(User.MonsterPool, team);
        OnUserdDataChangedEvent.Raise();
    }

    /// <summary>Stores the log and report settings that the back end holds for this player.</summary>
    public static void LoadUserConfigFromUserData(Dictionary<string, UserDataRecord>? userReadOnlyData)
    {
        if (userReadOnlyData?.GetValueOrDefault(UserConfigKey)?.Value is not { Length: > 0 } text)
            return;
        try
        {
            GameConfig.StoreUserConfig(Json.Read<JObject>(text));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    /// <summary>Succeeds without a picture, too.</summary>
    public async Task<bool> LoadBackgroundImageTask()
    {
        var address = GetBackground(User.IsTutorialFinished ? User.ArenaLevel : 0);
        var former = _backgroundHandle;
        // An arena without a picture looks like the first one, as it does in battle.
        _backgroundHandle = Assets.Load<Sprite>(Assets.Has<Sprite>(address) ? address : GetBackground(1));
        BackgroundImage = await _backgroundHandle;
        former?.Release();
        if (BackgroundImage != null)
            await BackgroundImage.Texture.Preload();
        return true;
    }

    public static Task<bool> GetCatalogTask()
    {
        var result = new TaskCompletionSource<bool>();
        Data.RetrieveCatalog(success =>
        {
            Log.Info("GetCatalogTask finished");
            if (success)
                LoadingProgress += CatalogProgress;
            else
                Log.Error("Error retrieving title catalog");
            result.TrySetResult(success);
        });
        return result.Task;
    }

    /// <summary>Synchronises the game's clock with the server's.</summary>
    public static async Task RetrieveTimefromServer()
    {
        if (SocialClientManager.Instance.Client is not { State: SocialClient.States.Connected } client)
            return;
        var response = await client.RequestUtcServerTime();
        if (!response.success)
            return;
        try
        {
            var time = SocialWire.ParseDate(response.CustomData);
            Log.Info("[MainMenuManager - RetrieveTimefromServer] - referenceTime: " + time);
            DateTimeHelper.SetReferenceTime(time);
        }
        catch (FormatException exception)
        {
            Log.Error("[MainMenuManager - RetrieveTimefromServer] - Error parsing response from social RequestUtcTime() call, error: "
                + exception.Message);
        }
    }

    /// <summary>
    /// Runs a script of the back end. An answer that arrives after a restart is dropped: the player's data has been read anew, perhaps
    /// for another account, and the screen that asked is gone.
    /// </summary>
    internal static void RunScript(string script, object? arguments, Action<bool, object?> callback)
    {
        var machine = GameManager.Instance.ClientManager;
        OnlineServiceHelper.Instance.ExecuteScript(script, arguments, (success, reply) =>
        {
            if (!machine.IsStopped)
                callback(success, reply);
        });
    }

    /// <summary>
    /// Call it when the back end has refused something. In the tutorial, that means that the local data is out of date, since an earlier
    /// request or its answer was lost: the same step would be refused for ever.
    /// </summary>
    private static void AlertAndRestartInTutorial()
    {
        if (!User.IsTutorialFinished)
            GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_NET_ERROR);
    }

    /// <summary>
    /// Call it when the back end has given something that is newer than the tables. It stays paid and opened, and the restart brings it
    /// together with them.
    /// </summary>
    internal static void RestartForNewContent()
    {
        Log.Warning("[MainMenuManager] the back end has given something that is newer than the tables");
        GameManager.Instance.ClientManager.RestartGame();
    }

    protected override void OnWakeSingleton() => CreateInstance();

    protected override void InitializeSigleton()
    {
        Listen(GameManager.ClientReadyEvent, OnClientReady);
        Listen(MatchMakerManager.Instance.OnMatchmakeStateChangeEvent, OnMatchmakeStateChange);
        LocalizationManager.OnLanguageChanged += OnLanguageChanged;
        Listen(Application.PauseChanged, OnPauseChanged);
    }

    protected override void OnDestroySingleton()
    {
        OnAllPlayerDataRetrievedEvent.RemoveAll();
        OnUserdDataChangedEvent.RemoveAll();
        LocalizationManager.OnLanguageChanged -= OnLanguageChanged;
        _backgroundHandle?.Release();
    }

    private static string GetBackground(int arena) => string.Format(CultureInfo.InvariantCulture, BackgroundAddress, arena);

    private static bool IsInMenu(ClientStateMachine machine) => machine.CurrentState is { Tag: GameStateTag.IN_MENU, isCurrentState: true };

    private static void OnPauseChanged(bool isPaused)
    {
        if (!isPaused)
            RetrieveTimefromServer().SendAndForget();
    }

    private static void ParseRecord(GetPlayerCombinedInfoResultData record)
    {
        LoadUserConfigFromUserData(record.UserReadOnlyData);
        User.MonsterPool.Clear();
        User.Teams.Clear();
        try
        {
            if (record.TitleData?.GetValueOrDefault(SeasonsDataKey) is { } season)
                GameManager.Instance.CurrentSeasonData = Json.Read<SeasonData>(season);
        }
        catch (JsonException exception)
        {
            Log.Error("Exception rasied while parsing SeasonData: " + exception.Message);
        }
        User.ParseAllData(record);
    }

    private void OnClientReady() => Initialize().Forget();

    private async Task Initialize()
    {
        Log.Info("[MainMenuManager] Initialize");
        var machine = GameManager.Instance.ClientManager;
        try
        {
            if (await TryInitialize(machine, Data.userDataResult))
                return;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        if (IsInMenu(machine))
            GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN);
    }

    /// <summary>Gives up when an error or a restart has ended the menu during one of its waits.</summary>
    private async Task<bool> TryInitialize(ClientStateMachine machine, GetPlayerCombinedInfoResultData record)
    {
        if (Data.MonsterSkinDefs == null)
        {
            // No screen could show a monster.
            machine.FaultyFile = Data.FaultySkinFile;
            return false;
        }
        KeepUnsentTeams(record);
        ParseRecord(record);
        OnPlayerDataParsedEvent.Raise();
        SendLanguageInUse();
        var results = await Task.WhenAll(LoadBackgroundImageTask(), GetCatalogTask(), FriendsManager.Instance.Connect());
        if (results.Contains(false) || !IsInMenu(machine))
            return false;
        var lacksTeams = User.m_noTeamsInOnlineService && User.MonsterPool.Count > 0;
        if (lacksTeams)
            Log.Warning("No teams found for player in backend. Uploading");
        if (lacksTeams || _hasUnsentTeams)
        {
            SaveUserTeams();
            UploadUserTeams().Forget();
        }
        await TryToReconnectToPreviousMatch();
        await ClaimDueRegisterReward(record);
        if (!IsInMenu(machine))
            return false;
        DataRetrieved = true;
        OnAllPlayerDataRetrievedEvent.Raise();
        _announcedRecord = record;
        DataRetrievedFunction?.Invoke(true, record);
        DeferredSaveLanguage();
        return true;
    }
}
