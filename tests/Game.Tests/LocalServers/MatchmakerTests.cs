using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public sealed class MatchmakerTests : GameTest, IClassFixture<TestServers>
{
    private readonly TestServers _servers;
    private readonly TestPlayer _player;

    static MatchmakerTests() => BattleAssets.Register();

    public MatchmakerTests(TestServers servers)
    {
        _servers = servers;
        _player = servers.LogIn();
        GameTables.Load();
        GameDataManager.Instance.Initialize();
    }

    public override void Dispose()
    {
        NetClient.Stop();
        base.Dispose();
    }

    [Fact]
    public void ASearchEndsWithABotAndItsBattle()
    {
        var ticket = Search(_player);
        Assert.Equal("""{"Status":4,"ServerPort":0}""", Ask(ticket).ToString(Newtonsoft.Json.Formatting.None));
        var match = FindMatch(ticket);
        // The room of these fast servers waits only for seconds, so whatever can be asked later comes later.
        Join(match.ServerPort, Write(new JoinMessage(1, ticket, "", false).Serialize));
        StepUntil(() => (int)Ask(ticket)["Status"]! == 6);
        Assert.False(((JObject)Ask(ticket)).ContainsKey("ServerAddress"));
        Assert.True(IsFighting(_player, match.RoomUID!));
        Assert.False(IsFighting(_player, "another"));
        Assert.False(IsFighting(_servers.LogIn(), match.RoomUID!));

        Assert.True((bool)match.EnemiesPlayerData!.Single().IsBot);
        Assert.Equal((_servers.Ports.Battle, ticket, "1"), (match.ServerPort, match.Ticket, match.ArenaId));
        Assert.Equal($"1@{ticket}@127.0.0.1:{match.ServerPort}@{match.RoomUID}", (string?)_player.GetRecord()["UserReadOnlyData"]!["ReconnectionData"]!["Value"]);
        Assert.False((bool)Call("clientCancelMatchmake", new { Ticket = ticket })["Cancelled"]!);
    }

    [Fact]
    public void PlayersMeetEachOtherAndHearWhenTheOtherDoesNotCome()
    {
        var other = _servers.LogIn();
        var mine = Search(_player, ignoresBots: true);
        var theirs = Search(other, ignoresBots: true);
        Ask(theirs);
        var match = FindMatch(mine);

        var reason = RoomDisconnectMessage.Reason.UNKNOWN;
        Join(match.ServerPort, Write(new JoinMessage(1, mine, "", false).Serialize));
        NetClient.RegisterHandler(BattleMessageCode.RoomDisconnect, message => reason = RoomDisconnectMessage.Deserialize(message).reason);
        StepUntil(() => !NetClient.IsConnected);
        Assert.Equal(RoomDisconnectMessage.Reason.NOT_ALL_JOINED, reason);
        Assert.Equal(other.Id, match.EnemiesPlayerData!.Single().PlayerId);
        Assert.Equal((match.RoomUID, _player.Id), (FindMatch(theirs).RoomUID, FindMatch(theirs).EnemiesPlayerData!.Single().PlayerId));
        Assert.False(IsFighting(other, match.RoomUID!));
    }

    [Fact]
    public void OnlyWhoMayIgnoreBotsDoes()
    {
        _player.Change(player => player.SetText("AbleToIgnoreBots", "False"));
        Assert.True(FindMatch(Search(_player, ignoresBots: true)).EnemiesPlayerData!.Single().IsBot);
    }

    [Fact]
    public void ACancelledSearchIsOver()
    {
        var ticket = Search(_player, ignoresBots: true);
        Assert.True((bool)Call("clientCancelMatchmake", new { Ticket = ticket })["Cancelled"]!);
        Assert.Equal(9, (int)Ask(ticket)["Status"]!);
    }

    [Fact]
    public void NobodyFightsWithoutMonsters()
    {
        _player.Change(player => player.GetItems("Monster").ForEach(player.Remove));
        Assert.Equal("", Search(_player));
    }

    /// <summary>The game writes its teams itself, so they may hold anything.</summary>
    [Theory]
    [InlineData("damaged")]
    [InlineData("""[null,{"monsterEntries":[null,{"MonsterUID":"another's"}]}]""")]
    public void AStrangeTeamStillFights(string teams)
    {
        _player.Call("/Client/UpdateUserData", new { Data = new { Teams = teams, SelectedTeamIndex = "99" } });
        Assert.NotEmpty(FindMatch(Search(_player)).RoomUID!);
    }

    [Theory]
    [InlineData("clientCreateTicket", """{"AuthToken":"nobody's"}""")]
    [InlineData("clientCreateTicket", "no JSON")]
    [InlineData("clientMatchmake", """{"Ticket":"nobody's"}""")]
    [InlineData("clientMatchmake", """{"Ticket":[]}""")]
    public void RefusalsAreAnswersToo(string route, string request)
    {
        var (status, answer) = _player.Post("/api/MatchMaker/" + route, request);
        Assert.Equal((200, "", 9), (status, (string?)answer["Ticket"], (int)answer["Status"]!));
        Assert.NotEmpty((string)answer["ErrorMessage"]!);
    }

    [Theory]
    [InlineData("another")]
    [InlineData("")]
    [InlineData("a message that ends too early", 4)]
    public void WhoeverComesWithoutATicketIsTurnedAway(string ticket, int bytesLost = 0)
    {
        Join(_servers.Ports.Battle, Write(new JoinMessage(1, ticket, "", false).Serialize)[..^bytesLost]);
        StepUntil(() => !NetClient.IsConnected);
    }

    private static void Join(int port, byte[] message)
    {
        NetClient.Port = port;
        NetClient.Start();
        BattleMessages.Register();
        StepUntil(() => NetClient.IsConnected);
        NetClient.Send(MessageCode.Join, writer =>
        {
            foreach (var value in message)
                writer.WriteByte(value);
        });
        Step();
    }

    private static string Search(TestPlayer player, bool ignoresBots = false)
    {
        var (_, answer) = player.Post("/api/MatchMaker/clientCreateTicket", Json.Write(new { AuthToken = player.Ticket, GameMode = 1, PartyPass = (string?)null, IgnoreBots = ignoresBots }));
        return (string)answer["Ticket"]!;
    }

    private JToken Call(string route, object request) => _player.Post("/api/MatchMaker/" + route, Json.Write(request)).Body;

    private JToken Ask(string ticket) => Call("clientMatchmake", new { Ticket = ticket });

    private bool IsFighting(TestPlayer player, string room) =>
        (bool)player.Post("/api/matchmaker/clientValidateRoom", Json.Write(new { roomUID = room, authToken = player.Ticket })).Body["valid"]!;

    private ClientMatchmakeResponse FindMatch(string ticket)
    {
        ClientMatchmakeResponse? answer = null;
        StepUntil(() => (answer = Json.Read<ClientMatchmakeResponse>(Ask(ticket))!).Status == PlayerMatchmakingStatus.MATCHED);
        return answer!;
    }
}
