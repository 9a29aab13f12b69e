/*
 * Fills the place of an IPlayer without holding any state. The simple properties answer with fixed
 * values and ignore what is assigned, so code that merely shows or sets them keeps running. The
 * presence event accepts handlers and forgets them. Operations on friends, invitations and
 * presence throw the exception built by Unavailable.
 */
namespace MonsterFive;

/// <summary>Stands in before the first connection. Using it is an error, so that nobody mistakes it for a player without friends.</summary>
public class NullPlayer : IPlayer
{
    /// <summary>
    /// Empty accessors satisfy the interface without storing a handler: nothing subscribed here is
    /// ever called, and removing is harmless.
    /// </summary>
    public event Action<IPlayer, PlayerPresenceState>? PresenceStateChangedEvent { add { } remove { } }

    public string PlayerId => nameof(NullPlayer);

    /// <summary>
    /// The setter discards the value, so a name assigned here does not carry over to the player
    /// that follows.
    /// </summary>
    public string? DisplayName { get => nameof(NullPlayer); set { } }

    public PlayerPresenceState CurrentPresenceState => PlayerPresenceState.Offline;

    /// <summary>
    /// With 0 the friend list has no room, matching the absence of a connection.
    /// </summary>
    public int MaxFriends { get => 0; set { } }

    public short PendingFriendRequestsCount { get => 0; set { } }

    public short ConnectedFriendsCount { get => 0; set { } }

    /// <summary>
    /// Not part of IPlayer, so reachable only through a reference typed as NullPlayer. Even reading
    /// it throws.
    /// </summary>
    public Dictionary<string, Invitation> Invitations => throw Unavailable();

    /// <summary>
    /// Throws even for Offline, the state already reported, where Player would return quietly.
    /// </summary>
    public void SetPresenceState(PlayerPresenceState state) => throw Unavailable();

    public void OnFriendPresenceStateChanged(string playerId, PlayerPresenceState state) => throw Unavailable();

    public Friend? GetFriend(string friendId) => throw Unavailable();

    public List<Friend> GetFriends() => throw Unavailable();

    /// <summary>
    /// Throws rather than returning 0, which would look like an empty friend list.
    /// </summary>
    public int GetFriendCount() => throw Unavailable();

    public void SetFriends(List<Friend> friends) => throw Unavailable();

    public bool AddPendingOutFriend(Friend friend) => throw Unavailable();

    public void OnFriendshipRequestReceived(Friend friend) => throw Unavailable();

    public void OnFriendshipRequestAccepted(Friend friend) => throw Unavailable();

    public Friend AcceptFriend(string otherPlayerId) => throw Unavailable();

    public void RemoveFriend(string friendId) => throw Unavailable();

    public List<Invitation> GetAllInvitations() => throw Unavailable();

    public Invitation GetInvitation(string invitationId) => throw Unavailable();

    public void OnInvitationSent(Invitation invitation) => throw Unavailable();

    public void OnInvitationReceived(Invitation invitation) => throw Unavailable();

    public void OnInvitationAccepted(string invitationId) => throw Unavailable();

    public void OnInvitationDeclined(string invitationId) => throw Unavailable();

    public void OnInvitationCancelled(string invitationId) => throw Unavailable();

    public bool IsFriend(string otherPlayerId) => throw Unavailable();

    public void OnFriendPresenceChanged(string playerId, PlayerPresenceState state) => throw Unavailable();

    public void RemoveInvitation(Invitation invitation) => throw Unavailable();

    public void DeclineAllCurrentBattleInvitations(string playerToBattle) => throw Unavailable();

    /// <summary>
    /// Builds the exception and leaves the throwing to the caller, so that "throw" can serve as the
    /// whole body of members with any return type.
    /// </summary>
    private static NotImplementedException Unavailable() => new("No social connection has been started yet.");
}
