/*
 * Answers the game's online-service calls during development. Logins by custom id, registration,
 * session tickets, inventories, the catalog, user data, title data and scripts go through
 * ClientApi or ServerApi to the development server, and lambdas turn the results into the game's
 * types. The other calls are answered here, through Answer with a fixed or locally stored value or
 * through Refuse. Initialize must run before ClientAuthenticate if an id from the command line is
 * to count.
 */
using MonsterFive.Engine;
using static MonsterFive.LocalAnswer;

namespace MonsterFive;

/// <summary>The development back end. It keeps no player record, boards or news, and knows nothing of linked accounts.</summary>
public sealed class TestBackendService : IOnlineService
{
    private const string CommandLineId = "-id:";

    private string _customPlayerId = "PLAYER";

    public OnlinePlayerInfo PlayerInfo { get; private set; } = new();

    public void Initialize()
    {
        // This replaces the whole object, so a reference to PlayerInfo taken earlier does not see
        // the name that a later login sets.
        PlayerInfo = new() { DisplayName = "PLAYER" };
        _customPlayerId = "PLAYER";
        foreach (var argument in Application.CommandLine.Where(argument => argument.StartsWith(CommandLineId, StringComparison.Ordinal)))
        {
            // The prefix contains a colon, so index 1 exists. "-id:anna" gives "anna", and "-id:"
            // alone gives an empty id. The id ends at the next colon, and of several such
            // arguments the last one counts.
            _customPlayerId = argument.Split(':')[1];
            Log.Info("Player ID : " + _customPlayerId);
        }
    }

    /// <summary>
    /// CreateAccount asks the server to make an account for an id it does not know, so a new id on
    /// the command line needs no registration first.
    /// </summary>
    public void ClientAuthenticate(AuthResponseHandler callback) => ClientApi.LoginWithCustomID(
        new() { CreateAccount = true, CustomId = _customPlayerId },
        login =>
        {
            // Set before the callback, so that a caller who reads PlayerInfo there finds the new
            // name.
            PlayerInfo.DisplayName = "Tester";
            callback(true, login.SessionTicket);
        },
        () => callback(false, null));

    /// <summary>
    /// The player id is not sent. It only labels the converted response.
    /// </summary>
    public void ClientGetUserInventory(string playerId, Action<bool, GetUserInventoryResponse?> callback) =>
        ClientApi.GetUserInventory(new(), result => callback(true, Convert(playerId, result)), () => callback(false, null));

