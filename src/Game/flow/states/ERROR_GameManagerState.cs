/*
 * Turns the last recorded failure into an alert, or into an immediate restart when the connection
 * was lost in the background. OnEnter reads the status and the network error, stops the network
 * client and then walks a chain in which the first match wins. ShowRetryAlert and ShowUpdateAlert
 * both end in ShowAlert, which looks up the texts and hands the button's action to the alert.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells the player what has failed. The alert's button restarts the game, unless the game is too old to play.</summary>
public sealed class ERROR_GameManagerState : GameManagerStateBase
{
    public override GameStateTag Tag => GameStateTag.ERROR;

    public override void OnEnter()
    {
        var status = clientStateMachine.GetLastError();
        var netError = clientStateMachine.LastNetErrorCode;
        Log.Error("ERROR_GameManagerState: OnEnter: {0} - {1}", status, netError);
        GameEvents.ClientShowsErrorPopup.Raise();
        NetClient.Stop();

        // A known status outranks the network error, and that outranks the unusable folder and the
        // faulty file. DATA_ERROR, for example, matches none of the status cases, so the folder or
        // file is named unless the network error was DISCONNECTED_IN_BACKGROUND. The last case
        // builds its message key from the code, so a new code needs its own NET_ERR_ text.
        if (status == GameStatusCode.NO_SERVERS_ERROR)
            ShowRetryAlert("MAINTENANCE_TITLE", "MAINTENANCE_MSG");
        else if (status == GameStatusCode.SYSTEM_UPDATING_ERROR)
            ShowRetryAlert("UPDATING_TITLE", "UPDATING_MSG");
        else if (status == GameStatusCode.OUTDATED_ERROR && GameConfig.STORE_PAGE_ADDRESS == "")
            ShowAlert("UPDATE_TITLE", "UPDATE_MSG", "UIExitAppPopup_leave", Application.Quit);
        else if (status == GameStatusCode.OUTDATED_ERROR)
            ShowUpdateAlert();
        else if (netError == NetErrorCode.DISCONNECTED_IN_BACKGROUND)
            clientStateMachine.RestartGame();
        else if (clientStateMachine.UnusableFolder is { } folder)
            ShowRetryAlert("FOLDER_TITLE", "FOLDER_MSG", folder);
        else if (clientStateMachine.FaultyFile is { } file)
            ShowRetryAlert("FILE_TITLE", "FILE_MSG", file);
        else
            ShowRetryAlert(netError == NetErrorCode.OPPONENT_LEFT ? "OPPONENT_LEFT_TITLE" : "NET_ERR", "NET_ERR_" + netError);
    }

    private void ShowRetryAlert(string titleKey, string messageKey, string? subject = null) =>
        ShowAlert(titleKey, messageKey, "RetryButton_Text", clientStateMachine.RestartGame, subject);

    /// <summary>It comes back after every press, since there is nothing behind it but the loading screen.</summary>
    private static void ShowUpdateAlert() => ShowAlert("UPDATE_TITLE", "UPDATE_MSG", "UPDATE_BTN", () =>
    {
        Log.Info("Opening the store page: " + GameConfig.STORE_PAGE_ADDRESS);
        Application.OpenAddress(GameConfig.STORE_PAGE_ADDRESS);
        ShowUpdateAlert();
    });

    /// <param name="subject">What "{0}" in the message stands for.</param>
    private static void ShowAlert(string titleKey, string messageKey, string buttonKey, Action onDismissed, string? subject = null)
    {
        var title = LocalizationManager.GetLocalizedValue(titleKey);
        // A null subject makes Replace delete the placeholder, so no "{0}" is left in the text.
        var message = LocalizationManager.GetLocalizedValue(messageKey).Replace("{0}", subject);
        var button = LocalizationManager.GetLocalizedValue(buttonKey);
        new Alert(title, message, button) { OnDismissed = onDismissed }.Show();
    }
}
