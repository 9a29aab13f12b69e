/*
 * Shows a challenge that a friend has sent and carries the player's answer back. Events of
 * FriendsManager, hooked up in OnWake, open the panel and close it again, while both buttons go
 * through Answer, which sends the reply and then hides the panel. The shared state is _invitation:
 * it is set while a challenge waits for an answer and null once Hide has run.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows a friend's challenge, to accept or decline.</summary>
public sealed class UIBattleProposalPanel : UIWindowBase
{
    private RichText _message;
    private Invitation? _invitation;
    /// <summary>
    /// Tells the player's own refusal from a withdrawal by the challenger, since both end in
    /// OnOnBattleProposalDeclined.
    /// </summary>
    private bool _isRefusing;

    private static FriendsManager Friends => FriendsManager.Instance;

    public static UIObject Build()
    {
        var panel = new UIBattleProposalPanel();
        return ChallengeFace.Build(panel, out panel._message,
            accept: () => panel.AcceptBattleproposal().Forget(),
            decline: () => panel.DeclineBattleProposal().Forget()).Named(nameof(UIBattleProposalPanel));
    }

    public void ShowBattleNotification(Invitation invitation)
    {
        _invitation = invitation;
        _isRefusing = false;
        _message.Text = string.Format(LocalizationManager.GetLocalizedValue("PlayerWantsTofight"),
            RichText.Literal(invitation.SenderPlayerName));
        Open();
        // Answer turns the waiting state on and does not lift it, so a panel that is used again
        // has to be freed here.
        Control.SetWaiting(Object, false);
        AudioManager.Instance.PlayOneShot("MatchFound");
    }

    /// <summary>Declines this friend's challenge, if there is one.</summary>
    public Task DeclineFrom(Friend friend) =>
        _invitation?.SenderPlayerId == friend.PlayerId ? DeclineBattleProposal() : Task.CompletedTask;

    public Task AcceptBattleproposal() => Answer(Friends.AcceptChallengeInvitation);

    /// <summary>
    /// The manager announces the player's own refusal too, and <see cref="OnOnBattleProposalDeclined"/> reports the presence.
    /// </summary>
    public Task DeclineBattleProposal()
    {
        // Set before sending, because the refusal may be announced while Answer is still waiting.
        _isRefusing = true;
        return Answer(Friends.DeclineChallengeInvitation);
    }

    public void OnOnBattleProposalDeclined()
    {
        // A challenger is told by the popup in which they wait.
        if (_invitation != null)
        {
            // A challenger who goes offline leaves the flag false, so the toast says "withdrawn";
            // after a click on decline it says "refused". The name is read here because Hide
            // clears the invitation.
            var key = _isRefusing ? "UIBattleProposalPanel_refused" : "UIBattleProposalPanel_withdrawn";
            UISystem.ShowToast(string.Format(LocalizationManager.GetLocalizedValue(key), RichText.Literal(_invitation.SenderPlayerName)));
        }
        Hide();
        Friends.NotifyInMenu().WasAnswered().Forget();
    }

    public void OnFriendStateChanged(string friendId, PlayerPresenceState state)
    {
        // With no challenge shown the sender is null and matches no friend, so other friends going
        // offline change nothing.
        if (state == PlayerPresenceState.Offline && friendId == _invitation?.SenderPlayerId)
            OnOnBattleProposalDeclined();
    }

    public void OnInMenuNotified() => Hide();

    protected override void OnWake()
    {
        Listen(Friends.OnBattleProposalReceivedEvent, ShowBattleNotification);
        Listen(Friends.OnBattleProposalDeclinedEvent, OnOnBattleProposalDeclined);
        Listen(Friends.OnFriendStateChangedEvent, OnFriendStateChanged);
        Listen(Friends.OnInMenuNotifiedEvent, OnInMenuNotified);
    }

    /// <summary>
    /// Sends one reply for the challenge shown at the time of the call, and does nothing without
    /// one. A lost connection becomes a toast in WasAnswered, and the panel is hidden all the same.
    /// If the declined event has already hidden it, _invitation is null, and the comparison at the
    /// end fails.
    /// </summary>
    private async Task Answer(Func<Invitation, Task> send)
    {
        if (_invitation is not { } invitation)
            return;
        Control.SetWaiting(Object, true);
        try
        {
            await send(invitation).WasAnswered();
        }
        finally
        {
            // Another challenge may have taken its place meanwhile.
            if (_invitation == invitation)
                Hide();
        }
    }

    private void Hide()
    {
        _invitation = null;
        CloseIfOpen();
    }
}
