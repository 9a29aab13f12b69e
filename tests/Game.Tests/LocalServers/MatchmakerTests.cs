/*
 * Checks how searches become battles at the local matchmaker, with the game's own network client
 * on the battle port. A test usually gets a ticket from Search, follows it through Ask or
 * FindMatch until there is a match, and sends a JoinMessage with that ticket to the port named in
 * the match. StepUntil keeps the client going while a test waits. The tests of the class share one
 * set of servers through the fixture.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public sealed class MatchmakerTests(TestServers servers) : SearchTest(servers), IClassFixture<TestServers>
{
    [Fact]
    public void ASearchEndsWithABotAndItsBattle()
    {
        var ticket = Search(Account);
        // Comparing the whole text also proves that no address, room or error is sent while the
        // search is still going on.
        Assert.Equal("""{"Status":4,"ServerPort":0}""", Ask(ticket).ToString(Newtonsoft.Json.Formatting.None));
        var match = FindMatch(ticket);
        // The room of these fast servers waits only for seconds, so whatever can be asked later comes later.
        Join(match.ServerPort, Write(new JoinMessage { matchmakingTicket = ticket }.Serialize));
        StepUntil(() => (int)Ask(ticket)["Status"]! == 6);
        Assert.False(((JObject)Ask(ticket)).ContainsKey("ServerAddress"));
        // A battle is tied to both player and room: the right player with another room is refused,
        // and so is another player with the right room.
        Assert.True(IsFighting(Account, match.RoomUID!));
        Assert.False(IsFighting(Account, "another"));
        Assert.False(IsFighting(Servers.LogIn(), match.RoomUID!));

        Assert.True((bool)match.EnemiesPlayerData!.Single().IsBot);
        Assert.Equal((Servers.Ports.Battle, ticket, "1"), (match.ServerPort, match.Ticket, match.ArenaId));
        var noted = (string?)Account.GetRecord()["UserReadOnlyData"]!["ReconnectionData"]!["Value"];
        // The note for a reconnection joins arena, ticket, address and room with "@", in this
        // order.
        Assert.Equal($"1@{ticket}@127.0.0.1:{match.ServerPort}@{match.RoomUID}", noted);
        Assert.False((bool)Call("clientCancelMatchmake", new { Ticket = ticket })["Cancelled"]!);
    }

    [Fact]
    public void PlayersMeetEachOtherAndHearWhenTheOtherDoesNotCome()
    {
        var other = Servers.LogIn();
        // Both searches refuse bots, so the two players can only be matched with each other.
        var mine = Search(Account, ignoresBots: true);
        var theirs = Search(other, ignoresBots: true);
        Ask(theirs);
        var match = FindMatch(mine);
        var theirMatch = FindMatch(theirs);

        // Starting from UNKNOWN makes the test fail if the connection closes without a message
        // that gives the reason.
        var reason = RoomDisconnectMessage.Reason.UNKNOWN;
        Join(match.ServerPort, Write(new JoinMessage { matchmakingTicket = mine }.Serialize));
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, message => reason = RoomDisconnectMessage.Deserialize(message).reason);
        StepUntil(() => !NetClient.IsConnected);
        Assert.Equal(RoomDisconnectMessage.Reason.NOT_ALL_JOINED, reason);
        Assert.Equal(other.Id, match.EnemiesPlayerData!.Single().PlayerId);
        // Both matches name the same room, and each names the other player as the enemy.
        Assert.Equal((match.RoomUID, Account.Id), (theirMatch.RoomUID, theirMatch.EnemiesPlayerData!.Single().PlayerId));
        Assert.False(IsFighting(other, match.RoomUID!));
    }

    [Fact]
    public void ANewBattleEndsTheOldOneForItsPlayer()
    {
        var ticket = Search(Account);
        var match = FindMatch(ticket);
        Join(match.ServerPort, Write(new JoinMessage { matchmakingTicket = ticket }.Serialize));
        StepUntil(() => (int)Ask(ticket)["Status"]! == 6);

        // The second match is only found and not joined, which is already enough to end the first
        // battle.
        FindMatch(Search(Account));

        StepUntil(() => !NetClient.IsConnected);
        Assert.False(IsFighting(Account, match.RoomUID!));
        // The client is stopped before it connects again. The old ticket must then be turned away,
        // although it was good for joining before.
        NetClient.Stop();
        Join(match.ServerPort, Write(new JoinMessage { matchmakingTicket = ticket }.Serialize));
        StepUntil(() => !NetClient.IsConnected);
    }

    [Fact]
    public void OnlyWhoMayIgnoreBotsDoes()
    {
        // The search still asks for no bots, but the player's record decides.
        Account.Change(player => player.SetText("AbleToIgnoreBots", "False"));
        Assert.True(FindMatch(Search(Account, ignoresBots: true)).EnemiesPlayerData!.Single().IsBot);
    }

    [Fact]
    public void ABotIsNoneOfTheLastThreeAndHasNeitherTheLastPortraitNorThePlayers()
    {
        const int portrait = 1;
        const int fame = 800;
        Account.Change(player => player.SetText("TrainerSkinId", $"{portrait}", readOnly: false));
        Account.Change(player => player.SetFame(fame));

        // ToList plays the twelve searches once and in order; the checks below compare neighbours
        // and would otherwise search again on each pass.
        var bots = Enumerable.Range(0, 12).Select(_ => FindMatch(Search(Account)).EnemiesPlayerData!.Single()).ToList();

        Assert.All(bots, bot => Assert.InRange(bot.fameInterval.CentralFame, fame - 200, fame + 200));
        Assert.DoesNotContain(bots, bot => bot.TrainerSkinId == portrait);
        // Zipping the list with itself shifted by one gives the 11 pairs of consecutive bots.
        Assert.DoesNotContain(bots.Zip(bots.Skip(1)), pair => pair.First.TrainerSkinId == pair.Second.TrainerSkinId);
        // Nine windows of four cover the twelve bots, from 0 to 3 up to 8 to 11. Four different
        // ids in each mean that no bot repeats one of the three before it.
        Assert.All(
            Enumerable.Range(0, bots.Count - 3),
            first => Assert.Equal(4, bots[first..(first + 4)].DistinctBy(bot => bot.PlayerId).Count()));
    }

    [Fact]
    public void ACancelledSearchIsOver()
    {
        var ticket = Search(Account, ignoresBots: true);
        Assert.True((bool)Call("clientCancelMatchmake", new { Ticket = ticket })["Cancelled"]!);
        Assert.Equal(9, (int)Ask(ticket)["Status"]!);
    }

    [Theory]
    [InlineData(false, 14, false)]
    [InlineData(false, 16, true)]
    [InlineData(true, 59, false)]
    [InlineData(true, 61, true)]
    public void AGameThatLoadsItsBattleMayStopAskingForLonger(bool hasOpponent, double secondsAgo, bool isAbandoned)
    {
        // One contestant serves as both sides, since only the presence of a match matters here.
        // Without one the limit lies between 14 and 16 seconds, with one between 59 and 61.
        var contestant = new Contestant { Player = new(), Team = new() };
        var search = new Search
        {
            Ticket = "",
            PlayerId = "",
            Challenge = null,
            BotDeadline = 0,
            LastAsked = Clock.RealTime - secondsAgo,
            Match = hasOpponent ? new("1", contestant, contestant) : null,
        };

        Assert.Equal(isAbandoned, search.IsAbandoned);
    }

    [Fact]
    public void NobodyFightsWithoutMonsters()
    {
        Account.Change(player => player.GetItems("Monster").ForEach(player.Remove));
        // The refusal shows as an empty ticket, not as an exception.
        Assert.Equal("", Search(Account));
    }

    /// <summary>The game writes its teams itself, so they may hold anything.</summary>
    [Theory]
    [InlineData("damaged")]
    [InlineData("""[null,{"monsterEntries":[null,{"MonsterUID":"another's"}]}]""")]
    public void AStrangeTeamStillFights(string teams)
    {
        Account.Call("/Client/UpdateUserData", new { Data = new { Teams = teams, SelectedTeamIndex = "99" } });
        Assert.NotEmpty(FindMatch(Search(Account)).RoomUID!);
    }

    [Theory]
    [InlineData("clientCreateTicket", """{"AuthToken":"nobody's"}""")]
    [InlineData("clientCreateTicket", "no JSON")]
    [InlineData("clientMatchmake", """{"Ticket":"nobody's"}""")]
    [InlineData("clientMatchmake", """{"Ticket":[]}""")]
    public void RefusalsAreAnswersToo(string route, string request)
    {
        var (status, answer) = Account.Post("/api/MatchMaker/" + route, request);
        // Even unreadable requests get HTTP status 200; the refusal is in the body, as status 9
        // with an empty ticket and a message.
        Assert.Equal((200, "", 9), (status, (string?)answer["Ticket"], (int)answer["Status"]!));
        Assert.NotEmpty((string)answer["ErrorMessage"]!);
    }

    [Theory]
    [InlineData("another")]
    [InlineData("")]
    [InlineData("a message that ends too early", 4)]
    public void WhoeverComesWithoutATicketIsTurnedAway(string ticket, int bytesLost = 0)
    {
        // With bytesLost at 0 the range keeps the whole message; with 4 it cuts off the last four
        // bytes, so the message ends before its content does.
        Join(Servers.Ports.Battle, Write(new JoinMessage { matchmakingTicket = ticket }.Serialize)[..^bytesLost]);
        StepUntil(() => !NetClient.IsConnected);
    }
}
