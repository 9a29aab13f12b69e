/*
 * Gets a session token, copies the player's identity into the user data and moves on to the data
 * retrieval. A new login and a held token both end in OnAuthenticated, so the user data is filled
 * in either way. A failure is reported as AUTH_ERROR, without a change of state from here.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Logs in to the back end, unless the session from before a battle is still held.</summary>
public sealed class AUTHENTICATION_GameManagerState : GameManagerStateBase
{
    public override GameStateTag Tag => GameStateTag.AUTHENTICATION;

    public override void OnEnter()
    {
        if (clientStateMachine.BackendSessionToken.Length == 0)
            LogIn().Forget();
        else
            OnAuthenticated(true, clientStateMachine.BackendSessionToken);
    }

    private async Task LogIn()
    {
        try
        {
            await (GameManager.PrepareServers?.Invoke() ?? Task.CompletedTask);
            // The state may have been left during the await, and a login must not start then.
            if (isCurrentState)
                OnlineServiceHelper.Instance.ClientAuthenticate(OnAuthenticated);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            // Null for any other kind of exception, which also clears a folder noted by an earlier
            // attempt.
            clientStateMachine.UnusableFolder = (exception as DataFolderException)?.Folder;
            OnAuthenticated(false, null);
        }
    }

    private void OnAuthenticated(bool success, string? sessionToken)
    {
        if (!isCurrentState)
            return;
        if (!success)
        {
            clientStateMachine.NotifyDataAndSystemsReady(GameStatusCode.AUTH_ERROR);
            return;
        }
        Log.Info("Authentication successful");
        // Held from now on, so the next entry into this state skips the login.
        clientStateMachine.BackendSessionToken = sessionToken ?? "";
        var info = OnlineServiceHelper.Instance.PlayerInfo;
        var user = clientStateMachine.UserData;
        user.DisplayName = info.DisplayName;
        user.PlayerId = info.PlayerId;
        user.isAnonymousLogin = string.IsNullOrEmpty(info.Email);
        user.EmailAddr = info.Email ?? "";
        StateMachine.GoToState(GameStateTag.CLIENT_GAMEDATA_RETRIEVAL);
    }
}
