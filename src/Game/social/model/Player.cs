/*
 * Keeps one friend list and one table of open invitations for a single player. Methods that change
 * friends recount the derived totals from the list instead of adjusting them step by step. Opening
 * an invitation sets the presence to InGame; declining or cancelling it sets Online. Each presence
 * change passes through SetPresenceState, which raises the event only when the value differs.
 */
using MonsterFive;
using static MonsterFive.Friend;
using static MonsterFive.Invitation;

namespace SocialServer.Common;

/// <inheritdoc cref="IPlayer"/>
public class Player(string playerId, int maxFriends) : IPlayer
{
    /// <summary>
    /// Open invitations by id; closing one removes it.
    /// </summary>
    private readonly Dictionary<string, Invitation> _invitations = [];
    private List<Friend> _friends = [];

    public event Action<IPlayer, PlayerPresenceState>? PresenceStateChangedEvent;

    public string PlayerId { get; } = playerId;

    public string? DisplayName { get; set; }

    public PlayerPresenceState CurrentPresenceState { get; private set; }

    public int MaxFriends { get; set; } = maxFriends;

    public short PendingFriendRequestsCount { get; set; }

    public short ConnectedFriendsCount { get; set; }

    public void SetPresenceState(PlayerPresenceState state)
    {
        // Repeating the current state stays silent, so opening a second invitation while InGame
        // raises no second event.
        if (state == CurrentPresenceState)
            return;
        CurrentPresenceState = state;
        PresenceStateChangedEvent?.Invoke(this, state);
    }

    public void OnFriendPresenceStateChanged(string playerId, PlayerPresenceState state)
    {
        // An id that is not in the list changes nothing; the recount then gives the same total.
        GetFriend(playerId)?.PresenceState = state;
        RecountConnected();
    }

    public Friend? GetFriend(string friendId) => _friends.Find(friend => friend.PlayerId == friendId);

    public List<Friend> GetFriends() => _friends;

    public int GetFriendCount() => _friends.Count;

    public void SetFriends(List<Friend> friends)
    {
        // The caller's list is kept, not copied, so changes the caller makes to it later bypass
        // the recount until something else triggers one.
        _friends = friends;
        Recount();
    }

    public bool AddPendingOutFriend(Friend friend) => TryAdd(friend, ConfirmationStatus.PendingOut);

    public void OnFriendshipRequestReceived(Friend friend) => TryAdd(friend, ConfirmationStatus.PendingIn);

    public void OnFriendshipRequestAccepted(Friend friend)
    {
        // An acceptance from someone no longer in the list is ignored, not added.
        if (GetFriend(friend.PlayerId) is not { } entry)
            return;
        // Copied into the existing entry, so code that already holds it sees the change.
        entry.PresenceState = friend.PresenceState;
        entry.DisplayName = friend.DisplayName;
        entry.CurrentConfirmationStatus = ConfirmationStatus.Confirmed;
        Recount();
    }

    public Friend AcceptFriend(string otherPlayerId)
    {
        var friend = GetFriend(otherPlayerId) ?? throw new AcceptFriendException("Friend doesn't exist");
        // Only a request from the other side can be accepted: PendingOut waits for the other
        // player, and Confirmed is already done.
        if (friend.CurrentConfirmationStatus != ConfirmationStatus.PendingIn)
            throw new AcceptFriendException($"Invalid friend confirmation status: {friend.CurrentConfirmationStatus}");
        friend.CurrentConfirmationStatus = ConfirmationStatus.Confirmed;
        // The entry no longer counts as pending: with two incoming requests, accepting one leaves
        // a count of 1.
        Recount();
        return friend;
    }

    public void RemoveFriend(string friendId)
    {
        // Removes entries of any status, so this also serves to drop a pending request. An unknown
        // id is no error.
        _friends.RemoveAll(friend => friend.PlayerId == friendId);
        Recount();
    }

    /// <summary>
    /// A new list, so a caller may close invitations while walking through it. The invitations
    /// themselves are shared.
    /// </summary>
    public List<Invitation> GetAllInvitations() => [.. _invitations.Values];

    public Invitation GetInvitation(string invitationId) =>
        _invitations.GetValueOrDefault(invitationId) ?? throw new InvitationNotFoundException();

    public void OnInvitationSent(Invitation invitation) => OpenInvitation(invitation);

    public void OnInvitationReceived(Invitation invitation) => OpenInvitation(invitation);

    /// <summary>
    /// Leaves the presence as it is, unlike declining and cancelling: the state set on opening goes
    /// on.
    /// </summary>
    public void OnInvitationAccepted(string invitationId) => CloseInvitation(invitationId, InvitationStates.Accepted);

    public void OnInvitationDeclined(string invitationId)
    {
        // Throws for an unknown id before the presence is touched.
        CloseInvitation(invitationId, InvitationStates.Declined);
        SetPresenceState(PlayerPresenceState.Online);
    }

    public void OnInvitationCancelled(string invitationId)
    {
        CloseInvitation(invitationId, InvitationStates.Cancelled);
        SetPresenceState(PlayerPresenceState.Online);
    }

    private void OpenInvitation(Invitation invitation)
    {
        // The indexer replaces an invitation with the same id, where Add would throw.
        _invitations[invitation.Id] = invitation;
        SetPresenceState(PlayerPresenceState.InGame);
    }

    private void CloseInvitation(string invitationId, InvitationStates state)
    {
        // The lookup comes first, so an unknown id throws before anything changes. Handlers of the
        // state event run while the invitation is still in the table and can look it up.
        GetInvitation(invitationId).SetState(state);
        _invitations.Remove(invitationId);
    }

    private bool TryAdd(Friend friend, ConfirmationStatus status)
    {
        // Pending entries take up room too: with a maximum of 2, one confirmed friend and one open
        // request fill the list. Contains compares by PlayerId, so another object for the same
        // player is a duplicate.
        if (_friends.Count >= MaxFriends || friend.PlayerId == PlayerId || _friends.Contains(friend))
            return false;
        // Set only after the checks, so a refused entry keeps its status.
        friend.CurrentConfirmationStatus = status;
        _friends.Add(friend);
        RecountPending();
        return true;
    }

    private void Recount()
    {
        RecountPending();
        RecountConnected();
    }

    /// <summary>
    /// Counts incoming requests only; those this player has sent are left out.
    /// </summary>
    private void RecountPending() =>
        PendingFriendRequestsCount = (short)_friends.Count(friend => friend.CurrentConfirmationStatus == ConfirmationStatus.PendingIn);

    private void RecountConnected() =>
        ConnectedFriendsCount = (short)_friends.Count(friend => friend.PresenceState != PlayerPresenceState.Offline);
}
