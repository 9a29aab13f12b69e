/*
 * Declares the shapes into which the hosted back end's JSON replies are read. PlayFabClient reads
 * a record as the data of a reply's envelope and hands it on in a PlayFabResultWrapper. The
 * records that derive from BackendResponseBase are also the bases of TestBackend's results, where
 * TestBackendHttp sets the request and custom data on them. Members marked JsonIgnore are worked
 * out from the others and are not part of the JSON.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>What the answers hold, as far as the game reads them.</summary>
public sealed partial class PlayFabClient
{
    public class LoginResult : BackendResponseBase
    {
        /// <summary>
        /// PlayFabClient.Login keeps this and sends it with later calls, except those to
        /// "/Profile/" routes, which use the entity token.
        /// </summary>
        public string SessionTicket;
        public string PlayFabId;
        /// <summary>
        /// Without it Login stores a null token, and calls to "/Profile/" routes then go out with
        /// no token header.
        /// </summary>
        public EntityTokenResponse? EntityToken;
        public InfoResultPayload? InfoResultPayload;
    }

    public class EntityTokenResponse
    {
        public string EntityToken;
    }

    public class AccountInfoResult
    {
        public UserAccountInfo AccountInfo;
    }

    public class UserAccountInfo
    {
        public string PlayFabId;
        /// <summary>
        /// Null and nameless are different cases: TestBackendService refuses a ticket when this is
        /// null, while DisplayName gives an empty text for both.
        /// </summary>
        public UserTitleInfo? TitleInfo;
        /// <summary>Only for one's own account.</summary>
        public UserPrivateInfo? PrivateInfo;

        /// <summary>Empty until the player has chosen one.</summary>
        [JsonIgnore]
        public string DisplayName => TitleInfo?.DisplayName ?? "";
    }

    public class UserTitleInfo
    {
        public string? DisplayName;
    }

    public class UserPrivateInfo
    {
        public string? Email;
    }

    public class CombinedInfoResult
    {
        public string PlayFabId;
        public InfoResultPayload InfoResultPayload;
    }

    /// <summary>A part that was not asked for is null, and an empty one may be.</summary>
    public class InfoResultPayload
    {
        public UserAccountInfo? AccountInfo;
        public List<StatisticValue>? PlayerStatistics;
        public Dictionary<string, string>? TitleData;
        public Dictionary<string, UserDataRecord>? UserData;
        /// <summary>
        /// Not nullable, so 0 is also what remains when the reply gives no version.
        /// </summary>
        public uint UserDataVersion;
        public List<ItemInstanceData>? UserInventory;
        public Dictionary<string, UserDataRecord>? UserReadOnlyData;
        public uint UserReadOnlyDataVersion;
        public Dictionary<string, int>? UserVirtualCurrency;
    }

    public class StatisticValue
    {
        public string StatisticName;
        public int Value;
        public uint? Version;
    }

    public class StatisticsResult
    {
        public List<StatisticValue> Statistics;
    }

    public class TitleDataResult : BackendResponseBase
    {
        public Dictionary<string, string> Data;
    }

    public class UserDataResult : BackendResponseBase
    {
        public string? PlayFabId;
        public Dictionary<string, UserDataRecord> Data;
        public uint DataVersion;
    }

    public class InventoryResult : BackendResponseBase
    {
        public List<ItemInstanceData> Inventory;
        public Dictionary<string, int> VirtualCurrency;
    }

    public class CatalogResult : BackendResponseBase
    {
        public List<CatalogItem> Catalog;
    }

    public class CloudScriptResult : BackendResponseBase
    {
        /// <summary>
        /// Set when the script itself failed although the call succeeded, so look at it before
        /// using Answer.
        /// </summary>
        public ScriptError? Error;
        /// <summary>
        /// A JSON null can arrive as a token of type Null instead of a plain null; Answer turns
        /// both into null.
        /// </summary>
        public JToken? FunctionResult;

        /// <summary>What the script returned; null for nothing.</summary>
        [JsonIgnore]
        public JToken? Answer => FunctionResult is { Type: not JTokenType.Null } value ? value : null;
    }

    public class ScriptError
    {
        public string Error;
        public string Message;
    }

    public class NewsResult
    {
        public List<TitleNewsItem> News;
    }

    public class LeaderboardResult
    {
        public List<LeaderboardRow> Leaderboard;
    }

    public class LeaderboardRow
    {
        public string PlayFabId;
        public string? DisplayName;
        public int Position;
        public int StatValue;
    }

    public class RegisterResult : BackendResponseBase
    {
        public string PlayFabId;
        public string Username;
    }
}
