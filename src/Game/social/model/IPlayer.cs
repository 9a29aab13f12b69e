namespace MonsterFive;

/// <summary>
/// The client's picture of the signed-in player as the social server sees it. Main thread only. Every connection starts
/// with a new one, so fetch it from <see cref="SocialClient.player"/> each time.
/// </summary>
public interface IPlayer
{
    event Action<IPlayer, PlayerPresenceState>? PresenceStateChangedEvent;

    string PlayerId { get; }

    string? DisplayName { get; set; }

    PlayerPresenceState CurrentPresenceState { get; }

    int MaxFriends { get; set; }

    /// <summary>Friendship requests that wait for this player's answer.</summary>
    short PendingFriendRequestsCount { get; set; }

    /// <summary>Entries of the friend list that are not off line, whatever their status.</summary>
    short ConnectedFriendsCount { get; set; }

    void SetPresenceState(PlayerPresenceState state);

    void OnFriendPresenceStateChanged(string playerId, PlayerPresenceState state);

    Friend? GetFriend(string friendId);

    /// <summary>The model's own list: later changes show through it.</summary>
    List<Friend> GetFriends();

    int GetFriendCount();

    /// <summary>Adopts the list as it is.</summary>
    void SetFriends(List<Friend> friends);

    /// <summary>False when the list is full or has the player already, and for the player's own id.</summary>
    bool AddPendingOutFriend(Friend friend);

    void OnFriendshipRequestReceived(Friend friend);

    void OnFriendshipRequestAccepted(Friend friend);

    /// <summary>Throws an <see cref="AcceptFriendException"/> unless that player waits for an answer.</summary>
    Friend AcceptFriend(string otherPlayerId);

    void RemoveFriend(string friendId);

    List<Invitation> GetAllInvitations();

    /// <summary>
    /// Throws an <see cref="InvitationNotFoundException"/> for an unknown id, as do the three operations that end an invitation.
    /// </summary>
    Invitation GetInvitation(string invitationId);

    void OnInvitationSent(Invitation invitation);

    void OnInvitationReceived(Invitation invitation);

    void OnInvitationAccepted(string invitationId);

    void OnInvitationDeclined(string invitationId);

    void OnInvitationCancelled(string invitationId);
}
