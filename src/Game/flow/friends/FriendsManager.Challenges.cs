using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Challenges between friends. Once one is accepted, both sides search with the challenger's id as their party pass.</summary>
public partial class FriendsManager
{
    /// <summary>Seconds between two challenges.</summary>
    public float battleRequestCooldown = 2;

    /// <summary>Seconds until the next challenge may be sent. The screens enforce it.</summary>
    public float battleRequestCooldownTimer { get; private set; }

    public GameEvent<Invitation> OnBattleProposalReceivedEvent { get; } = new();

    /// <summary>A challenge ended without a battle: either side declined it, or the friend withdrew it.</summary>
    public GameEvent OnBattleProposalDeclinedEvent { get; } = new();

    /// <summary>The player has accepted a challenge, in vain if it was withdrawn meanwhile.</summary>
    public GameEvent OnBattleProposalAcceptedEvent { get; } = new();

    /// <summary>The player has withdrawn a challenge.</summary>
    public GameEvent OnBattleProposalCancelledEvent { get; } = new();

    /// <summary>Null when the server refuses the challenge.</summary>
    public async Task<Invitation?> SendBattleRequest(string friendId)
    {
        battleRequestCooldownTimer = battleRequestCooldown;
        if (await Client.SendChallengeRequestAsync(friendId) is ChallengeResponse response)
            return response.success ? response.invitation : null;
        Log.Error("SendBattleRequest returned something not castable to ChallengeResponse");
        return null;
    }

    public async Task<bool> AcceptChallengeInvitation(Invitation invitation)
    {
        OnBattleProposalAcceptedEvent.Raise();
        var response = await Client.AcceptChallengeAsync(invitation.Id);
        if (response.success)
            StartFriendlyMatchmaking(invitation);
        return response.success;
    }

    public async Task<bool> DeclineChallengeInvitation(Invitation invitation)
    {
        var response = await Client.DeclineChallengeAsync(invitation.Id);
        OnBattleProposalDeclinedEvent.Raise();
        return response.success;
    }

    public async Task<bool> CancelBattleRequest(Invitation invitation)
    {
        var response = await Client.CancelChallengeAsync(invitation.Id);
        OnBattleProposalCancelledEvent.Raise();
        return response.success;
    }

    protected override void OnStep() => battleRequestCooldownTimer = Math.Max(0, battleRequestCooldownTimer - Clock.FrameTime);

    private static bool IsChallenge(Invitation invitation) => invitation.InviteType == Invitation.Type.ChallengeRequest;

    private static void StartFriendlyMatchmaking(Invitation invitation) => MatchMakerManager.Instance.StartMatchmaking(
        GameManager.Instance.ClientSessionToken,
        GameMode.OneVSOne,
        partyPass: invitation.SenderPlayerId,
        partyMembersCount: 0,
        GameManager.Instance.UserData.ignoreBots);

    private void OnInvitationReceived(Invitation invitation)
    {
        if (IsChallenge(invitation))
            OnBattleProposalReceivedEvent.Raise(invitation);
    }

    private static void OnInvitationAccepted(Invitation invitation)
    {
        if (IsChallenge(invitation) && invitation.SenderPlayerId == GameManager.Instance.UserData.PlayerId)
            StartFriendlyMatchmaking(invitation);
    }

    private void OnInvitationEnded(Invitation invitation)
    {
        if (IsChallenge(invitation))
            OnBattleProposalDeclinedEvent.Raise();
    }
}
