using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class BackEndTests(TestServers servers) : IClassFixture<TestServers>
{
    private readonly TestPlayer _player = servers.LogIn();

    [Theory]
    [InlineData("/Client/GetUserData", "no JSON")]
    [InlineData("/Client/GetUserData", "[]")]
    [InlineData("/Client/GetUserData", """{"PlayFabId":"0000000000000000"}""")]
    [InlineData("/Client/GetUserData", """{"Keys":{"a":1}}""")]
    [InlineData("/Client/GetUserData", """{"Keys":[["a"]]}""")]
    [InlineData("/Client/UpdateUserData", """{"Data":{"Teams":{"a":1}}}""")]
    [InlineData("/Client/GetLeaderboard", """{"StatisticName":"Fame","StartPosition":99999999999999999999,"MaxResultsCount":1}""")]
    [InlineData("/Client/ExecuteCloudScript", "{}")]
    [InlineData("/Profile/SetProfileLanguage", """{"Entity":{"Id":"0000000000000000"},"Language":"es"}""")]
    public void BrokenRequestIsRefused(string route, string request) => AssertRefused(_player.Post(route, request));

    [Fact]
    public void RequestsHaveBounds()
    {
        var longest = new string('a', 300_000);
        _player.Call("/Client/UpdateUserData", new { Data = new { Teams = longest } });

        AssertRefused(_player.Post("/Client/UpdateUserData", Json.Write(new { Data = new { Teams = longest + "a" } })));
        AssertRefused(_player.Post("/Client/UpdateUserData", new string(' ', 1_000_001)));
        AssertRefused(_player.Post("/Client/UpdateUserData", $$"""{"a":{{new string('[', 32)}}{{new string(']', 32)}}}"""));
        Assert.Equal(longest, (string?)_player.GetRecord()["UserData"]!["Teams"]!["Value"]);
    }

    [Fact]
    public void DataIsAnsweredByKeyAndNeverMixed()
    {
        _player.Call("/Client/UpdateUserData", new { Data = new Dictionary<string, string?> { ["Candy"] = "mine", ["SeenNews"] = "[]" } });
        _player.Call("/Client/UpdateUserData", new { Data = new Dictionary<string, string?> { ["SeenNews"] = null } });

        Assert.Equal(["Candy", "TrainerSkinId"], Names(_player.GetRecord()["UserData"]!));
        Assert.NotEqual("mine", (string?)_player.GetRecord()["UserReadOnlyData"]!["Candy"]!["Value"]);
        Assert.Equal(
            ["Candy"],
            Names(_player.Call("/Client/GetUserData", new { PlayFabId = _player.Id, Keys = new[] { "Candy", "Nothing" } })["Data"]!));
        var asked = _player.Call("/Client/GetPlayerCombinedInfo", new
        {
            InfoRequestParameters = new { GetPlayerStatistics = true, PlayerStatisticNames = new[] { "Fame" } },
        });
        Assert.Equal("Fame", (string?)Assert.Single(asked["InfoResultPayload"]!["PlayerStatistics"]!)["StatisticName"]);
        Assert.Null(asked["InfoResultPayload"]!["UserInventory"]);
    }

    [Fact]
    public void TitleDataHoldsWhatTheGameNeedsToStart()
    {
        var manifest = Json.Read<List<ManifestEntry>>(Title("Manifest"))!;
        var tables = _player.Call("/Client/GetTitleData", new { Keys = manifest.Select(entry => entry.DataName) })["Data"]!;
        Assert.Equal(16, manifest.Count);
        Assert.Equal(manifest.Select(entry => entry.DataName), Names(tables));
        Assert.All(manifest, entry => Assert.InRange(entry.Version, 1_700_000_000, int.MaxValue));

        var config = JObject.Parse(Title("Config"));
        Assert.Equal(("http://127.0.0.1", "127.0.0.1"), ((string?)config["matchmakerIP"], (string?)config["socialServerIP"]));
        Assert.Equal(servers.Ports.Echo, (int)config["REGION_DEFS"]![0]!["Port"]!);
        Assert.Equal(2.2, (double)config["GAMEPLAY_CONFIG"]!["TOTAL_CHANGE_TIME"]!);
        Assert.InRange(Json.Read<SeasonData>(Title("SeasonsData"))!.EndDate, DateTime.UtcNow, DateTime.UtcNow.AddDays(28));
        Assert.True(int.TryParse(Title("CatalogManifest"), out _));

        var answer = _player.Call("/Client/GetCatalogItems", new { CatalogVersion = "Test_2" });
        var catalogue = Json.Read<List<CatalogItem>>(answer["Catalog"]!)!;
        Assert.Equal(120u, catalogue.Find(item => item.ItemId == "MonsterSkin_frost")!.VirtualCurrencyPrices!["GS"]);
        Assert.Equal(1000u, catalogue.Find(item => item.ItemId == "Bundle_20")!.Bundle!.BundledVirtualCurrencies!["GC"]);
        var news = Json.Read<List<TitleNewsItem>>(_player.Call("/Client/GetTitleNews", new { })["News"]!)!;
        Assert.InRange(news[0].Timestamp, DateTime.UtcNow.AddDays(-29), DateTime.UtcNow);

        string Title(string key) => (string)_player.Call("/Client/GetTitleData", new { Keys = new[] { key } })["Data"]![key]!;
    }

    [Theory]
    [InlineData("ES", "temporada")]
    [InlineData("pt", "season")]
    public void NewsComeInThePlayersLanguageIfThereAreAny(string language, string word)
    {
        _player.Call("/Profile/SetProfileLanguage", new
        {
            Entity = new { _player.Id, Type = "master_player_account" },
            Language = language,
        });

        Assert.Contains(word, (string?)_player.Call("/Client/GetTitleNews", new { })["News"]![0]!["Title"]);
    }

    [Fact]
    public void BoardsAgreeWithEachOther()
    {
        _player.Change(record => record.SetStatistic("Fame", 1001));
        var top = Board("/Client/GetLeaderboard", new { StatisticName = "Fame", StartPosition = 0, MaxResultsCount = 100 });
        Assert.Equal(top.OrderByDescending(row => row.StatValue).ThenBy(row => row.PlayFabId, StringComparer.Ordinal), top);
        Assert.Equal(Enumerable.Range(0, top.Count), top.Select(row => row.Position));
        var place = top.FindIndex(row => row.PlayFabId == _player.Id);
        Assert.InRange(place, 1, 39);

        var around = Board("/Client/GetLeaderboardAroundPlayer", new { StatisticName = "Fame", MaxResultsCount = 5 });
        Assert.Equal(Rows(top.Skip(place - 2).Take(5)), Rows(around));

        var friend = top[0].PlayFabId;
        _player.Change(record => record.Transaction.Execute(
            $"INSERT INTO friends VALUES ({record.Id}, {friend}, 0), ({record.Id}, {top[1].PlayFabId}, 1)"));
        Assert.Equal([friend, _player.Id], Board("/Client/GetFriendLeaderboard", new
        {
            StatisticName = "Fame",
            MaxResultsCount = 10,
        }).Select(row => row.PlayFabId));

        List<PlayFabClient.LeaderboardRow> Board(string route, object request) =>
            Json.Read<List<PlayFabClient.LeaderboardRow>>(_player.Call(route, request)["Leaderboard"]!)!;

        static IEnumerable<(int, string)> Rows(IEnumerable<PlayFabClient.LeaderboardRow> rows) =>
            rows.Select(row => (row.Position, row.PlayFabId));
    }

    [Fact]
    public void SeasonsEndShrinksFameAndGivesAChest()
    {
        var idle = servers.LogIn();
        _player.Change(record =>
        {
            record.SetStatistic("Fame", 1950);
            record.SetText("MessageInbox", "damaged", readOnly: false);
            record.Transaction.Execute($"UPDATE seasons SET id = id - 1 WHERE winners IS NULL");
            // The clock has run a year ahead for a while.
            record.Transaction.Execute($"INSERT INTO seasons(id) SELECT max(id) + 14 FROM seasons");
        });

        var record = _player.GetRecord();

        Assert.Equal(900, (int)record["PlayerStatistics"]!.First(row => (string?)row["StatisticName"] == "Fame")["Value"]!);
        var message = Assert.Single(Json.Read<List<PlayerInboxMessage>>((string)record["UserData"]!["MessageInbox"]!["Value"]!)!);
        var reward = Json.Read<SeasonEndRewardMessage>(message.Data!)!;
        Assert.Equal(
            (1950, 900, 1, _player.Find("Chest_52")),
            (reward.PreviousFame, reward.CovertedFame, reward.PositionInRank, reward.ItemInstanceID));
        var titleData = _player.Call("/Client/GetTitleData", new { Keys = new[] { "HallOfFame" } })["Data"]!;
        var hall = Json.Read<List<HallOfFameEntry>>((string)titleData["HallOfFame"]!)!;
        Assert.Equal((_player.Id, 1950), (hall[^1].Winners[0].PlayFabId, hall[^1].Winners[0].Fame));
        Assert.Equal(record.ToString(), _player.GetRecord().ToString());
        Assert.Null(idle.GetRecord()["UserData"]!["MessageInbox"]);
    }

    [Fact]
    public void ProbesComeBackAsTheyWere()
    {
        using var probe = new UdpClient();
        probe.Client.ReceiveTimeout = (int)BusyMachine.Timeout.TotalMilliseconds;
        probe.Connect(IPAddress.Loopback, servers.Ports.Echo);
        probe.Send(new byte[65]);
        probe.Send([1, 2, 3]);

        IPEndPoint? sender = null;
        Assert.Equal([1, 2, 3], probe.Receive(ref sender));
    }

    private static void AssertRefused((int Status, JToken Body) answer) =>
        Assert.Equal((400, 1000), (answer.Status, (int)answer.Body["errorCode"]!));

    private static IEnumerable<string> Names(JToken map) => ((JObject)map).Properties().Select(member => member.Name);
}