    /// <summary>
    /// A reply without a catalog becomes an empty list, so on success the callback can go through
    /// Items without a null check.
    /// </summary>
    public void GetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback) => ClientApi.GetCatalogItems(
        new() { CatalogVersion = version },
        result => callback(true, new() { Items = result.Catalog?.ConvertAll(ItemDefinition.From) ?? [] }),
        () => callback(false, null));

    public void ClientUpdateUserData(Dictionary<string, string> data, Action<bool> callback) =>
        ClientApi.UpdateUserData(new() { Data = data }, _ => callback(true), () => callback(false));

    public void ClientGetUserData(List<string> keys, Action<bool, GetUserDataResponse?> callback) => ClientApi.GetUserData(
        new() { Keys = keys },
        result => callback(true, new() { DataVersion = result.DataVersion, Data = result.Data }),
        () => callback(false, null));

    /// <summary>
    /// Success takes two steps: the exchange must work, and the script must report no error. True
    /// with null therefore means that the script ran and returned nothing. An error inside the
    /// script gives false without the log line below, which is kept for a failed exchange.
    /// </summary>
    public void ExecuteScript(string scriptName, object? args, Action<bool, object?> callback) => ClientApi.ExecuteCloudScript(
        new() { FunctionName = scriptName, FunctionParameter = args },
        result => callback(result.Error == null, result.Error == null ? result.Answer : null),
        () =>
        {
            Log.Error("[TestBackendService] the script {0} failed", scriptName);
            callback(false, null);
        });

    public void GetTitleData(List<string> keys, Action<bool, Dictionary<string, string>?> callback) =>
        ClientApi.GetTitleData(new() { Keys = keys }, result => callback(true, result.Data), () => callback(false, null));

    /// <summary>
    /// Sends nothing: the figures come from the local preferences, where a statistic named "Kills"
    /// is read from the key "Stat_Kills". The list has one entry for each requested name, in the
    /// order asked, repeated names included.
    /// </summary>
    public void ClientGetPlayerStatistics(List<string> statisticsNames, Action<bool, List<StatisticsData>?> callback) =>
        Answer(callback, true, statisticsNames.ConvertAll(
            name => new StatisticsData { Name = name, Value = Preferences.GetInt("Stat_" + name) }));

    public void WritePlayerEvent(string eventName, Dictionary<string, object> body, Action<bool> callback) => Answer(callback, true);

    /// <summary>
    /// The exclamation mark only quiets the compiler's null check on the callback's type and does
    /// nothing at run time.
    /// </summary>
    public void ClientUpdateProfileLanguage(string language, Action<bool, string> callback) => Answer(callback!, true, "");

    public void GetPlayerCombinedInfo(
        string playerId, GetPlayerCombinedInfoRequestParams parameters, Action<bool, GetPlayerCombinedInfoResultData?> callback) =>
        Answer(callback, true, new());

    /// <summary>
    /// The boards and the news report success with an empty list rather than null, so a caller that
    /// loops over the entries needs no special case.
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
    /// False tells the caller that the lookup could not be made. True with null would mean
    /// something else: in PlayfabService that is the answer for a name that no account has.
    /// </summary>
    public void ClientGetUserAccountInfo(string displayName, Action<bool, OnlinePlayerInfo?> callback) => Answer(callback, false, null);

    public void LinkDeviceID(string deviceName, string deviceID, Action<bool, OnlineServiceErrorCode> callback) => Refuse(callback);

    public void UnlinkDeviceID(string deviceID, Action<bool, OnlineServiceErrorCode> callback) => Refuse(callback);

    public void AddUsernamePassword(string username, string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) =>
        Refuse(callback);

    public void LoginWithEmail(string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) => Refuse(callback);

    public void SendAccountRecoveryEmail(string emailAddr, Action<bool, OnlineServiceErrorCode> callback) => Refuse(callback);

    /// <summary>
    /// The display name in the answer is the one passed in, because the reply carries only an id
    /// and a username.
    /// </summary>
    public void RegisterUser(string userName, string password, string displayName, RegisterUserResponseHandler callback) =>
        ClientApi.RegisterUser(
            new() { DisplayName = displayName, Password = password, Username = userName },
            result => callback(true, new() { DisplayName = displayName, PlayerId = result.PlayFabId }),
            () => callback(false, null));

    public void AuthenticateSessionTicket(string ticket, AuthTickerResponseHandler callback) => ServerApi.AuthenticateSessionTicket(
        new() { SessionTicket = ticket },
        result =>
        {
            // A reply alone does not make the ticket valid: the user and its TitleInfo must both
            // be there. A TitleInfo without a name still passes, and DisplayName is then an empty
            // text.
            if (result.UserInfo is { TitleInfo: not null } user)
                callback(true, new() { DisplayName = user.DisplayName, PlayerId = user.PlayFabId });
            else
                callback(false, null);
        },
        () => callback(false, null));

    /// <summary>
    /// Here PlayerId is filled from the reply, not from the argument; ClientGetUserData leaves it
    /// unset.
    /// </summary>
    public void GetUserData(string playerId, List<string> keys, Action<bool, GetUserDataResponse?> callback) => ServerApi.GetUserData(
        new() { PlayFabId = playerId, Keys = keys },
        result => callback(true, new() { PlayerId = result.PlayFabId, DataVersion = result.DataVersion, Data = result.Data }),
        () => callback(false, null));

    public void GetUserInventory(string playerId, Action<bool, GetUserInventoryResponse?> callback) =>
        ServerApi.GetUserInventory(
            new() { PlayFabId = playerId },
            result => callback(true, Convert(playerId, result)),
            () => callback(false, null));

    public void ServerGetItemCatalog(string version, Action<bool, GetItemDefinitionsResponse?> callback) =>
        GetItemCatalog(version, callback);

    /// <summary>
    /// The player id plays no part: the figures come from this machine's preferences, whoever is
    /// asked about.
    /// </summary>
    public void GetPlayerStatistics(string playerId, List<string> statisticsNames, Action<bool, List<StatisticsData>?> callback) =>
        ClientGetPlayerStatistics(statisticsNames, callback);

    /// <summary>
    /// Builds the record from the id alone, so every id counts as found and doubles as the display
    /// name.
    /// </summary>
    public void GetUserAccountInfo(string playerId, Action<bool, OnlinePlayerInfo?> callback) =>
        Answer(callback, true, new() { DisplayName = playerId, PlayerId = playerId });

    public void ServerUpdateUserReadOnlyData(string playerId, Dictionary<string, string> data, Action<bool> callback) =>
        Answer(callback, true);

    public void DeregisterSession(string sessionId, Action<bool> callback) => Answer(callback, true);

    public void UpdatePlayerStatistics(string playerId, List<StatisticsData> statistics, Action<bool> callback) => Answer(callback, true);

    /// <summary>
    /// Reports failure, as GrantItems does, so the caller must not count the amount as added.
    /// </summary>
    public void AddUserVirtualCurrency(string playerId, string currency, int amount, Action<bool> callback) => Answer(callback, false);

    public void GrantItems(List<ItemGrantData> items, Action<bool> callback) => Answer(callback, false);

    /// <summary>
    /// The reply does not say whose inventory it is, so the id the caller asked with is put in.
    /// </summary>
    private static GetUserInventoryResponse Convert(string playerId, PlayFabClient.InventoryResult result) =>
        new() { PlayerId = playerId, Items = result.Inventory, Currencies = result.VirtualCurrency };

    /// <summary>
    /// Used where there is no route to call; the caller gets false and a code that gives no
    /// particular reason.
    /// </summary>
    private static void Refuse(Action<bool, OnlineServiceErrorCode> callback) => Answer(callback, false, OnlineServiceErrorCode.Unknown);
}
