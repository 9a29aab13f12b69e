using static MonsterFive.Invitation;

namespace MonsterFive.LocalServers;

/// <summary>The open challenges between friends. A player takes part in one at a time; its end is told to the other side only.</summary>
internal sealed class Challenges(Store store, OnlinePlayers online, Friendships friendships, Action<Action> scheduleBotAnswer)
{
    private readonly List<Invitation> _open = [];

    /// <summary>By player: the last accepted challenge.</summary>
    private readonly Dictionary<string, AcceptedChallenge> _accepted = [];

    public bool Open(string player, string other, ChallengeResponse response)
    {
        var isAvailable = friendships.Find(player, other) is
        {
            CurrentConfirmationStatus: Friend.ConfirmationStatus.Confirmed,
            PresenceState: PlayerPresenceState.Online,
        };
        // The player may have had an older challenge accepted, and not know it yet.
        var isInMenu = online.GetPresence(player) == PlayerPresenceState.Online;
        if (!isAvailable || !isInMenu || FindOpen(player) != null || FindOpen(other) != null)
            return false;
        var invitation = new Invitation(player, other, Invitation.Type.ChallengeRequest)
        {
            SenderPlayerName = store.Run(transaction => new PlayerRecord(transaction, player).Name),
        };
        _open.Add(invitation);
        response.invitation = invitation;
        Notify(other, invitation);
        if (friendships.IsBot(other))
            scheduleBotAnswer(() => Accept(other, invitation.Id));
        return true;
    }

    public bool Accept(string player, string invitationId)
    {
        if (FindOpen(player) is not { } invitation || invitation.Id != invitationId || invitation.ReceiverPlayerId != player)
            return false;
        End(invitation, InvitationStates.Accepted, tell: invitation.SenderPlayerId);
        EndAccepted(invitation.SenderPlayerId);
        EndAccepted(player);
        _accepted[player] = _accepted[invitation.SenderPlayerId] = new(invitation.SenderPlayerId, player, friendships.IsBot(player));
        // Games do not report a friendly battle themselves.
        friendships.SetPresence(invitation.SenderPlayerId, PlayerPresenceState.InGame);
        friendships.SetPresence(player, PlayerPresenceState.InGame);
        return true;
    }

    public bool Decline(string player, string invitationId) =>
        FindOpen(player) is { } invitation && invitation.Id == invitationId && invitation.ReceiverPlayerId == player && Leave(player);

    public bool Cancel(string player, string invitationId) =>
        FindOpen(player) is { } invitation && invitation.Id == invitationId && invitation.SenderPlayerId == player && Leave(player);

    /// <summary>Takes the player out of its open challenge: as a sender it cancels, as a receiver it declines. False without one.</summary>
    /// <param name="onlyWith">Leaves a challenge with anybody else open.</param>
    public bool Leave(string player, string? onlyWith = null)
    {
        if (FindOpen(player) is not { } invitation)
            return false;
        var isSender = invitation.SenderPlayerId == player;
        var other = isSender ? invitation.ReceiverPlayerId : invitation.SenderPlayerId;
        if (onlyWith != null && onlyWith != other)
            return false;
        End(invitation, isSender ? InvitationStates.Cancelled : InvitationStates.Declined, tell: other);
        return true;
    }

    /// <summary>The player's last accepted challenge, which may be over.</summary>
    public AcceptedChallenge? FindAccepted(string player) => _accepted.GetValueOrDefault(player);

    /// <summary>The player does something else than to search for the friend.</summary>
    public void EndAccepted(string player) => FindAccepted(player)?.End();

    private Invitation? FindOpen(string player) =>
        _open.Find(invitation => invitation.SenderPlayerId == player || invitation.ReceiverPlayerId == player);

    private void End(Invitation invitation, InvitationStates state, string tell)
    {
        _open.Remove(invitation);
        invitation.State = state;
        Notify(tell, invitation);
    }

    private void Notify(string player, Invitation invitation) =>
        online.Find(player)?.Send(new InvitationUpdatedEvent { invitation = invitation });
}
