/*
 * Runs the recovery page of the account popup, which has two states: the form with its send
 * button, and the confirmation with its Ok button. SendOnClick makes the popup busy and passes the
 * address to the online service; OnAnswer ends the busy state and shows either the confirmation or
 * an error. Each showing begins with the form, and leaving the page empties the address.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Sends the mail with which a player recovers an account.</summary>
public sealed class UIAccountRecovery(UIUserAccountPopup popup) : UIComponent
{
    private InputField _emailInput;
    private RichText _errorMessage;
    private Button _submitButton;
    private UIObject _okButton;
    private UIObject _successMsg;

    public static UIObject Build(UIUserAccountPopup popup)
    {
        // The page must exist before its rows, since their out arguments write straight into its
        // fields.
        var page = new UIAccountRecovery(popup);
        return Forms.Page("Recovery", "UIAccountRecovery_title",
        [
            Forms.Back(popup.ShowLogin),
            Widgets.Icon("mail", Place.Top(0, 130, 200, 200)),
            Forms.Email(360, out page._emailInput),
            Forms.Error(460, out page._errorMessage),
            page._successMsg = Forms.Note("UIAccountRecovery_sent", 454),
            Forms.Submit("UIAccountRecovery_send", 560, out page._submitButton, page.SendOnClick, page._emailInput),
            page._okButton = Forms.Submit("Forms_ok", 560, out _, page.OkOnClick).Named("Ok"),
        ]).With(page);
    }

    public void SendOnClick()
    {
        popup.SetBusy(true, _submitButton);
        _errorMessage.Text = "";
        OnlineServiceHelper.Instance.SendAccountRecoveryEmail(_emailInput.Text, OnAnswer);
    }

    public void OkOnClick() => popup.ShowLogin();

    protected override void OnEnable()
    {
        _errorMessage.Text = "";
        ShowSent(false);
    }

    protected override void OnDisable() => _emailInput.Text = "";

    private void OnAnswer(bool success, OnlineServiceErrorCode code)
    {
        popup.SetBusy(false, _submitButton);
        ShowSent(success);
        if (success)
            return;
        // Both codes mean that the address itself is at fault, so they share one message; any
        // other failure gets the generic one.
        var isUnknown = code is OnlineServiceErrorCode.NoContactEmailAddressFound or OnlineServiceErrorCode.InvalidEmailAddress;
        var error = isUnknown ? "NoContactEmailAddressFound" : "GenericAccountRecoveryError";
        _errorMessage.Text = LocalizationManager.GetLocalizedValue(error);
        _emailInput.Focus();
    }

    private void ShowSent(bool isSent)
    {
        // The two buttons lie at the same height of 560, and the note at 454 covers the error row
        // at 460, so the buttons must never be active together.
        _submitButton.Object.Active = !isSent;
        _okButton.Active = isSent;
        _successMsg.Active = isSent;
    }
}
