using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows a friend's challenge, to accept or decline. It must be activated once, so that it starts to listen.</summary>
public sealed class UIBattleProposalPanel : UIComponent
{
    private RichText _message;
    private Invitation? _invitation;

    private static FriendsManager Friends => FriendsManager.Instance;

    private FXWindow Motion => Object.Get<FXWindow>()!;

    public static UIObject Build(out UIBattleProposalPanel result)
    {
        var panel = result = new UIBattleProposalPanel();
        var banner = ChallengeFace.Build(out panel._message, () => panel.AcceptBattleproposal().Forget(), () => panel.DeclineBattleProposal().Forget());
        return banner.With(panel).Named(nameof(UIBattleProposalPanel)).Inactive();
    }

    public void ShowBattleNotification(Invitation invitation)
    {
        _invitation = invitation;
        _message.Text = string.Format(LocalizationManager.GetLocalizedValue("PlayerWantsTofight"), RichText.Literal(invitation.SenderPlayerName));
        Motion.Activate();
        Control.SetInteractable(Object, true);
    }

    public Task AcceptBattleproposal() => Answer(Friends.AcceptChallengeInvitation);

    /// <summary>The manager announces the player's own refusal too, and <see cref="OnOnBattleProposalDeclined"/> reports the presence.</summary>
    public Task DeclineBattleProposal() => Answer(Friends.DeclineChallengeInvitation);

    public void OnOnBattleProposalDeclined()
    {
        // A challenger is told by the popup in which they wait.
        if (_invitation != null)
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("friend_declined_battle"));
        Hide();
        Friends.NotifyInMenu().WasAnswered().Forget();
    }

    public void OnFriendStateChanged(string friendId, PlayerPresenceState state)
    {
        if (state == PlayerPresenceState.Offline && friendId == _invitation?.SenderPlayerId)
            OnOnBattleProposalDeclined();
    }

    public void OnInMenuNotified() => Hide();

    protected override void OnWake()
    {
        Friends.OnBattleProposalReceivedEvent.Add(ShowBattleNotification);
        Friends.OnBattleProposalDeclinedEvent.Add(OnOnBattleProposalDeclined);
        Friends.OnFriendStateChangedEvent.Add(OnFriendStateChanged);
        Friends.OnInMenuNotifiedEvent.Add(OnInMenuNotified);
        Object.Active = false;
    }

    protected override void OnDestroy()
    {
        if (FriendsManager.IsDestroyed)
            return;

        Friends.OnBattleProposalReceivedEvent.Remove(ShowBattleNotification);
        Friends.OnBattleProposalDeclinedEvent.Remove(OnOnBattleProposalDeclined);
        Friends.OnFriendStateChangedEvent.Remove(OnFriendStateChanged);
        Friends.OnInMenuNotifiedEvent.Remove(OnInMenuNotified);
    }

    private async Task Answer(Func<Invitation, Task> send)
    {
        if (_invitation is not { } invitation)
            return;

        Control.SetInteractable(Object, false);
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
        Motion.Deactivate();
    }
}
