/*
 * Checks the friend list, the invitations and the presence that a player object keeps in memory,
 * without a socket. The On methods feed in what the other side did, the remaining calls are the
 * player's own actions, and the counters, lists and events show the result. Most tests share the
 * _player field, but xUnit builds a new instance of the class for each test case, so nothing
 * carries over between them. NullPlayer is checked separately, as it keeps no state.
 */
namespace MonsterFive.Game.Tests;

public sealed class SocialPlayerTests
{
    /// <summary>
    /// The limit of two lets a single received request and a single sent one fill the list.
    /// </summary>
    private readonly SocialServer.Common.Player _player = new("me", maxFriends: 2);

    [Fact]
    public void TheListTakesNeitherThePlayerNorAnybodyTwiceNorTooMany()
    {
        _player.OnFriendshipRequestReceived(new() { PlayerId = "a" });
        string[] asked = ["me", "a", "b", "c"];
        // The request from "a" takes the first place and "b" the second, so "c" finds the list
        // full. ToArray makes each call run exactly once, before the list is examined.
        Assert.Equal([false, false, true, false], asked.Select(id => _player.AddPendingOutFriend(new() { PlayerId = id })).ToArray());
        Assert.Equal(
            [Friend.ConfirmationStatus.PendingIn, Friend.ConfirmationStatus.PendingOut],
            _player.GetFriends().Select(friend => friend.CurrentConfirmationStatus));
    }

    [Fact]
    public void OnlyARequestOfTheOtherSideCanBeAccepted()
    {
        _player.OnFriendshipRequestReceived(new() { PlayerId = "in", PresenceState = PlayerPresenceState.Online });
        _player.AddPendingOutFriend(new() { PlayerId = "out" });
        // Only the received request counts as pending; the one sent to "out" is in the list but in
        // neither counter.
        Assert.Equal((1, 0), (_player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));
        Assert.Throws<AcceptFriendException>(() => _player.AcceptFriend("out"));
        Assert.Throws<AcceptFriendException>(() => _player.AcceptFriend("nobody"));

        // Accepting moves the friend from one counter to the other. It counts as connected at once
        // because its presence is Online.
        _player.AcceptFriend("in");
        Assert.Equal((0, 1), (_player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));
    }

    [Fact]
    public void AnAdoptedListIsCountedButNotChecked()
    {
        // Three entries exceed the limit of two, and they include a duplicate and the player
        // itself, yet all are kept. Only the first counts as connected: the second is still
        // pending and the third has no presence set.
        _player.SetFriends(
        [
            new() { PlayerId = "twice", PresenceState = PlayerPresenceState.InGame },
            new() { PlayerId = "twice", CurrentConfirmationStatus = Friend.ConfirmationStatus.PendingIn },
            new() { PlayerId = "me" },
        ]);
        Assert.Equal((3, 1, 1), (_player.GetFriendCount(), _player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));

        // Removal takes out every entry with this id, so both counters return to zero.
        _player.RemoveFriend("twice");
        Assert.Equal((1, 0, 0), (_player.GetFriendCount(), _player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));
    }

    [Theory]
    [InlineData(Invitation.InvitationStates.Accepted, "InGame Accepted")]
    [InlineData(Invitation.InvitationStates.Declined, "InGame Declined Online")]
    [InlineData(Invitation.InvitationStates.Cancelled, "InGame Cancelled Online")]
    public void ListenersHearOfAnInvitationsEndAndOfEachNewPresence(Invitation.InvitationStates end, string expected)
    {
        var heard = new List<string>();
        var invitation = new Invitation { Id = "7" };
        invitation.StateChangedEvent += state => heard.Add(state.ToString());
        _player.PresenceStateChangedEvent += (_, presence) => heard.Add(presence.ToString());
        // This invitation has the same id as the one sent next, which replaces it. Presence is
        // already InGame by then, so the second call raises no further presence event.
        _player.OnInvitationReceived(new() { Id = "7" });
        _player.OnInvitationSent(invitation);
        Assert.Same(invitation, Assert.Single(_player.GetAllInvitations()));

        Action<string> finish = end switch
        {
            Invitation.InvitationStates.Accepted => _player.OnInvitationAccepted,
            Invitation.InvitationStates.Declined => _player.OnInvitationDeclined,
            _ => _player.OnInvitationCancelled,
        };
        finish("7");

        // The invitation's new state is heard before the presence. An accepted invitation leaves
        // the player InGame, so no Online follows.
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.Empty(_player.GetAllInvitations());
    }

    [Fact]
    public void BeforeTheFirstConnectionNothingIsKeptAndNoListIsMadeUp()
    {
        // The setters accept these values but drop them, so the getters below still give the fixed
        // ones.
        var player = new NullPlayer { DisplayName = "Ada", MaxFriends = 9, PendingFriendRequestsCount = 2, ConnectedFriendsCount = 3 };
        Assert.True(player is
        {
            PlayerId: "NullPlayer", DisplayName: "NullPlayer", CurrentPresenceState: PlayerPresenceState.Offline,
            MaxFriends: 0, PendingFriendRequestsCount: 0, ConnectedFriendsCount: 0,
        });
        // Members that would need a real list or invitation throw instead of returning an empty
        // result, which could pass for a true answer.
        Action[] uses =
        [
            () => player.GetFriends(),
            () => player.GetFriendCount(),
            () => player.IsFriend("a"),
            () => player.OnFriendPresenceChanged("a", PlayerPresenceState.Online),
            () => _ = player.Invitations,
            () => player.GetAllInvitations(),
            () => player.GetInvitation("7"),
            () => player.RemoveInvitation(new()),
            () => player.DeclineAllCurrentBattleInvitations("a"),
        ];
        Assert.All(uses, use => Assert.Throws<NotImplementedException>(use));
    }

    [Fact]
    public void AnInvitationEndsOnce()
    {
        var invitation = new Invitation("other", "me", Invitation.Type.ChallengeRequest);
        _player.OnInvitationReceived(invitation);
        Assert.Equal(PlayerPresenceState.InGame, _player.CurrentPresenceState);

        // Ending the invitation sets its state, frees the player and removes it from the list. The
        // second attempt therefore fails on the lookup and cannot overwrite Cancelled.
        _player.OnInvitationCancelled(invitation.Id);
        Assert.Equal((Invitation.InvitationStates.Cancelled, PlayerPresenceState.Online), (invitation.State, _player.CurrentPresenceState));
        Assert.Throws<InvitationNotFoundException>(() => _player.OnInvitationAccepted(invitation.Id));
    }
}
