/*
 * Implements the online service locally, so that the game can run without a connection. Initialize
 * must come first, since it loads the catalogue, the title data and the monster definitions that
 * later answers are made from. Each request works out its result at once and hands it to Answer
 * together with the callback. Teams are saved to a file, while the selected team, the balances and
 * the statistics are read from the preferences. Inventory and scripts are in the other half of the
 * class and use the same fields.
 */
using MonsterFive.Engine;
using static MonsterFive.LocalAnswer;

namespace MonsterFive;

/// <summary>
/// A back end without a server: it answers from the game's own files and keeps the little that must last in the preferences.
/// </summary>
public sealed partial class FacadeService : IOnlineService
{
    private const string CatalogPath = "Assets/BackendData/SyncedData/catalog.json";
    /// <summary>
    /// Name under which the list of title data names is itself handed out as title data.
    /// </summary>
    private const string ManifestKey = "Manifest";
    private const string SelectedTeamKey = "SelectedTeamIndex";
    private const string TeamsKey = "Teams";
    private const string SessionTicket = "offline";
    /// <summary>
    /// Used by both the statistics and the combined record, so that the two agree.
    /// </summary>
    private const int Fame = 1000;

    /// <summary>
    /// Title data by name. GetTitleData adds the manifest to this dictionary and passes on the
    /// dictionary itself, not a copy.
    /// </summary>
    private Dictionary<string, string> _allData = [];
    /// <summary>
    /// Stays empty if the catalogue yields nothing, and then the inventory has no skins.
    /// </summary>
    private List<ItemDefinition> _itemCatalog = [];
    private List<MonsterDef> _monsterDefList = [];

    public OnlinePlayerInfo PlayerInfo { get; private set; } = new();

    /// <summary>
    /// The order matters: the monster definitions are parsed out of _allData, so that must be
    /// filled before them.
    /// </summary>
    public void Initialize()
    {
        _itemCatalog = ReadCatalog();
        // The second read, which passes over the cache, happens only if the first gives null.
        _allData = DataUtils.GetTitleDataDictionaryFromFiles() ?? DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;
        // Without a readable table the list is empty, and so the player owns no monsters and gets
        // no candy.
        _monsterDefList = DataUtils.DeserializeFromTitleDataCSV<MonsterDef>(GameConfig.MONSTER_DEFS_TABLE, _allData) ?? [];
        PlayerInfo = new() { DisplayName = "Player" };
    }

    public void WritePlayerEvent(string eventName, Dictionary<string, object> body, Action<bool> callback) => Answer(callback, true);

    /// <summary>
    /// The callback has a delegate type of its own, so its Invoke method is passed to fit the
    /// parameter of Answer.
    /// </summary>
    public void ClientAuthenticate(AuthResponseHandler callback) => Answer(callback.Invoke, true, SessionTicket);

    public void ClientUpdateProfileLanguage(string language, Action<bool, string> callback) => Answer(callback!, true, "");

    /// <summary>
    /// Builds the inventory anew, so chests and skins have other instance ids than in the answer
    /// before. The balances are those that opening a chest raises, so its payout shows at the next
    /// request.
    /// </summary>
    public void ClientGetUserInventory(string playerId, Action<bool, GetUserInventoryResponse?> callback) => Answer(callback, true, new()
    {
        PlayerId = playerId,
        Items = GetInventoryInternal(),
        Currencies = new() { [Currencies.Gold] = Preferences.GetInt("Cur_GC"), [Currencies.Gems] = Preferences.GetInt("Cur_GS", 1000) },
    });

    /// <summary>Nobody else plays here, so every name is free.</summary>
    public void ClientGetUserAccountInfo(string displayName, Action<bool, OnlinePlayerInfo?> callback) => Answer(callback, true, null);

