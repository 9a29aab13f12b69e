/*
 * Wraps the hosted routes that read or change one player's data. The public methods build a
 * request object, pass it to Run or RunChange, and turn the typed answer into the game's own types
 * before calling back. Plain reads and WritePlayerEvent go through Run and may overlap.
 * ClientUpdateUserData and ExecuteScript go through RunChange, which sends them one after another
 * in call order and fails those still waiting when their login ends. A failure reaches the caller
 * as false, with null where a result was expected.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Calls for the signed-in player's data.</summary>
public sealed partial class PlayfabService
{
    /// <summary>
    /// The anonymous object takes its field names from the members of parameters, so renaming a
    /// member there also renames the field in the request.
    /// </summary>
    public void GetPlayerCombinedInfo(
        string playerId, GetPlayerCombinedInfoRequestParams parameters, Action<bool, GetPlayerCombinedInfoResultData?> callback) =>
        Run<PlayFabClient.CombinedInfoResult>(
            "/Client/GetPlayerCombinedInfo",
            new
            {
                PlayFabId = playerId,
                InfoRequestParameters = new
                {
                    parameters.GetUserInventory,
                    parameters.GetUserData,
                    parameters.TitleDataKeys,
                    parameters.UserDataKeys,
                    parameters.GetTitleData,
                    parameters.GetUserVirtualCurrency,
                    parameters.GetUserAccountInfo,
                    parameters.GetPlayerStatistics,
                    parameters.GetUserReadOnlyData,
                    parameters.UserReadOnlyDataKeys,
                    parameters.PlayerStatisticNames,
                    parameters.GetPlayerProfile,
                },
            },
            result => callback(true, Convert(result)),
            _ => callback(false, null));

    /// <summary>
    /// The request is empty: playerId does not choose whose inventory is read, it is only copied
    /// into the response. The items come from the signed-in session.
    /// </summary>
    public void ClientGetUserInventory(string playerId, Action<bool, GetUserInventoryResponse?> callback) =>
        Run<PlayFabClient.InventoryResult>(
            "/Client/GetUserInventory",
            new { },
            result => callback(true, new() { PlayerId = playerId, Items = result.Inventory, Currencies = result.VirtualCurrency }),
            _ => callback(false, null));

    /// <summary>
    /// Reads the record of _playFabId, which a successful ClientAuthenticate fills in, so the login
    /// has to come first.
    /// </summary>
    public void ClientGetUserData(List<string> keys, Action<bool, GetUserDataResponse?> callback) => Run<PlayFabClient.UserDataResult>(
        "/Client/GetUserData",
        new { PlayFabId = _playFabId, Keys = keys },
        result => callback(true, new() { DataVersion = result.DataVersion, Data = result.Data }),
        _ => callback(false, null));

    /// <summary>
    /// Waits in the RunChange queue, so two quick updates arrive in the order they were made. If a
    /// new login starts while this one waits, it is not sent and the callback gets false.
    /// </summary>
    public void ClientUpdateUserData(Dictionary<string, string> data, Action<bool> callback) => RunChange<object>(
        "/Client/UpdateUserData",
        new { Data = data },
        _ => callback(true),
        error =>
        {
            LogMessage(error);
            callback(false);
        });

    public void ClientGetPlayerStatistics(List<string> statisticsNames, Action<bool, List<StatisticsData>?> callback) =>
        Run<PlayFabClient.StatisticsResult>(
            "/Client/GetPlayerStatistics",
            new { StatisticNames = statisticsNames },
            result => callback(true, Convert(result.Statistics)),
            error =>
            {
                LogMessage(error);
                callback(false, null);
            });

    /// <summary>
    /// A script may change the player's data, so it takes its turn in the same queue as
    /// ClientUpdateUserData. The next change is held back until this callback has returned.
    /// </summary>
    public void ExecuteScript(string scriptName, object? args, Action<bool, object?> callback) =>
        RunChange<PlayFabClient.CloudScriptResult>(
            "/Client/ExecuteCloudScript",
            new { FunctionName = scriptName, FunctionParameter = args, GeneratePlayStreamEvent = true },
            result =>
            {
                // The request can succeed while the script itself failed. The caller sees that as
                // the same false and null as a failed request.
                if (result.Error != null)
                {
                    callback(false, null);
                    return;
                }
                // A script without an answer is logged but still counts as success, so callers
                // must expect true together with null.
                if (result.Answer == null)
                    Log.Error("result.Error == null but result.FunctionResult is null too! result: {0}", Json.Write(result));
                callback(true, result.Answer);
            },
            error =>
            {
                if (error != null)
                    Log.Info(error.GenerateErrorReport());
                callback(false, null);
            });

    /// <summary>
    /// The timestamp is taken once, when the request is built, so a retry still carries the time of
    /// the event and not that of the later try.
    /// </summary>
    public void WritePlayerEvent(string eventName, Dictionary<string, object> body, Action<bool> callback) => Run<object>(
        "/Client/WritePlayerEvent",
        new { EventName = eventName, Body = body, Timestamp = Clock.UtcNow },
        result =>
        {
            if (result == null)
                Log.Error("[PlayfabService - WritePlayerEvent] - result is null");
            else
                Log.Info("[PlayfabService - WritePlayerEvent] - logged player event successfully");
            callback(result != null);
        },
        error =>
        {
            if (error != null)
                Log.Error("[PlayfabService - WritePlayerEvent] - " + error.ErrorMessage);
            callback(false);
        });

    /// <summary>
    /// Account info and statistics are converted only if the payload has them; a section that is
    /// absent stays null. The other sections are handed on as they are, without a copy being made
    /// here.
    /// </summary>
    private static GetPlayerCombinedInfoResultData Convert(PlayFabClient.CombinedInfoResult result)
    {
        var payload = result.InfoResultPayload;
        return new()
        {
            PlayerId = result.PlayFabId,
            AccountInfo = payload.AccountInfo == null ? null : Convert(payload.AccountInfo),
            PlayerStatistics = payload.PlayerStatistics == null ? null : Convert(payload.PlayerStatistics),
            TitleData = payload.TitleData,
            UserData = payload.UserData,
            UserDataVersion = payload.UserDataVersion,
            UserInventory = payload.UserInventory,
            UserReadOnlyData = payload.UserReadOnlyData,
            UserReadOnlyDataVersion = payload.UserReadOnlyDataVersion,
            UserVirtualCurrency = payload.UserVirtualCurrency,
        };
    }

    /// <summary>
    /// Leaves Email unset, unlike ClientAuthenticate, which fills it from the private info.
    /// </summary>
    private static OnlinePlayerInfo Convert(PlayFabClient.UserAccountInfo account) =>
        new() { DisplayName = account.DisplayName, PlayerId = account.PlayFabId };

    private static List<StatisticsData> Convert(List<PlayFabClient.StatisticValue> statistics) =>
        statistics.ConvertAll(each => new StatisticsData { Name = each.StatisticName, Value = each.Value, Version = each.Version });

    /// <summary>
    /// The error may be null; then nothing is logged, and the caller still reports the failure
    /// through its callback.
    /// </summary>
    private static void LogMessage(PlayFabError? error)
    {
        if (error != null)
            Log.Error(error.ErrorMessage);
    }
}
