namespace MonsterFive;

/// <summary>
/// The game's back end. Every operation calls back exactly once, on the main thread, and throws nothing;
/// the first argument tells whether it succeeded, and a failure has no result.
/// </summary>
public interface IOnlineService
{
    /// <summary>The signed-in player. One object, whose fields callers read and write in place.</summary>
    OnlinePlayerInfo PlayerInfo { get; }

    /// <summary>Prepares the service, with an empty <see cref="PlayerInfo"/>. Also called again when the title changes.</summary>
    void Initialize();

    void WritePlayerEvent(string eventName, Dictionary<string, object> body, Action<bool> callback);

    /// <summary>Logs this device in, with a new account if it has none, and fills <see cref="PlayerInfo"/>.</summary>
    void ClientAuthenticate(AuthResponseHandler callback);

    void ClientUpdateProfileLanguage(string language, Action<bool, string> callback);

    void ClientGetUserInventory(string playerId, Action<bool, GetUserInventoryResponse?> callback);

    /// <summary>Looks a player up by name. A free name succeeds without a record.</summary>
    void ClientGetUserAccountInfo(string displayName, Action<bool, OnlinePlayerInfo?> callback);

    void GetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback);

    void ClientUpdateUserData(Dictionary<string, string> data, Action<bool> callback);

    void ClientGetUserData(List<string> keys, Action<bool, GetUserDataResponse?> callback);

    void ClientGetPlayerStatistics(List<string> statisticsNames, Action<bool, List<StatisticsData>?> callback);

    /// <summary>Runs a script of the back end. The result's text is its JSON.</summary>
    void ExecuteScript(string scriptName, object? args, Action<bool, object?> callback);

    void GetTitleData(List<string> keys, Action<bool, Dictionary<string, string>?> callback);

    void GetPlayerCombinedInfo(
        string playerId, GetPlayerCombinedInfoRequestParams parameters, Action<bool, GetPlayerCombinedInfoResultData?> callback);

    void GetLeaderboard(string statisticName, int startPos, int maxResults, Action<bool, List<LeaderboardEntry>?> callback);

    /// <summary>The rows around the signed-in player.</summary>
    void GetPersonalLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback);

    void GetFriendLeaderboard(string statisticName, int maxResults, Action<bool, List<LeaderboardEntry>?> callback);

    void GetTitleNews(Action<bool, List<TitleNewsItem>?> callback);

    void LinkGooglePlayAccount(string serverAuthCode, Action<bool> callback);

    /// <summary>Links the device to the signed-in account and takes it from any other.</summary>
    void LinkDeviceID(string deviceName, string deviceID, Action<bool, OnlineServiceErrorCode> callback);

    void UnlinkDeviceID(string deviceID, Action<bool, OnlineServiceErrorCode> callback);

    void AddUsernamePassword(string username, string email, string pwd, Action<bool, OnlineServiceErrorCode> callback);

    /// <summary>Logs in without touching <see cref="PlayerInfo"/>; linking the device and a restart follow.</summary>
    void LoginWithEmail(string email, string pwd, Action<bool, OnlineServiceErrorCode> callback);

    void SendAccountRecoveryEmail(string emailAddr, Action<bool, OnlineServiceErrorCode> callback);
}
