/*
 * Runs the login page of the account popup, with ways to registration and recovery. SumbitOnClick
 * sends the address and password; OnAnswer then either shows an error or raises the loading screen
 * and calls LinkDevice, which restarts the game without its session once the link request has been
 * answered.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Logs in to a registered account, and links this device to it.</summary>
public sealed class UILoginPopup(UIUserAccountPopup popup) : UIComponent
{
    private InputField _emailInput;
    private InputField _pwdInput;
    private RichText _errorMessage;
    private Button _loginButton;

    public static UIObject Build(UIUserAccountPopup popup)
    {
        var page = new UILoginPopup(popup);
        return Forms.Page("Login", "UILoginPopup_title",
        [
            Forms.Email(140, out page._emailInput),
            Forms.Password(240, out page._pwdInput),
            Forms.Error(328, out page._errorMessage),
            Forms.Submit("UILoginPopup_title", 412, out page._loginButton, page.SumbitOnClick, page._emailInput, page._pwdInput),
            Widgets.Text("UILoginPopup_guest", Place.Top(0, 530, 780, 48), 28, Theme.Dim, Alignment.Middle),
            Widgets.Button("UIRegisterPopup_title", Place.Top(-196, 590, 368, 84), page.RegisterOnClick, ButtonStyle.Calm, size: 30)
                .Named("ToRegister"),
            Widgets.Button("UIAccountRecovery_title", Place.Top(196, 590, 368, 84), page.RecoveryOnClick, ButtonStyle.Calm, size: 30)
                .Named("ToRecovery"),
        ]).With(page);
    }

    public void SumbitOnClick()
    {
        // The popup stays busy until OnAnswer releases it with the same button, so the two calls
        // must stay paired.
        popup.SetBusy(true, _loginButton);
        _errorMessage.Text = "";
        OnlineServiceHelper.Instance.LoginWithEmail(_emailInput.Text, _pwdInput.Text, OnAnswer);
    }

    public void RegisterOnClick() => popup.ShowRegister();

    public void RecoveryOnClick() => popup.ShowRecovery();

    protected override void OnEnable()
    {
        _errorMessage.Text = "";
        // The password is emptied at each showing, while a typed address stays for the next try.
        _pwdInput.Text = "";
    }

    /// <summary>
    /// The restart follows whether or not the device could be linked; a failed link is only logged.
    /// </summary>
    private static void LinkDevice() => OnlineServiceHelper.Instance.LinkDeviceID(Device.Model, Device.UniqueId, (success, code) =>
    {
        if (!success)
            Log.Error("Error Linking device: " + code);
        UIUserAccountPopup.RestartWithoutSession();
    });

    private void OnAnswer(bool success, OnlineServiceErrorCode code)
    {
        popup.SetBusy(false, _loginButton);
        Log.Info("Login: " + success);
        if (success)
        {
            // Shown before the link request, so that it covers the wait for the answer and the
            // restart after it.
            LoadingScreenManager.Instance.Show();
            LinkDevice();
            return;
        }
        // InvalidParams reads like a wrong address or password, an unknown account has its own
        // text, and any other code falls to the generic one.
        _errorMessage.Text = LocalizationManager.GetLocalizedValue(code switch
        {
            OnlineServiceErrorCode.InvalidParams or OnlineServiceErrorCode.InvalidEmailOrPassword => "InvalidEmailOrPassword",
            OnlineServiceErrorCode.AccountNotFound => "AccountNotFound",
            _ => "GenericLoginError",
        });
        // What is typed next replaces the whole password.
        _pwdInput.Focus();
    }
}
