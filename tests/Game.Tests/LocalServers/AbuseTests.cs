using System.Net;
using System.Net.NetworkInformation;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>What other machines, web pages and hostile players might try.</summary>
public class AbuseTests(TestServers servers) : IClassFixture<TestServers>
{
    [Fact]
    public void EveryPortIsBoundToLoopbackOnly()
    {
        var network = IPGlobalProperties.GetIPGlobalProperties();
        var ports = servers.Ports;
        IPEndPoint[] bound =
        [
            .. network.GetActiveUdpListeners().Where(end => end.Port == ports.Battle || end.Port == ports.Echo),
            .. network.GetActiveTcpListeners().Where(end => end.Port == ports.Http || end.Port == ports.Social),
        ];

        Assert.All(bound, end => Assert.Equal(IPAddress.Loopback, end.Address));
        Assert.Equal(4, bound.Length);
    }

    [Theory]
    [InlineData("Origin", "https://example.com", HttpStatusCode.Forbidden)]
    [InlineData("Origin", "null", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost.example.com:5000", HttpStatusCode.Forbidden)]
    [InlineData("Host", "192.168.0.7", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost:5000", HttpStatusCode.OK)]
    public async Task WebPagesDoNotGetIn(string header, string value, HttpStatusCode expected)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        client.DefaultRequestHeaders.Add(header, value);
        var login = new StringContent("""{"TitleId":"local","AndroidDeviceId":"page","CreateAccount":true}""");

        using var answer = await client.PostAsync(servers.Address + "/Client/LoginWithAndroidDeviceID", login);

        Assert.Equal(expected, answer.StatusCode);
    }

    [Fact]
    public void APlayerStoresAtMostFiftyKeys()
    {
        var player = servers.LogIn();
        var free = 50 - CountKeys();

        Assert.Equal(200, Write(Enumerable.Range(0, free)));
        Assert.Equal(400, Write([free]));
        Assert.Equal(200, Write([0]));
        Assert.Equal(50, CountKeys());

        int CountKeys() => player.GetRecord()["UserData"]!.Count();

        int Write(IEnumerable<int> keys) =>
            player.Post("/Client/UpdateUserData", Json.Write(new { Data = keys.ToDictionary(key => $"key{key}", _ => "text") })).Status;
    }

    [Fact]
    public void ThePlayersTextsHaveALimitTogether()
    {
        var player = servers.LogIn();

        Assert.Equal(200, Write("first", 300_000));
        Assert.Equal(400, Write("second", 250_000));
        Assert.Equal(200, Write("second", 150_000));

        int Write(string key, int length) => player.Post(
            "/Client/UpdateUserData", Json.Write(new { Data = new Dictionary<string, string> { [key] = new('x', length) } })).Status;
    }

    [Theory]
    [InlineData(64, 200)]
    [InlineData(65, 400)]
    public void AKeyHasAShortName(int length, int status)
    {
        var data = new Dictionary<string, string> { [new('k', length)] = "" };
        Assert.Equal(status, servers.LogIn().Post("/Client/UpdateUserData", Json.Write(new { Data = data })).Status);
    }

    [Fact]
    public async Task ANameIsFoundWhenAllShortOnesAreTaken()
    {
        GameTables.Load();
        using var folder = new TemporaryFolder();
        using var store = new Store(folder.File("players.db"));
        store.Run(transaction => transaction.Execute($"""
            WITH RECURSIVE numbers(n) AS (SELECT 1000 UNION ALL SELECT n + 1 FROM numbers WHERE n < 99999)
            INSERT INTO players(id, name, is_bot) SELECT n, 'Player' || n, 0 FROM numbers
            """));

        var creation = Task.Run(() => store.Run(transaction => NewPlayers.Create(transaction, progress: "0").Name));

        Assert.Matches(@"^Player\d{6}$", await creation.WaitAsync(BusyMachine.Timeout));
    }

    [Fact]
    public void NothingThatAPlayerSentReachesTheLog()
    {
        const string Forged = "x\nError: forged";
        GameTables.Load();
        using var folder = new TemporaryFolder();
        using var store = new Store(folder.File("players.db"));
        var (id, ticket) = store.Run(transaction =>
        {
            var player = NewPlayers.Create(transaction, progress: "0");
            player.SetText("Teams", Json.Write(new[] { Forged }), readOnly: false);
            player.SetText("MessageInbox", Json.Write(new[] { Forged }), readOnly: false);
            return (player.Id, Accounts.OpenSession(player));
        });
        var calls = new PlayerCalls(store.Run(transaction => new TitleData(transaction, echoPort: 0, new ServerSettings())));
        using var log = new LogRecorder();

        calls.ExecuteScript(new(store, new(new JObject { ["FunctionName"] = Forged }), ticket, "request"));
        store.Run(transaction => new PlayerRecord(transaction, id).ReadUserData());

        Assert.Equal(3, log.Complaints.Count());
        Assert.DoesNotContain(log.Lines, line => line.Contains("forged"));
    }
}
