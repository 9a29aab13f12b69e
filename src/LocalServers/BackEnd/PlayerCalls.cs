/*
 * Answers the calls with which a player reads and changes their own data, statistics and items,
 * and runs scripts. Each goes through Call.AsPlayer, so its work runs in one transaction for the
 * ticket's owner. Players write only the ordinary data here, through UpdateData, while the
 * read-only data is merely reported. Scripts differ from the other calls: their refusals become
 * ordinary results instead of HTTP errors.
 */
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>The back end's calls for the caller's own data.</summary>
internal sealed class PlayerCalls(TitleData titleData)
{
    private const int MaxTextLength = 300_000;
    private const int MaxKeys = 50;

    /// <summary>Of all texts together. Each request for them takes several times as much memory.</summary>
    private const int MaxTotalLength = 500_000;

    private const int MaxKeyLength = 64;

    public object GetCombinedInfo(Call call) => call.AsPlayer(player =>
    {
        // Both steps may change what is read below, so they must come before it. Otherwise the
        // game would get values from before the change.
        Seasons.EndIfOver(player.Transaction);
        FutureStarts.MoveToNow(player);
        var wanted = call.Arguments.Inner("InfoRequestParameters");
        var data = wanted.Flag("GetUserData");
        var readOnlyData = wanted.Flag("GetUserReadOnlyData");
        // Parts that were not asked for stay null, and their versions 0. For those that were, a
        // missing list of names means all entries.
        return new PlayFabClient.CombinedInfoResult
        {
            PlayFabId = player.Id,
            InfoResultPayload = new()
            {
                AccountInfo = wanted.Flag("GetUserAccountInfo") ? player.Describe(isOwn: true) : null,
                PlayerStatistics = wanted.Flag("GetPlayerStatistics") ? Statistics(player, wanted.Texts("PlayerStatisticNames")) : null,
                TitleData = wanted.Flag("GetTitleData") ? titleData.Get(player.Transaction, wanted.Texts("TitleDataKeys")) : null,
                UserData = data ? Pick(player.GetData(readOnly: false), wanted.Texts("UserDataKeys")) : null,
                UserDataVersion = data ? player.GetDataVersion(readOnly: false) : 0,
                UserInventory = wanted.Flag("GetUserInventory") ? player.GetItems() : null,
                UserReadOnlyData = readOnlyData ? Pick(GetReadOnlyData(player), wanted.Texts("UserReadOnlyDataKeys")) : null,
                UserReadOnlyDataVersion = readOnlyData ? player.GetDataVersion(readOnly: true) : 0,
                UserVirtualCurrency = wanted.Flag("GetUserVirtualCurrency") ? player.GetCurrencies() : null,
            },
        };
    });

    public object GetInventory(Call call) => call.AsPlayer(player =>
        new PlayFabClient.InventoryResult { Inventory = player.GetItems(), VirtualCurrency = player.GetCurrencies() });

    public object GetData(Call call) => call.AsPlayer(player => new PlayFabClient.UserDataResult
    {
        Data = Pick(player.GetData(readOnly: false), call.Arguments.Texts("Keys")),
        DataVersion = player.GetDataVersion(readOnly: false),
    });

    /// <summary>Texts are stored as they come; a null removes one.</summary>
    public object UpdateData(Call call) => call.AsPlayer(player =>
    {
        // The count is checked before anything is written, the totals only after the loop. The
        // limits therefore depend on the transaction dropping its writes when the work throws.
        var data = call.Arguments.Map("Data");
        if (data.Count > MaxKeys)
            throw new BadArgumentException("There are too many keys");
        // The servers add keys of their own, which must not keep a player at the limit from changing the existing ones.
        var allowedKeys = Math.Max(MaxKeys, player.CountKeys(readOnly: false));
        // Taken before the changes, like the key limit. A player who already has 510,000
        // characters may shorten or replace texts but not go beyond 510,000; one with 200,000 may
        // grow to 500,000.
        var allowedLength = Math.Max(MaxTotalLength, player.GetDataLength(readOnly: false));
        foreach (var (key, value) in data)
        {
            // A null value has no length and passes this test, so a removal is limited only by its
            // key.
            if (value?.Length > MaxTextLength || key.Length > MaxKeyLength)
                throw new BadArgumentException("A key or a text is too long");
            if (value == null)
                player.RemoveText(key, readOnly: false);
            else
                player.SetText(key, value, readOnly: false);
        }
        // Counting after the loop lets a request at the limit remove one key and add another, in
        // whichever order they come. With 53 keys stored, changing one passes but a 54th is
        // refused.
        if (player.CountKeys(readOnly: false) > allowedKeys)
            throw new BadArgumentException("There are too many keys");
        if (player.GetDataLength(readOnly: false) > allowedLength)
            throw new BadArgumentException("The texts are too long together");
    });

