/*
 * Shows a banner when another player's challenge arrives and passes the answer to FriendsManager.
 * Build creates the component and its banner together. While enabled, the component listens for
 * proposals; each one replaces the stored invitation and opens the panel, and a button hands that
 * invitation over.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A simpler challenge banner with a fixed text. Its buttons answer the latest challenge only.</summary>
public sealed class UISocialNotification : UIComponent
{
    private readonly UIWindowBase _battleInvitePanel = new();
    private RichText _message;
    private Invitation _invitation;

    public static UIObject Build(out UISocialNotification result)
    {
        var panel = result = new UISocialNotification();
        // Both lambdas read _invitation when pressed, not when built, so it may still be unset
        // here.
        var banner = ChallengeFace.Build(
            panel._battleInvitePanel,
            out panel._message,
            accept: () => panel.Accept(panel._invitation).Forget(),
            decline: () => panel.Decline(panel._invitation).Forget());
        return new(nameof(UISocialNotification), Place.Fill) { Components = [panel], Children = [banner] };
    }

    public void ShowBattleNotification(Invitation invitation)
    {
        _invitation = invitation;
        _message.Text = $"¡{RichText.Literal(invitation.SenderPlayerName)} quiere luchar!";
        _battleInvitePanel.Open();
    }

    public Task Accept(Invitation invitation) => HideAfter(FriendsManager.Instance.AcceptChallengeInvitation(invitation));

    public Task Decline(Invitation invitation) => HideAfter(FriendsManager.Instance.DeclineChallengeInvitation(invitation));

    protected override void OnEnable() => FriendsManager.Instance.OnBattleProposalReceivedEvent.Add(ShowBattleNotification);

    protected override void OnDisable()
    {
        // The manager can be destroyed first; Instance is then left alone.
        if (!FriendsManager.IsDestroyed)
            FriendsManager.Instance.OnBattleProposalReceivedEvent.Remove(ShowBattleNotification);
    }

    private async Task HideAfter(Task request)
    {
        // The panel stays open during the request and may be closed meanwhile, hence CloseIfOpen.
        await request.WasAnswered();
        _battleInvitePanel.CloseIfOpen();
    }
}
