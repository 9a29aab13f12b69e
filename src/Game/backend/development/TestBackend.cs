/*
 * Defines what the development back end's calls send and receive. ClientApi and ServerApi take the
 * request classes, and TestBackendHttp writes them as JSON and reads the replies into the result
 * classes. Most results add nothing to a record of PlayFabClient, so a change to that record
 * changes both back ends. A new result class must derive from BackendResponseBase, or MakeApiCall
 * does not accept it.
 */
namespace MonsterFive;

/// <summary>
/// The development back end's own records. It wants every member, null ones too; most answers have the hosted back end's form.
/// </summary>
public static class TestBackend
{
    /// <summary>
    /// TestBackendService sets CreateAccount and CustomId; the other members stay null.
    /// </summary>
    public class LoginWithCustomIDRequest
    {
        public bool? CreateAccount;
        public string? CustomId;
        public string? EncryptedRequest;
        public string? PlayerSecret;
        public string? TitleId;
    }

    public class RegisterUserRequest
    {
        public string? DisplayName;
        public string? Password;
        public string? Username;
    }

    public class GetUserInventoryRequest;

    public class ExecuteCloudScriptRequest
    {
        public string? FunctionName;
        /// <summary>
        /// Typed as object because each script takes its own kind of argument; whatever is put here
        /// must be writable as JSON.
        /// </summary>
        public object? FunctionParameter;
        public bool? GeneratePlayStreamEvent;
        public CloudScriptRevisionOption? RevisionSelection;
        public int? SpecificRevision;
    }

    public class UpdateUserDataRequest
    {
        public Dictionary<string, string>? Data;
        public List<string>? KeysToRemove;
        public UserDataPermission? Permission;
        public string? PlayFabId;
    }

    public class GetCatalogItemsRequest
    {
        public string? CatalogVersion;
    }

    public class GetUserDataRequest
    {
        /// <summary>
        /// Null states no version at all, which is different from stating version 0.
        /// </summary>
        public uint? IfChangedFromDataVersion;
        public List<string>? Keys;
        public string? PlayFabId;
    }

    public class GetTitleDataRequest
    {
        public List<string>? Keys;
    }

    public class ServerGetUserDataRequest
    {
        public uint? IfChangedFromDataVersion;
        public List<string>? Keys;
        public string? PlayFabId;
    }

    /// <summary>
    /// Unlike the player's own GetUserInventoryRequest, this one has to name whose items are
    /// wanted.
    /// </summary>
    public class ServerGetUserInventoryRequest
    {
        public string? PlayFabId;
    }

    public class AuthenticateSessionTicketRequest
    {
        public string? SessionTicket;
    }

    public class UpdatePlayerStatisticsRequest
    {
        public List<StatisticUpdate>? Statistics;
    }

    public class StatisticUpdate
    {
        public string? StatisticName;
        public int Value;
        public uint? Version;
    }

    public class LoginResult : PlayFabClient.LoginResult;

    public class RegisterUserResult : PlayFabClient.RegisterResult;

    public class GetUserInventoryResponse : PlayFabClient.InventoryResult;

    public class ExecuteCloudScriptResponse : PlayFabClient.CloudScriptResult;

    public class GetCatalogItemsResponse : PlayFabClient.CatalogResult;

    public class GetUserDataResult : PlayFabClient.UserDataResult;

    public class GetTitleDataResponse : PlayFabClient.TitleDataResult;

    public class AuthenticateSessionTicketResult : BackendResponseBase
    {
        /// <summary>
        /// TestBackendService accepts a ticket only if both this and its TitleInfo are there.
        /// </summary>
        public PlayFabClient.UserAccountInfo UserInfo;
    }

    public class UpdateUserDataResponse : BackendResponseBase
    {
        public uint DataVersion;
    }

    public class UpdatePlayerStatisticsResult : BackendResponseBase;

    /// <summary>
    /// The order gives the values: Live is 0, Latest 1 and Specific 2. A member put in between
    /// would shift those after it, which matters wherever the number is written.
    /// </summary>
    public enum CloudScriptRevisionOption
    {
        Live,
        Latest,
        Specific,
    }

    public enum UserDataPermission
    {
        Private,
        Public,
    }
}
