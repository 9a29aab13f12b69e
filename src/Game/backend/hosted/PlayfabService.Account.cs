/*
 * Makes the hosted back end's calls about accounts: lookup, profile language, links, recovery mail
 * and registration. The methods build an anonymous request and give it to Run with one handler for
 * the result and one for the error. ChangeLink and RunForCode wrap Run for calls whose outcome is
 * just a flag and a code. The error may be null, so a handler must test it before reading its
 * members or leave that to CodeOf.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names, languages and links of accounts.</summary>
public sealed partial class PlayfabService
{
    /// <summary>
    /// The flag says whether the question was answered, not whether someone was found. A known name
    /// gives true with the account, AccountNotFound gives true with null, and any other error gives
    /// false with null.
    /// </summary>
    public void ClientGetUserAccountInfo(string displayName, Action<bool, OnlinePlayerInfo?> callback) =>
        Run<PlayFabClient.AccountInfoResult>(
            "/Client/GetAccountInfo",
            new { TitleDisplayName = displayName },
            result => callback(true, Convert(result.AccountInfo)),
            error => callback(CodeOf(error) == OnlineServiceErrorCode.AccountNotFound, null));

    public void ClientUpdateProfileLanguage(string language, Action<bool, string> callback)
    {
        // Without an id the request could not name the profile to change, so nothing is sent and
        // the callback runs before this method returns.
        if (_playFabId.Length == 0)
        {
            callback(false, "ClientUpdateProfileLanguage - player not yet authenticated");
            return;
        }
        Run<object>(
            "/Profile/SetProfileLanguage",
            new { Entity = new { Id = _playFabId, Type = "master_player_account" }, Language = language },
            _ => callback(true, ""),
            error => callback(false, error?.GenerateErrorReport() ?? ""));
    }

    public void LinkGooglePlayAccount(string serverAuthCode, Action<bool> callback) => Run<object>(
        "/Client/LinkGoogleAccount",
        new { ServerAuthCode = serverAuthCode },
        _ => callback(true),
        error =>
        {
            // A null error has no name to log, but the caller must hear of the failure all the
            // same, so the callback stands outside the test.
            if (error != null)
                Log.Error("Error linking Google account. Code: " + error.Name);
            callback(false);
        });

    // The device id alone logs its account in, so it stays out of the log, which goes along with problem reports.
    public void LinkDeviceID(string deviceName, string deviceID, Action<bool, OnlineServiceErrorCode> callback) =>
        ChangeLink(
            "linking",
            "/Client/LinkAndroidDeviceID",
            new { AndroidDevice = deviceName, AndroidDeviceId = deviceID, ForceLink = true },
            callback);

    /// <summary>
    /// ChangeLink logs the action and the error's name but not the request, so the device id stays
    /// out of the log here too.
    /// </summary>
    public void UnlinkDeviceID(string deviceID, Action<bool, OnlineServiceErrorCode> callback) =>
        ChangeLink("unlinking", "/Client/UnlinkAndroidDeviceID", new { AndroidDeviceId = deviceID }, callback);

    public void AddUsernamePassword(string username, string email, string pwd, Action<bool, OnlineServiceErrorCode> callback) =>
        RunForCode("/Client/AddUsernamePassword", new { Username = username, Email = email, Password = pwd }, callback);

    /// <summary>
    /// An unnamed _client.TitleId gives the anonymous object a member called TitleId, so renaming
    /// that property would also change the request.
    /// </summary>
    public void SendAccountRecoveryEmail(string emailAddr, Action<bool, OnlineServiceErrorCode> callback) =>
        RunForCode("/Client/SendAccountRecoveryEmail", new { Email = emailAddr, _client.TitleId }, callback);

    public void RegisterUser(string userName, string password, string displayName, RegisterUserResponseHandler callback) =>
        Run<PlayFabClient.RegisterResult>(
            "/Client/RegisterPlayFabUser",
            new { _client.TitleId, Username = userName, DisplayName = displayName, Password = password },
            result => callback(true, new() { DisplayName = result.Username, PlayerId = result.PlayFabId }),
            _ => callback(false, null));

    /// <summary>
    /// The action is only wording for the log: "linking" gives "Success linking Device." The route
    /// and the request decide what happens.
    /// </summary>
    private void ChangeLink(string action, string route, object request, Action<bool, OnlineServiceErrorCode> callback) => Run<object>(
        route,
        request,
        _ =>
        {
            Log.Info($"Success {action} Device.");
            callback(true, OnlineServiceErrorCode.Success);
        },
        error =>
        {
            if (error != null)
                Log.Error($"Error {action} Device. Code: {error.Name}");
            callback(false, CodeOf(error));
        });

    /// <summary>
    /// Like ChangeLink but without log lines of its own, so the code passed to the callback is all
    /// this method reports about a failure.
    /// </summary>
    private void RunForCode(string route, object request, Action<bool, OnlineServiceErrorCode> callback) => Run<object>(
        route,
        request,
        _ => callback(true, OnlineServiceErrorCode.Success),
        error => callback(false, CodeOf(error)));
}
