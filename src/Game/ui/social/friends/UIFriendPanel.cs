/*
 * Runs one row in either list of the friends page. Both kinds have the same two buttons with
 * different meanings: challenge and remove for a friend, accept and reject for a request. The
 * builders only wire the clicks, so Initialize must supply the friend and the popups before a
 * click can work. Later changes of presence arrive through UpdateStatus.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The row of a friend, or of a request to become one.</summary>
public sealed class UIFriendPanel : UIComponent
{
    private FriendFace _face;
    private UIInviteToBattlePopup _inviteToBattlePopup;
    private UIDeleteFriendPopup _deleteConfirmationPopup;
    private Friend _friend;

    public static UIObject Build(Place place)
    {
        var panel = new UIFriendPanel();
        var row = FriendFace.Build(place, out panel._face).With(panel);
        panel._face.Answer.Click.Add(panel.Battle);
        panel._face.Remove.Click.Add(panel.SummonDeleteConfirmationPopUp);
        return row;
    }

    public static UIObject BuildRequest(Place place)
    {
        var panel = new UIFriendPanel();
        var row = FriendFace.BuildRequest(place, out panel._face).With(panel);
        panel._face.Answer.Click.Add(() => panel.AcceptRequest().Forget());
        panel._face.Remove.Click.Add(() => panel.RejectRequest().Forget());
        return row;
    }

    /// <summary>
    /// Called again for a row that is reused when the lists are refilled, so whatever depends on
    /// the friend has to be set here. The popups are shared between the rows.
    /// </summary>
    public void Initialize(Friend friend, UIDeleteFriendPopup deletePopup, UIInviteToBattlePopup invitePopup)
    {
        _friend = friend;
        _deleteConfirmationPopup = deletePopup;
        _inviteToBattlePopup = invitePopup;
        _face.Name.Text = RichText.Literal(friend.DisplayName);
        // In a request row, Answer is the accept button. UpdateStatus would disable it whenever
        // the sender is offline or in a game, so incoming requests skip it.
        if (friend.CurrentConfirmationStatus != Friend.ConfirmationStatus.PendingIn)
            UpdateStatus(friend);
    }

    /// <summary>Friends who are online move to the top. A party state leaves the row as it was.</summary>
    public void UpdateStatus(Friend friend)
    {
        _face.Name.Text = RichText.Literal(friend.DisplayName);
        // An unanswered request outranks presence: even if the other player is online, the row
        // shows "pending", allows no battle and keeps its place.
        if (friend.CurrentConfirmationStatus == Friend.ConfirmationStatus.PendingOut)
        {
            ShowState("pending_state", Theme.Waiting, canBattle: false);
            return;
        }
        // The row updated last ends up first: if A and then B are found online, A moves to index
        // 0, then B does, and the order is B, A. Going offline does not move a row back down.
        switch (friend.PresenceState)
        {
            case PlayerPresenceState.InGame:
                Object.SiblingIndex = 0;
                ShowState("ingame_state", Theme.Waiting, canBattle: false);
                break;
            case PlayerPresenceState.Online:
                Object.SiblingIndex = 0;
                ShowState("online_state", Theme.GoodNews, canBattle: true);
                break;
            case PlayerPresenceState.Offline:
                ShowState("offline_state", Theme.BadNews, canBattle: false);
                break;
        }
    }

    public void Battle()
    {
        // Any value other than 0 means the cooldown still runs; the player gets a toast and the
        // invitation popup stays shut.
        if (FriendsManager.Instance.battleRequestCooldownTimer != 0)
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("battle_req_send_error"));
        else
            _inviteToBattlePopup.Initialize(_friend).Forget();
    }

    public void SummonDeleteConfirmationPopUp() => _deleteConfirmationPopup.Initialize(_friend);

    public Task AcceptRequest() => DisableDuring(FriendsManager.Instance.AcceptFriendshipRequest(_friend.PlayerId));

    public Task RejectRequest() => DisableDuring(FriendsManager.Instance.DeclineFriendshipRequest(_friend.PlayerId));

    /// <summary>
    /// The request has already been started by the caller; this only blocks the row until it ends,
    /// and frees it after a failure as well. The row leaves its list when UIFriendScreen fills the
    /// lists again, not here.
    /// </summary>
    private async Task DisableDuring(Task request)
    {
        Control.SetWaiting(Object, true);
        try
        {
            await request.WasAnswered();
        }
        finally
        {
            Control.SetWaiting(Object, false);
        }
    }

    /// <summary>
    /// A face may come without a State; its text and colour are then skipped, and only the button
    /// changes.
    /// </summary>
    private void ShowState(string key, Color color, bool canBattle)
    {
        _face.Answer.Interactable = canBattle;
        _face.State?.Text = LocalizationManager.GetLocalizedValue(key);
        _face.State?.Color = color;
    }
}
