/*
 * Asks whether a friend should be removed and, on yes, removes them. Initialize has to come first,
 * as it stores the friend that DeleteFriend works on and opens the popup.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks before a friend is removed.</summary>
public sealed class UIDeleteFriendPopup : UIWindowBase
{
    private RichText _message;
    private Button _confirmButton;
    private Friend _friend;

    public static UIObject Build(out UIDeleteFriendPopup result)
    {
        var popup = result = new UIDeleteFriendPopup();
        return Widgets.Popup(popup, Caption.None, 800, 480,
        [
            Widgets.Icon("friends", Place.Top(0, 36, 150, 150)),
            Widgets.Text(Caption.None, Place.Top(0, 196, 700, 120), out popup._message, 40, align: Alignment.Middle, wraps: true),
            Widgets.Button("No", Place.Top(-170, 338, 300, 96), popup.Close, ButtonStyle.Calm),
            Widgets.Button("Yes", Place.Top(170, 338, 300, 96), out popup._confirmButton, ButtonStyle.Danger, "trash",
                click: () => popup.DeleteFriend().Forget()),
        ]);
    }

    public void Initialize(Friend friend)
    {
        _friend = friend;
        var question = LocalizationManager.GetLocalizedValue("friend_delete_confirmation_message");
        _message.Text = $"{question} {RichText.Literal(friend.DisplayName)}?";
        Open();
        SetBusy(false);
    }

    public async Task DeleteFriend()
    {
        SetBusy(true);
        try
        {
            // A challenge from this friend is declined before the friendship ends; for anyone else
            // DeclineFrom completes at once. The panel has to be present in the scenes.
            await Scenes.Find<UIBattleProposalPanel>()!.DeclineFrom(_friend);
            await FriendsManager.Instance.RemoveFriend(_friend.PlayerId).WasAnswered();
        }
        finally
        {
            // Reached without an answer too: WasAnswered has then shown its toast, and the popup
            // closes with the friend still there.
            SetBusy(false);
            CloseIfOpen();
        }
    }

    /// <summary>
    /// Adds the waiting state of the whole window to the inherited overload, which takes the
    /// button.
    /// </summary>
    private void SetBusy(bool isBusy)
    {
        Control.SetWaiting(Object, isBusy);
        SetBusy(isBusy, _confirmButton);
    }
}
