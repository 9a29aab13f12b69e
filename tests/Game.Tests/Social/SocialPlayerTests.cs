namespace MonsterFive.Game.Tests;

public sealed class SocialPlayerTests
{
    private readonly SocialServer.Common.Player _player = new("me", maxFriends: 2);

    [Fact]
    public void TheListTakesNeitherThePlayerNorAnybodyTwiceNorTooMany()
    {
        _player.OnFriendshipRequestReceived(new() { PlayerId = "a" });
        string[] asked = ["me", "a", "b", "c"];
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
        Assert.Equal((1, 0), (_player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));
        Assert.Throws<AcceptFriendException>(() => _player.AcceptFriend("out"));
        Assert.Throws<AcceptFriendException>(() => _player.AcceptFriend("nobody"));

        _player.AcceptFriend("in");
        Assert.Equal((0, 1), (_player.PendingFriendRequestsCount, _player.ConnectedFriendsCount));
    }

    [Fact]
    public void AnInvitationEndsOnce()
    {
        var invitation = new Invitation("other", "me", Invitation.Type.ChallengeRequest);
        _player.OnInvitationReceived(invitation);
        Assert.Equal(PlayerPresenceState.InGame, _player.CurrentPresenceState);

        _player.OnInvitationCancelled(invitation.Id);
        Assert.Equal((Invitation.InvitationStates.Cancelled, PlayerPresenceState.Online), (invitation.State, _player.CurrentPresenceState));
        Assert.Throws<InvitationNotFoundException>(() => _player.OnInvitationAccepted(invitation.Id));
    }
}
