/*
 * Offers registration for an anonymous account and sends the typed address and password to the
 * online service. Build creates the component first and lets the form helpers fill its fields, so
 * the submit handler can read them. A submit is checked locally, marks the account popup busy and
 * then waits for the callback, which ends in OnRegistered or OnRefused. The popup owns the page
 * switching; this page only asks it for the login or the success page.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives the anonymous account an e-mail address and a password.</summary>
public sealed class UIRegisterPopup(UIUserAccountPopup popup) : UIComponent
{
    /// <summary>
    /// Leading characters of the address's hash that become the user name. The hash text must be at
    /// least this long, or the slice throws.
    /// </summary>
    private const int UsernameLength = 20;

    private InputField _emailInput;
    private InputField _pwdInput;
    private RichText _errorMessage;
    private Button _submitButton;

    public static UIObject Build(UIUserAccountPopup popup)
    {
        var page = new UIRegisterPopup(popup);
        return Forms.Page("Register", "UIRegisterPopup_title",
        [
            Forms.Back(popup.ShowLogin),
            Forms.Note("UIRegisterPopup_text", 130),
            Forms.Email(260, out page._emailInput),
            Forms.Password(360, out page._pwdInput),
            Forms.Error(460, out page._errorMessage),
            Forms.Submit("UIRegisterPopup_title", 560, out page._submitButton, page.SumbitOnClick, page._emailInput, page._pwdInput),
        ]).With(page);
    }

    public void SumbitOnClick()
    {
        var email = _emailInput.Text;
        // Focus goes to the address if it is empty, even when both fields are, and otherwise to
        // the password.
        if (email == "" || _pwdInput.Text == "")
        {
            _errorMessage.Text = LocalizationManager.GetLocalizedValue("InvalidEmailAddress");
            (email == "" ? _emailInput : _pwdInput).Focus();
            return;
        }
        // Only the length is checked here. The form of the address is left to the service, whose
        // refusal OnRefused translates.
        if (_pwdInput.Text.Length < OnlineServiceHelper.MinPasswordLength)
        {
            ShowShortPassword();
            return;
        }
        _errorMessage.Text = "";
        popup.SetBusy(true, _submitButton);
        // The callback uses the captured address, so what is stored later is what was sent,
        // whatever the field holds by then.
        OnlineServiceHelper.Instance.AddUsernamePassword(GenerateUsername(email), email, _pwdInput.Text, (success, code) =>
        {
            // Must come before OnRegistered, because the popup ignores a change of page while it
            // may not close.
            popup.SetBusy(false, _submitButton);
            if (success)
                OnRegistered(email);
            else
                OnRefused(code);
        });
    }

    protected override void OnEnable()
    {
        // A password or an error from an earlier visit does not reappear; the address is left as
        // it was.
        _errorMessage.Text = "";
        _pwdInput.Text = "";
    }

    private static string GenerateUsername(string email) => DataUtils.CalculateMD5Hash(email)[..UsernameLength];

    private void ShowShortPassword()
    {
        var text = LocalizationManager.GetLocalizedValue("UIRegisterPopup_shortPassword");
        _errorMessage.Text = string.Format(text, OnlineServiceHelper.MinPasswordLength);
        _pwdInput.Focus();
    }

    private void OnRegistered(string email)
    {
        // The user data is updated before the events are raised, so their listeners already see a
        // registered account. The popup's IsAnonymous reads the same flag and picks the logout
        // page at the next opening.
        popup.ShowRegisterSuccess();
        var user = GameManager.Instance.UserData;
        user.EmailAddr = email;
        user.isAnonymousLogin = false;
        MainMenuManager.OnPlayerRegisteredEvent.Raise();
        AnalyticsEvents.Registration.Raise();
    }

    private void OnRefused(OnlineServiceErrorCode code)
    {
        Log.Info("Register: False");
        // Codes without a text of their own share the generic message.
        _errorMessage.Text = LocalizationManager.GetLocalizedValue(code switch
        {
            OnlineServiceErrorCode.EmailAddressNotAvailable => "EmailAddressNotAvailable",
            OnlineServiceErrorCode.InvalidEmailAddress => "InvalidEmailAddress",
            _ => "GenericRegisterError",
        });
        _emailInput.Focus();
    }
}
