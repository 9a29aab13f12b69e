/*
 * Shows the address of the registered account and, on logout, unlinks this device and restarts
 * without the session. The restart waits for the answer of the unlink request, behind the loading
 * screen.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the registered account, and logs out: the device is unlinked from it.</summary>
public sealed class UILogoutPopup : UIComponent
{
    private RichText _userAccountText;

    public static UIObject Build()
    {
        var page = new UILogoutPopup();
        return Forms.Page("Logout", "AccountBtn_Connected",
        [
            Widgets.Icon("mail", Place.Top(0, 130, 200, 200)),
            Widgets.Heading(Caption.None, Place.Top(0, 344, 760, 64), out page._userAccountText, align: Alignment.Middle),
            Forms.Note("UILogoutPopup_text", 430),
            Widgets.Button("UILogoutPopup_logout", Place.Top(0, 560, 480, 104), LogoutOnClick, ButtonStyle.Danger, size: 44)
                .Named("Submit"),
        ]).With(page);
    }

    public static void LogoutOnClick()
    {
        LoadingScreenManager.Instance.Show();
        OnlineServiceHelper.Instance.UnlinkDeviceID(Device.UniqueId, (success, code) =>
        {
            // A failed unlink is logged, and the logout goes on all the same.
            if (!success)
                Log.Error("Unlink Device error: " + code);
            // A negative id makes UIPlayerSkinPopup open on trainer 0.
            GameManager.Instance.UserData.trainerSkinID = -1;
            UIUserAccountPopup.RestartWithoutSession();
        });
    }

    /// <summary>
    /// Read at each showing; an account without an address gives an empty line.
    /// </summary>
    protected override void OnEnable() => _userAccountText.Text = RichText.Literal(GameManager.Instance.UserData.EmailAddr ?? "");
}
