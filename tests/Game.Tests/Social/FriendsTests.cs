/*
 * Calls FriendsManager directly instead of tapping through the friend screen, and checks its
 * return values, cooldown and events. Its calls are asynchronous, so RunUntilResult or RunUntil
 * must run the game's frames until they finish. Handlers are attached after the last start, and
 * before the action that should raise them.
 */
namespace MonsterFive.Game.Tests;

public sealed class FriendsTests : ClientTest
{
    private static FriendsManager Friends => FriendsManager.Instance;

    private static IPlayer Model => SocialClientManager.Instance.RequireClient().player;

    [Fact]
    public void ABotAcceptsAndIsTheOpponent()
    {
        Launch();
        var bot = FindMostFamousBot();
        var opponents = new HashSet<string>();
        // The state event may come without a response or without enemies, which adds nothing, and
        // the set absorbs repeats of one opponent.
        MatchMakerManager.Instance.OnMatchmakeStateChangeEvent.Add((_, response) =>
            opponents.UnionWith(response?.EnemiesPlayerData?.Select(enemy => enemy.PlayerId) ?? []));
        Befriend(bot);
        Assert.NotNull(RunUntilResult(Friends.SendBattleRequest(bot)));
        RunUntilBattle();
        Assert.Equal([bot], opponents);
    }

    [Fact]
    public void ARefusedChallengeYieldsNoInvitationButStartsTheCooldown()
    {
        Launch();
        var sending = Friends.SendBattleRequest("nobody");
        // The timer stands at 2 as soon as the request is sent, before the server has refused it,
        // and then runs down to 0 regardless.
        Assert.Equal(2, Friends.battleRequestCooldownTimer);
        Assert.Null(RunUntilResult(sending));
        RunUntil(() => Friends.battleRequestCooldownTimer == 0);
    }

    [Fact]
    public void AWithdrawnChallengeIsAnnouncedOnceAlsoAfterARestart()
    {
        Launch();
        Restart();
        var events = new List<string>();
        // Attached after the restart, to the instance then in use.
        Friends.OnBattleProposalReceivedEvent.Add(_ => events.Add("received"));
        Friends.OnBattleProposalDeclinedEvent.Add(() => events.Add("declined"));
        Friends.OnBattleProposalCancelledEvent.Add(() => events.Add("cancelled"));
        using var friend = new SocialPlayer(Servers);
        friend.Ask(PlayerRequestTypes.AddFriend, User.PlayerId);
        RunUntil(() => Friends.GetPendingFriendsCount() == 1);
        var accepting = Friends.AcceptFriendshipRequest(friend.Id);
        RunUntil(() => accepting.IsCompleted);

        var challenge = (ChallengeResponse)friend.Ask(PlayerRequestTypes.Challenge, User.PlayerId);
        friend.Ask(PlayerRequestTypes.CancelChallenge, challenge.invitation.Id);
        Assert.False(RunUntilResult(Friends.AcceptChallengeInvitation(challenge.invitation)));
        // Accepting the withdrawn invitation returns false and raises the declined event, not the
        // cancelled one. A repeated entry would mean that the restart had left a second
        // subscription behind.
        Assert.Equal(["received", "declined"], events);
        Assert.False(MatchMakerManager.Instance.IsMatchmaking);
    }

    private void Befriend(string other)
    {
        Assert.Equal(AddFriendResponse.ErrorCodes.Ok, RunUntilResult(Friends.RequestAddfriend(other, "?")));
        // An Ok answer only means the request was accepted for delivery; the friendship counts
        // once the model shows it as confirmed.
        RunUntil(() => Model.GetFriend(other)!.CurrentConfirmationStatus == Friend.ConfirmationStatus.Confirmed);
    }

    /// <summary>No open search of a new player would bring this one.</summary>
    private string FindMostFamousBot()
    {
        string? id = null;
        Servers.Change(transaction => id = transaction.Value<string>($"SELECT id FROM players WHERE is_bot ORDER BY rowid DESC"));
        return id!;
    }
}
