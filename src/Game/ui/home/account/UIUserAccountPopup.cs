/*
 * Holds the account pages in one popup and keeps one of them active at a time. Open and
 * OpenRegisterWindow choose the first page by whether the login is anonymous and call Show
 * directly. The pages themselves navigate through the internal Show methods, which go through
 * ChangeTo and are ignored while the popup may not close. Build has to run first, since it fills
 * the page fields.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Logging in and out, registering and recovering: five pages on one paper.</summary>
public sealed class UIUserAccountPopup : UIWindowBase
{
    private UIObject _loginWindow;
    private UIObject _logoutWindow;
    private UIObject _registerWindow;
    private UIObject _recoveryWindow;
    private UIObject _registerSuccessWindow;
    /// <summary>
    /// Null until the first Show; afterwards it keeps the last page, also while the popup is
    /// closed.
    /// </summary>
    private UIObject? _shownWindow;

    private static bool IsAnonymous => GameManager.Instance.UserData.isAnonymousLogin;

    public static UIObject Build(out UIUserAccountPopup popup)
    {
        // Created before the pages, because their builders take it to call back into it.
        popup = new UIUserAccountPopup();
        return Widgets.Popup(popup, Caption.None, 900, 720,
        [
            popup._loginWindow = UILoginPopup.Build(popup),
            popup._logoutWindow = UILogoutPopup.Build(),
            popup._registerWindow = UIRegisterPopup.Build(popup),
            popup._recoveryWindow = UIAccountRecovery.Build(popup),
            popup._registerSuccessWindow = Forms.Page("Registered", "UIRegisterPopup_done",
            [
                Widgets.Tick(Place.Top(0, 160, 220, 220)),
                Forms.Note("UIRegisterPopup_doneText", 420),
                Forms.Submit("Forms_ok", 560, out _, popup.Close),
            ]),
        ]);
    }

    public override void Open()
    {
        Show(IsAnonymous ? _loginWindow : _logoutWindow);
        base.Open();
    }

    public void OpenRegisterWindow()
    {
        // A registered player has nothing to register, so the last page stays, or the logout page
        // if none was shown yet. After a registration, for example, that is the success page.
        Show(IsAnonymous ? _registerWindow : _shownWindow ?? _logoutWindow);
        // The base method, because this class's own Open would replace the page just chosen.
        base.Open();
    }

    /// <summary>Restarts the game, which then logs in with this device, to the account that it is linked to by then.</summary>
    internal static void RestartWithoutSession()
    {
        GameManager.Instance.ClearSessionToken();
        SocialClientManager.Instance.Disconnect();
        GameManager.Instance.ClientManager.RestartGame();
    }

    internal void ShowLogin() => ChangeTo(_loginWindow);

    internal void ShowRegister() => ChangeTo(_registerWindow);

    internal void ShowRecovery() => ChangeTo(_recoveryWindow);

    internal void ShowRegisterSuccess() => ChangeTo(_registerSuccessWindow);

    /// <summary>While a request runs, its page stays.</summary>
    private void ChangeTo(UIObject window)
    {
        if (MayClose)
            Show(window);
    }

    private void Show(UIObject window)
    {
        // Hiding comes first so that showing the current page again works: it is switched off and
        // on and ends active. In the reverse order it would end hidden.
        _shownWindow?.Active = false;
        _shownWindow = window;
        window.Active = true;
        // Pages without an input field simply get no focus.
        window.GetInChildren<InputField>()?.Focus();
    }
}