    /// <summary>
    /// The version is not looked at; the one catalogue that Initialize has read serves for each
    /// request.
    /// </summary>
    public void GetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback) =>
        Answer(callback, true, new() { Items = _itemCatalog });

    /// <summary>
    /// Stores the teams and the selected team only. Other keys are dropped without turning the
    /// answer into a failure.
    /// </summary>
    public void ClientUpdateUserData(Dictionary<string, string> data, Action<bool> callback)
    {
        // Without teams in the data the first operand is true and nothing is written. With teams,
        // the result of the write decides the answer. The selected index below is saved either
        // way.
        var stored = !data.TryGetValue(TeamsKey, out var teams) || DataUtils.WriteToFile(GameConfig.TEAMS_JSON_PATH, teams);
        if (data.TryGetValue(SelectedTeamKey, out var index))
            Preferences.SetText(SelectedTeamKey, index);
        Answer(callback, stored);
    }

    /// <summary>
    /// Gives teams and selected team whatever keys are asked for.
    /// </summary>
    public void ClientGetUserData(List<string> keys, Action<bool, GetUserDataResponse?> callback) =>
        Answer(callback, true, new() { DataVersion = 1, Data = GetUserData() });

    /// <summary>
    /// A statistic is read from the preferences under a prefix, so "Wins" comes from "Stat_Wins".
    /// Fame is added at the end, whether asked for or not.
    /// </summary>
    public void ClientGetPlayerStatistics(List<string> statisticsNames, Action<bool, List<StatisticsData>?> callback) =>
        Answer(callback, true,
        [
            .. statisticsNames.Select(name => new StatisticsData { Name = name, Value = Preferences.GetInt("Stat_" + name) }),
            new() { Name = GameConfig.FAME_KEY, Value = Fame },
        ]);

    public void GetTitleData(List<string> keys, Action<bool, Dictionary<string, string>?> callback)
    {
        // MakeManifest returns finished text before the entry is set, so the dictionary does not
        // change while its keys are being walked.
        _allData[ManifestKey] = MakeManifest();
        Answer(callback, true, _allData);
    }

    /// <summary>
    /// The flags decide whether account, statistics, title data, user data and read-only data are
    /// filled in or null. Inventory and currencies come regardless. Title data holds only the
    /// manifest here, and gold is a fixed amount. The tutorial progress is always sent with the
    /// read-only data, so IsAnsweredBy can judge by it and need not guess from monsters and teams.
    /// </summary>
    public void GetPlayerCombinedInfo(
        string playerId, GetPlayerCombinedInfoRequestParams parameters, Action<bool, GetPlayerCombinedInfoResultData?> callback) =>
        Answer(callback, true, new()
        {
            PlayerId = playerId,
            AccountInfo = parameters.GetUserAccountInfo ? new() { DisplayName = PlayerInfo.DisplayName, PlayerId = playerId } : null,
            PlayerStatistics = parameters.GetPlayerStatistics ? [new() { Name = GameConfig.FAME_KEY, Value = Fame }] : null,
            TitleData = parameters.GetTitleData ? new() { [ManifestKey] = MakeManifest() } : null,
            UserData = parameters.GetUserData ? GetUserData() : null,
            UserDataVersion = 1,
            UserInventory = GetInventoryInternal(),
            UserReadOnlyData = parameters.GetUserReadOnlyData
                ? new() { ["Candy"] = Record(Json.Write(MakeCandy())), [GameConfig.TUTORIAL_PROGRESS_KEY] = Record("100") }
                : null,
            UserVirtualCurrency = new() { [Currencies.Gold] = 99999, [Currencies.Gems] = Preferences.GetInt("Cur_GS") },
        });

    /// <summary>
    /// With no other players there are no entries, but the request itself counts as answered.
    /// </summary>
    public void GetLeaderboard(string statisticName, int startPos, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        Answer(callback, true, []);

    public void GetPersonalLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        Answer(callback, true, []);

    public void GetFriendLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback) =>
        Answer(callback, true, []);

    public void GetTitleNews(Action<bool, List<TitleNewsItem>?> callback) => Answer(callback, true, []);

    public void LinkGooglePlayAccount(string serverAuthCode, Action<bool> callback) => Answer(callback, true);

    /// <summary>
    /// Reports success without storing the device.
    /// </summary>
    public void LinkDeviceID(string deviceName, string deviceID, Action<bool, OnlineServiceErrorCode> callback) =>
        Answer(callback, true, OnlineServiceErrorCode.Success);

    public void UnlinkDeviceID(string deviceID, Action<bool, OnlineServiceErrorCode> callback) =>
        Answer(callback, true, OnlineServiceErrorCode.Success);

    /// <summary>There is no account to keep them.</summary>
    public void AddUsernamePassword(string username, string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) =>
        Answer(callback, false, OnlineServiceErrorCode.Unknown);

    /// <summary>
    /// No account exists offline, so each login fails with the error for wrong credentials.
    /// </summary>
    public void LoginWithEmail(string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) =>
        Answer(callback, false, OnlineServiceErrorCode.InvalidUsernameOrPassword);

    public void SendAccountRecoveryEmail(string emailAddr, Action<bool, OnlineServiceErrorCode> callback) =>
        Answer(callback, false, OnlineServiceErrorCode.NoContactEmailAddressFound);

    /// <summary>
    /// Takes none of the names given and leaves PlayerInfo as it was. The id runs from "ID:0" to
    /// "ID:9999".
    /// </summary>
    public void RegisterUser(string userName, string password, string displayName, RegisterUserResponseHandler callback) =>
        Answer(callback.Invoke, true, new OnlinePlayerInfo { DisplayName = "PLAYER", PlayerId = "ID:" + Random.Shared.Next(10000) });

    public void ServerGetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback) =>
        GetItemCatalog(version, callback);

    /// <summary>
    /// Turns the exported items into the game's own definitions. A null at either step ends in an
    /// empty list, so _itemCatalog is never null.
    /// </summary>
    private static List<ItemDefinition> ReadCatalog() => DataUtils.ReadJson(
        DataUtils.ReadFileContents(CatalogPath),
        CatalogPath,
        text => Json.Read<CatalogExported>(text)?.Catalog.ConvertAll(ItemDefinition.From)) ?? [];

    /// <summary>
    /// The time is that of the answer, not of the last save.
    /// </summary>
    private static UserDataRecord Record(string value) => new() { LastUpdated = Clock.UtcNow, Value = value };

    /// <summary>Saved teams lie in the player's data folder. Before the first save, those that came with the game count, if any.</summary>
    private static Dictionary<string, UserDataRecord> GetUserData()
    {
        // The order decides: Array.Find takes the first file that exists, so saved teams win over
        // those of the game.
        string[] places = [Path.Combine(Files.DataFolder, GameConfig.TEAMS_JSON_PATH), GameConfig.TEAMS_JSON_PATH];
        // The teams entry is there even when neither file exists, then with an empty text.
        return new()
        {
            [TeamsKey] = Record(Array.Find(places, Files.Exists) is { } teams ? DataUtils.ReadFileContents(teams) : ""),
            [SelectedTeamKey] = Record(Preferences.GetText(SelectedTeamKey)),
        };
    }

    /// <summary>
    /// Lists the names present at the time of the call, each with the same version.
    /// </summary>
    private string MakeManifest() => Json.Write(_allData.Keys.Select(key => new ManifestEntry { DataName = key, Version = -1 }));
}
