using System.Security.Cryptography;
using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The hosted back end, which the game uses by default.</summary>
public sealed partial class PlayfabService : IOnlineService
{
    /// <summary>Tries for each call, the first included.</summary>
    public static int RETRIES = 3;

    /// <summary>Milliseconds between two tries.</summary>
    public static int INTERVAL = 800;

    /// <summary>Errors that may pass: too many requests, a conflicting edit, a service that is down for a moment.</summary>
    public static readonly int[] ErrorCodesWorthRetrying = [1199, 1342, 1133, 1287, 1127, 1214, 1123, 1098, 2];

    private const string CustomPlayerIdKey = "PlayerID";
    private const string CommandLineId = "-id:";

    private readonly PlayFabClient _client = new();

    private string _playFabId = "";

    /// <summary>Ends with the answer to the last change of this login.</summary>
    private Task _lastChange = Task.CompletedTask;

    /// <summary>Cancelled once the session may belong to somebody else than the player whose data the game holds.</summary>
    private CancellationTokenSource _changes = new();

    public OnlinePlayerInfo PlayerInfo { get; private set; } = new();

    /// <summary>A digest of the device id and the "-id:" argument. No request sends it: the login goes by the device id alone.</summary>
    internal string CustomPlayerId { get; private set; } = "";

    public void Initialize()
    {
        PlayerInfo = new();
        if (GameConfig.TITLE_ID.Length > 0)
            _client.TitleId = GameConfig.TITLE_ID;
        CustomPlayerId = GetStoredCustomPlayerId() + GameConfig.CUSTOM_ID;
        if (Application.CommandLine.FirstOrDefault(argument => argument.StartsWith(CommandLineId, StringComparison.Ordinal)) is { } found)
        {
            var id = found.Split(':')[1];
            Log.Info("Player ID : " + id);
            if (id.Length > 0)
                CustomPlayerId = Md5Sum(id + "_" + CustomPlayerId);
        }
        Log.Info("<color=green>[PlayfabService] Initialized with titleId: " + _client.TitleId + "</color>");
    }

    public void ClientAuthenticate(AuthResponseHandler callback)
    {
        _changes.Cancel();
        _changes = new();
        _lastChange = Task.CompletedTask;
        Login(
            "/Client/LoginWithAndroidDeviceID",
            new
            {
                _client.TitleId,
                AndroidDeviceId = Device.UniqueId,
                AndroidDevice = Device.Model,
                CreateAccount = true,
                InfoRequestParameters = new { GetUserAccountInfo = true },
            },
            login =>
            {
                var account = login.InfoResultPayload!.AccountInfo!;
                _playFabId = login.PlayFabId;
                PlayerInfo.DisplayName = account.DisplayName;
                PlayerInfo.PlayerId = _playFabId;
                PlayerInfo.Email = account.PrivateInfo?.Email;
                callback(true, login.SessionTicket);
            },
            error =>
            {
                if (error != null)
                    Log.Info(error.GenerateErrorReport());
                callback(false, null);
                if (CodeOf(error) == OnlineServiceErrorCode.InvalidTitleId)
                    GameEvents.AlertAndRestart(NetErrorCode.UNKNOWN_TITLE);
            });
    }

    public void LoginWithEmail(string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) => Login(
        "/Client/LoginWithEmailAddress",
        new { _client.TitleId, Email = email, Password = pwd, InfoRequestParameters = new { GetUserAccountInfo = true } },
        _ =>
        {
            // The game restarts now, and until then must not change the new account. A wrong password leaves the old one.
            _changes.Cancel();
            callback(true, OnlineServiceErrorCode.Success);
        },
        error => callback(false, CodeOf(error)));

    private static OnlineServiceErrorCode CodeOf(PlayFabError? error) =>
        error == null ? OnlineServiceErrorCode.Unknown : TranslatePlayFabErrorCode(error.Error);

    /// <summary>The numbers are the same; one that the enumeration does not name passes through.</summary>
    private static OnlineServiceErrorCode TranslatePlayFabErrorCode(int code) => (OnlineServiceErrorCode)code;

    private static string GetStoredCustomPlayerId()
    {
        if (Preferences.GetText(CustomPlayerIdKey) is { Length: > 0 } stored)
            return stored;
        var made = Md5Sum(Device.UniqueId);
        Preferences.SetText(CustomPlayerIdKey, made);
        return made;
    }

    private static string Md5Sum(string input) =>
        BitConverter.ToString(MD5.HashData(Encoding.ASCII.GetBytes(GameConfig.CUSTOM_ID_SALT + input)));

    private void Login(string route, object request, Action<PlayFabClient.LoginResult> callback, Action<PlayFabError?> errorCallback) =>
        PlayFabTaskHelper.RunRetrying(() => _client.Login(route, request), callback!, errorCallback, RETRIES, INTERVAL);

    private void Run<T>(string route, object request, Action<T> callback, Action<PlayFabError?> errorCallback) where T : class
    {
        var requestId = Guid.NewGuid().ToString("N");
        PlayFabTaskHelper.RunRetrying(() => _client.Call<T>(route, request, requestId), callback!, errorCallback, RETRIES, INTERVAL);
    }

    /// <summary>
    /// Runs a request that changes the player's data, after the changes before it: each may build on the last, and one that is tried
    /// again would arrive after its successors. A change that still waits at the next login fails, since the player's record, which is
    /// read then, would be without it.
    /// </summary>
    private void RunChange<T>(string route, object request, Action<T> callback, Action<PlayFabError?> errorCallback) where T : class
    {
        var requestId = Guid.NewGuid().ToString("N");
        var changes = _changes;
        var former = _lastChange;
        var answered = new TaskCompletionSource();
        _lastChange = answered.Task;
        PlayFabTaskHelper.RunRetrying(Try, LetNextGo<T?>(callback!), LetNextGo(errorCallback), RETRIES, INTERVAL);

        async Task<PlayFabResultWrapper<T>> Try()
        {
            await former;
            return changes.IsCancellationRequested
                ? new() { PlayFabError = PlayFabError.LoginEnded }
                : await _client.Call<T>(route, request, requestId);
        }

        Action<TAnswer> LetNextGo<TAnswer>(Action<TAnswer> handler) => answer =>
        {
            try
            {
                handler(answer);
            }
            finally
            {
                answered.TrySetResult();
            }
        };
    }
}