    public object GetStatistics(Call call) => call.AsPlayer(player =>
        new PlayFabClient.StatisticsResult { Statistics = Statistics(player, call.Arguments.Texts("StatisticNames")) });

    /// <summary>Nobody reads events here, so none are kept.</summary>
    public object WriteEvent(Call call) => call.AsPlayer(_ => { });

    /// <summary>A request that comes again, because its answer was lost, gets the same answer and pays nothing.</summary>
    public object ExecuteScript(Call call)
    {
        // Read outside the try, so a missing name is answered as an HTTP error. A bad argument of
        // the script itself is reported inside a successful answer.
        var name = call.Arguments.Text("FunctionName");
        try
        {
            return call.AsPlayer(player =>
            {
                // The lookup, the script and the keeping of its answer share one transaction, so a
                // retry finds the answer together with the script's changes. A refused script
                // throws before its answer is kept, so a retry runs it anew.
                var answer = player.FindScriptAnswer(call.RequestId);
                if (answer == null)
                {
                    answer = Json.Write(Scripts.Run(player, name, call.Arguments.Inner("FunctionParameter")), withNulls: false);
                    player.KeepScriptAnswer(call.RequestId, answer);
                }
                // The stored text goes out unchanged. The first answer takes the same way as a
                // repeated one, so both are identical.
                return new { FunctionName = name, FunctionResult = new JRaw(answer) };
            });
        }
        catch (ScriptRefusedException refusal)
        {
            // The exception has left the transaction before it is caught here. A
            // CallRefusedException, such as for an unknown ticket, is not caught and reaches the
            // routes.
            var result = new { success = false, message = refusal.Message, resultCode = refusal.Code };
            return new { FunctionName = name, FunctionResult = result };
        }
        catch (BadArgumentException fault)
        {
            Log.Warning("[BackEnd] a script was refused: {0}", fault.Message);
            return new { FunctionName = name, Error = new { Error = "BadArgument", fault.Message } };
        }
    }

    /// <summary>
    /// Without names it returns every statistic; an empty list selects none, and unknown names are
    /// left out silently.
    /// </summary>
    private static List<PlayFabClient.StatisticValue> Statistics(PlayerRecord player, List<string>? names) => player.GetStatistics()
        .Where(statistic => names == null || names.Contains(statistic.Name))
        .Select(statistic => new PlayFabClient.StatisticValue
        {
            StatisticName = statistic.Name,
            Value = statistic.Value,
            Version = statistic.Version,
        })
        .ToList();

    /// <summary>The stored texts, and what the player may still claim.</summary>
    private static Dictionary<string, UserDataRecord> GetReadOnlyData(PlayerRecord player)
    {
        var data = player.GetData(readOnly: true);
        // The entry is worked out at each read and never stored by this method, so it does not
        // come from the stored data that the version belongs to. It is added before Pick, so a
        // request with keys must name it to get it.
        if (AccountScripts.IsRegisterRewardDue(player))
            data[MainMenuManager.RegisterRewardDueKey] = new() { Value = bool.TrueString, LastUpdated = Clock.UtcNow };
        return data;
    }

    /// <summary>
    /// No list means all entries, while an empty list gives an empty result. Keys without an entry
    /// are simply absent.
    /// </summary>
    private static Dictionary<string, UserDataRecord> Pick(Dictionary<string, UserDataRecord> data, List<string>? keys) =>
        keys == null ? data : data.Where(entry => keys.Contains(entry.Key)).ToDictionary();
}
