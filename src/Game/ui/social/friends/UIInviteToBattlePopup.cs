/*
 * Sends a challenge to a friend and stays open until it is answered, withdrawn or has failed.
 * Initialize opens the popup, sends the request and keeps the invitation it returns, which
 * CancelInvitation needs in order to withdraw it. The answer comes as an event: a refusal shows a
 * toast and closes the popup, and the start of the friendly match closes it silently. OnOpened
 * adds these listeners, and StopListening removes them.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Sends a challenge and waits for the friend's answer. Cancelling is the player's only way to close it.</summary>
public sealed class UIInviteToBattlePopup : UIWindowBase
{
    private RichText _playerName;
    private Button _cancelButton;
    /// <summary>
    /// Null until the challenge has been sent; after closing, the old one remains until the next
    /// Initialize.
    /// </summary>
    private Invitation? _invitation;

    public static UIObject Build(out UIInviteToBattlePopup popup)
    {
        popup = new UIInviteToBattlePopup();
        return Widgets.Popup(popup, Caption.None, 760, 600,
        [
            Widgets.Icon("battle", Place.Top(0, 32, 160, 160)),
            Widgets.Heading(Caption.None, Place.Top(0, 200, 660, 76), out popup._playerName, 60, align: Alignment.Middle),
            Widgets.Text("connecting_friend_mm_state", Place.Top(0, 282, 660, 48), 32, Theme.Dim, Alignment.Middle),
            Widgets.Spinner(Place.Top(0, 346, 84, 84), Theme.Calm),
            Widgets.Button("UIMatchmakingScreen_cancel", Place.Top(0, 458, 320, 96), out popup._cancelButton, ButtonStyle.Danger,
                click: popup.CancelInvitation).Named("Withdraw"),
        ], hasCross: false);
    }

    public async Task Initialize(Friend friend)
    {
        Show(friend);
        // An invitation left from an earlier challenge would make the final check keep the popup
        // open after a failed request.
        _invitation = null;
        // Until the request returns there is no invitation that could be withdrawn.
        _cancelButton.IsWaiting = true;
        try
        {
            var request = FriendsManager.Instance.SendBattleRequest(friend.PlayerId);
            if (!await request.WasAnswered())
                return;
            // WasAnswered only reports whether the request went through. The task has finished by
            // now, so awaiting it again yields its result at once.
            _invitation = await request;
            if (_invitation == null)
                UISystem.ShowToast(LocalizationManager.GetLocalizedValue("battle_req_send_error"));
        }
        finally
        {
            // Runs after the early return and after an exception as well. Without an invitation no
            // answer can come, so the popup closes; otherwise it stays and the button becomes
            // usable.
            _cancelButton.IsWaiting = false;
            if (_invitation == null)
                CloseIfOpen();
        }
    }

    public void Show(Friend friend)
    {
        _playerName.Text = RichText.Literal(friend.DisplayName);
        // OnOpened adds listeners, so a popup that is already open must not be opened again.
        if (!IsOpen)
            Open();
    }

    public void CancelInvitation()
    {
        // The withdrawal is not awaited: the popup closes at once, and a lost connection is still
        // reported by a toast.
        if (_invitation != null)
            FriendsManager.Instance.CancelBattleRequest(_invitation).WasAnswered().Forget();
        CloseIfOpen();
    }

    public void OnBattleProposalDeclined()
    {
        UISystem.ShowToast(LocalizationManager.GetLocalizedValue("friend_declined_battle"));
        CloseIfOpen();
    }

    protected override void OnOpened()
    {
        MayClose = false;
        FriendsManager.Instance.OnBattleProposalDeclinedEvent.Add(OnBattleProposalDeclined);
        MatchMakerManager.Instance.OnFriendlyMatchmakeStarted.Add(OnChallengeAccepted);
    }

    protected override void OnClosed() => StopListening();

    protected override void OnDestroy()
    {
        // The popup may be destroyed while it is open, so the listeners are removed here too.
        StopListening();
        base.OnDestroy();
    }

    private void StopListening()
    {
        // Either manager may be destroyed before this popup, so each is checked on its own before
        // its Instance is used.
        if (!FriendsManager.IsDestroyed)
            FriendsManager.Instance.OnBattleProposalDeclinedEvent.Remove(OnBattleProposalDeclined);
        if (!MatchMakerManager.IsDestroyed)
            MatchMakerManager.Instance.OnFriendlyMatchmakeStarted.Remove(OnChallengeAccepted);
    }

    /// <summary>Otherwise it would still be waiting after a search that fails or is cancelled.</summary>
    private void OnChallengeAccepted() => CloseIfOpen();
}
