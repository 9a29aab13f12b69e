using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class MatchmakingTests : GameTest
{
    private readonly HttpStub _server = new();
    private readonly EchoServer _echo = new(port: 0);
    private readonly HttpMatchmakingService _service = new();

    public MatchmakingTests()
    {
        GameConfig.MATCHMAKING_SERVICE_ADDRESS = "http://127.0.0.1";
        GameConfig.MATCHMAKING_SERVICE_PORT = _server.Port;
        GameConfig.REGION_DEFS = [Region("near", _echo.Port), Region("", _echo.Port)];
    }

    public override void Dispose()
    {
        _echo.Dispose();
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void TicketWaitsForTheLatencyAndCarriesIt()
    {
        _server.Answer = _ => (200, """{"ticket":"T1","Status":2,"Unknown":1}""");
        var tickets = new List<string?>();
        void Create() => _service.SendCreateTicketRequest(
            new() { AuthToken = "A", GameMode = GameMode.OneVSOne }, (_, reply) => tickets.Add(reply?.Ticket));

        Step();
        Create();
        _service.GetRegionalLatency();
        _service.GetRegionalLatency();
        Create();
        StepUntil(() => tickets.Count == 2);

        Assert.Equal(["T1", "T1"], tickets);
        Assert.All(
            _server.Requests,
            request => Assert.Equal(["near"], ((JObject)request.Body["RegionalLatency"]!).Properties().Select(region => region.Name)));
        Assert.True(_server.Requests[0].Body is JObject body && body.ContainsKey("PartyPass"));
        Assert.StartsWith("""{"near":""", Preferences.GetText("regionalLatency"));
        Assert.Equal(Clock.UtcNow.Date.ToString("yyyyMMdd'T'"), Preferences.GetText("lastRegionalLatencyCheck")[..9]);
    }

    [Fact]
    public void ASilentRegionIsLeftOutAndHoldsNoTicketBack()
    {
        using var silence = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        GameConfig.REGION_DEFS = [Region("silent", ((IPEndPoint)silence.Client.LocalEndPoint!).Port)];
        EchoClient.TIMEOUT = 0.05f;

        Step();
        _service.GetRegionalLatency();
        Ask<bool>(done => _service.SendCreateTicketRequest(new(), (ok, _) => done(ok)));

        Assert.Equal("{}", Json.Write(_server.Requests[0].Body["RegionalLatency"]));
        Assert.Equal("", Preferences.GetText("lastRegionalLatencyCheck"));
        Assert.Contains("Error: Invalid latency data retrieved", Logged);
    }

    /// <summary>One of the others refuses, one cannot be reached, and one is silent for longer than this test may take.</summary>
    [Fact]
    public void ARegionIsMeasuredAtTheAddressThatAnswers()
    {
        using var silence = new UdpClient(new IPEndPoint(IPAddress.Parse("127.0.0.2"), _echo.Port));
        GameConfig.REGION_DEFS = [new() { RegionCode = "near", Host = "several", Port = _echo.Port }];
        var lookUp = HostNames.LookUp;
        HostNames.LookUp = _ =>
            [IPAddress.IPv6Loopback, IPAddress.Broadcast, IPAddress.Parse("127.0.0.2"), IPAddress.Loopback];

        Assert.Equal(["near"], Finish(RegionalLatencyUtility.GetRegionalLatency()).Keys);

        HostNames.LookUp = lookUp;
    }

    [Fact]
    public void AnAddressThatCannotBeReachedIsReportedOnce()
    {
        EchoClient.TIMEOUT = 0.5f;
        GameConfig.REGION_DEFS = [new() { RegionCode = "far", Host = $"{IPAddress.Broadcast}", Port = _echo.Port }];

        Assert.Empty(Finish(RegionalLatencyUtility.GetRegionalLatency()));

        Assert.Single(Logged, line => line.Contains("caught an error"));
    }

    [Fact]
    public void TheOfflineMatchmakerAnswersEveryRequestAtOnce()
    {
        GameConfig.MATCHMAKING_SERVICE_NAME = "FAKE_MM_SERVICE";
        MatchmakingServiceHelper.Destroy();
        var service = MatchmakingServiceHelper.Instance!;
        var answers = new List<string>();

        service.GetRegionalLatency();
        service.SendClientVersionCheckRequest(new(), (ok, reply) => answers.Add($"{ok} {reply.status}"));
        service.SendClientValidateRoomRequest(new(), (ok, reply) => answers.Add($"{ok} valid {reply.valid}"));
        service.SendCreateTicketRequest(new(), (ok, reply) => answers.Add($"{ok} {reply!.Ticket![..12]}"));
        service.SendMatchmakeRequest(new(), (ok, reply) => answers.Add($"{ok} {reply!.Status} {reply.ServerAddress}:{reply.ServerPort}"));
        service.SendCancelMatchmakeRequest(new(), (ok, reply) => answers.Add($"{ok} cancelled {reply!.Cancelled}"));

        Assert.Equal(["True OK", "True valid False", "True FAKE_TICKET_", "True MATCHED 127.0.0.1:7777", "True cancelled True"], answers);
    }

    [Theory]
    [InlineData(47, """{"far":48}""", "far")]
    [InlineData(48, """{"far":48}""", "near")]
    [InlineData(48, """{"far":48}""", "far", uint.MaxValue)]
    [InlineData(1, "{damaged", "near")]
    [InlineData(1, "", "near")]
    [InlineData(1, """{"far":48}""", "near", 48, "other")]
    public void StoredLatencyServesItsTitleForTwoDays(
        int hoursAgo, string stored, string region, uint hoursOfUse = 48, string title = "local")
    {
        GameConfig.LATENCY_EVAL_INTERVAL_HOURS = hoursOfUse;
        Preferences.SetText("regionalLatency", stored);
        Preferences.SetText("regionalLatencyOwner", GameConfig.CacheOwner);
        Preferences.SetText("lastRegionalLatencyCheck", Clock.UtcNow.AddHours(-hoursAgo).ToString("yyyyMMdd'T'HH:mm:ss'Z'"));
        GameConfig.TITLE_ID = title;

        _service.GetRegionalLatency();
        Ask<bool>(done => _service.SendCreateTicketRequest(new(), (ok, _) => done(ok)));

        Assert.NotNull(_server.Requests[0].Body["RegionalLatency"]![region]);
    }

    [Theory]
    [InlineData(200,
        """{"Status":5,"EnemiesPlayerData":[{"UserName":"Ada","fameInterval":{"minFame":-5,"centralFame":20,"maxFame":40}}]}""",
        "Ada [0 - /20/ - 40]")]
    [InlineData(200, """{"Status":4}""", "nobody")]
    [InlineData(404, """{"Status":5}""", "failed")]
    [InlineData(200, "", "failed")]
    [InlineData(200, "<html>", "failed")]
    public void PollAnswersOnceWhateverComesBack(int status, string body, string found)
    {
        _server.Answer = _ => (status, body);

        var answer = Ask<string>(done => _service.SendMatchmakeRequest(new() { Ticket = "T1" }, (ok, reply) =>
            done(!ok ? "failed" : reply!.EnemiesPlayerData is { } enemies ? Describe(enemies[0]) : "nobody")));

        Assert.Equal(found, answer);
        Assert.Equal("/api/MatchMaker/clientMatchmake", _server.Requests[0].Route);

        static string Describe(MatchMakingPlayerData enemy) => $"{enemy.UserName} {enemy.fameInterval}";
    }

    [Theory]
    [InlineData(new[] { 10, 11, 12, 100, 13 }, 12)]
    [InlineData(new[] { 10, 11, 99 }, 10)]
    [InlineData(new[] { 37 }, 37)]
    [InlineData(new int[0], -1)]
    public void SlowestAnswerDoesNotCount(int[] samples, int latency) => Assert.Equal(latency, EchoClient.Average([.. samples]));

    private static RegionDef Region(string code, int port) => new() { RegionCode = code, Host = " 127.0.0.1 ", Port = port };
}
