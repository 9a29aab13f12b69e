/*
 * Applies the server's events to the player model and tells listeners. ReadMessage parses an event
 * on the network thread and queues HandleEvent for the main thread, so events are handled in the
 * order of arrival. HandleEvent chooses by the record's class and passes invitations to
 * HandleInvitation, which chooses by their state.
 */
namespace MonsterFive;

/// <summary>The server's events. Each updates the model first; listeners get the server's record, not the model's entry.</summary>
public partial class SocialClient
{
    /// <summary>Carries the friend's id, display name and new presence.</summary>
    public event Action<string, string, PlayerPresenceState>? FriendPresenceStateChangedEvent;

    public event Action<Friend>? FriendshipRequestReceivedEvent;

    public event Action<Friend>? FriendshipRequestAcceptedEvent;

    public event Action<Friend>? FriendRemovedEvent;

    public event Action<Invitation>? ChallengeRequestReceivedEvent;

    public event Action<Invitation>? ChallengeRequestAcceptedEvent;

    public event Action<Invitation>? ChallengeRequestDeclinedEvent;

    public event Action<Invitation>? ChallengeRequestCancelledEvent;

    private void HandleEvent(ServerEventBase serverEvent)
    {
        switch (serverEvent)
        {
            // The namespace is needed here: inside SocialClient the bare name means the C# event,
            // not the record class.
            case MonsterFive.FriendshipRequestReceivedEvent request:
                player.OnFriendshipRequestReceived(request.friend);
                FriendshipRequestReceivedEvent?.Invoke(request.friend);
                break;
            case MonsterFive.FriendshipRequestAcceptedEvent accepted:
                player.OnFriendshipRequestAccepted(accepted.Friend);
                // The server's totals replace the model's after the friend is updated and before
                // listeners run, so a listener that reads the counts finds them current.
                SetCounts(accepted.ConnectedFriendsCount, accepted.PendingFriendRequestsCount);
                FriendshipRequestAcceptedEvent?.Invoke(accepted.Friend);
                break;
            case MonsterFive.FriendRemovedEvent removed:
                player.RemoveFriend(removed.Friend.PlayerId);
                SetCounts(removed.ConnectedFriendsCount, removed.PendingFriendRequestsCount);
                FriendRemovedEvent?.Invoke(removed.Friend);
                break;
            case PresenceStateChangedEvent presence:
                player.OnFriendPresenceStateChanged(presence.PlayerId, presence.PresenceState);
                // A new name is announced in the same way.
                if (presence.DisplayName != "")
                    player.GetFriend(presence.PlayerId)?.DisplayName = presence.DisplayName;
                SetCounts(presence.ConnectedFriendsCount, presence.PendingFriendRequestsCount);
                // The name goes out as received, so it can be empty while the model keeps the name
                // it had.
                FriendPresenceStateChangedEvent?.Invoke(presence.PlayerId, presence.DisplayName, presence.PresenceState);
                break;
            case InvitationUpdatedEvent update:
                HandleInvitation(update.invitation);
                break;
            case DisconnectionEvent disconnection:
                // This waits in the same queue as the other events, so those that came before it
                // are still handled first.
                Disconnect(disconnection.reason);
                break;
        }
    }

    private void HandleInvitation(Invitation invitation)
    {
        // A state without a case here changes nothing in the model and raises no event.
        switch (invitation.State)
        {
            case Invitation.InvitationStates.Pending:
                // The model gets the whole invitation here, while the outcomes below pass it just
                // the Id. They rely on an invitation stored earlier, either by this call or from
                // the answer to the player's own challenge.
                player.OnInvitationReceived(invitation);
                ChallengeRequestReceivedEvent?.Invoke(invitation);
                break;
            case Invitation.InvitationStates.Accepted:
                player.OnInvitationAccepted(invitation.Id);
                ChallengeRequestAcceptedEvent?.Invoke(invitation);
                break;
            case Invitation.InvitationStates.Declined:
                player.OnInvitationDeclined(invitation.Id);
                ChallengeRequestDeclinedEvent?.Invoke(invitation);
                break;
            case Invitation.InvitationStates.Cancelled:
                player.OnInvitationCancelled(invitation.Id);
                ChallengeRequestCancelledEvent?.Invoke(invitation);
                break;
        }
    }

    /// <summary>
    /// Takes absolute totals, not differences: with 4 friends connected in the model and 3 in the
    /// record, the result is 3.
    /// </summary>
    private void SetCounts(short connectedFriends, short pendingRequests)
    {
        player.ConnectedFriendsCount = connectedFriends;
        player.PendingFriendRequestsCount = pendingRequests;
    }
}
