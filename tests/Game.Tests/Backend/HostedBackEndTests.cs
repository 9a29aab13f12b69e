/*
 * Runs the real PlayfabService and matchmaking client against server processes that TestServers
 * starts. LogIn points the game's configuration at them and returns a service with a session; Ask
 * turns a callback into a return value. The addresses live in static fields of GameConfig, which
 * the tests change and Dispose sets back. Within a test the calls build on each other, so their
 * order matters.
 */
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>The game's own clients against the servers of this machine.</summary>
public sealed class HostedBackEndTests : GameTest
{
    /// <summary>
    /// Read when the test object is made, before LogIn overwrites the static field.
    /// </summary>
    private readonly string _address = GameConfig.PLAYFAB_SERVICE_ADDRESS;
    private readonly TestServers _servers = new();

    /// <summary>
    /// The address returns to its saved value, the matchmaking settings to fixed ones, so that
    /// tests after this one do not call servers that are gone.
    /// </summary>
    public override void Dispose()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _address;
        GameConfig.MATCHMAKING_SERVICE_ADDRESS = "";
        GameConfig.MATCHMAKING_SERVICE_PORT = 5000;
        GameConfig.REGION_DEFS = null;
        _servers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void ProgressSurvivesTheEndOfBothProcesses()
    {
        var service = LogIn();
        var record = GetRecord(service);
        var monster = record.UserInventory!.First(item => item.ItemClass == "Monster").ItemInstanceId;
        var (ok, result) = Ask<(bool, object?)>(
            done => service.ExecuteScript("LevelUpMonster", new { monsterItemId = monster }, (ok, result) => done((ok, result))));
        // Two things must hold: the call went through, and the script itself reports success in
        // its JSON.
        Assert.True(ok && (bool)JObject.Parse(result!.ToString()!)["success"]!, result?.ToString());
        Assert.True(Ask<bool>(done => service.ClientUpdateUserData(new() { ["Teams"] = "my teams" }, done)));

        // Both changes are made before this. Whatever is found afterwards must have been stored
        // outside the processes.
        _servers.KillAndRestart();
        // A new service, so that nothing the old one holds in memory can answer. The login has to
        // lead to the same player, which the ids below confirm.
        service = LogIn();
        var later = GetRecord(service);

        Assert.Equal(record.PlayerId, later.PlayerId);
        Assert.Equal(record.AccountInfo!.DisplayName, service.PlayerInfo.DisplayName);
        Assert.Equal("my teams", later.UserData!["Teams"].Value);
        // Custom data holds texts, hence "2" and not a number.
        Assert.Equal("2", later.UserInventory!.First(item => item.ItemInstanceId == monster).CustomData!["Level"]);
        // The price of the level is not fixed here; it is enough that gold was taken and stayed
        // taken.
        Assert.True(later.UserVirtualCurrency!["GC"] < record.UserVirtualCurrency!["GC"]);
    }

    [Fact]
    public void BothSidesAgreeOnEveryCall()
    {
        var service = LogIn();
        var name = service.PlayerInfo.DisplayName;

        // The flag and the message are joined, so "True" also says that there was no message.
        Assert.Equal("True", Ask<string>(done => service.ClientUpdateProfileLanguage("es", (ok, message) => done(ok + message))));
        Assert.True(Ask<bool>(done => service.WritePlayerEvent("tested", new() { ["by"] = name }, done)));
        Assert.Equal(
            service.PlayerInfo.PlayerId,
            Ask<OnlinePlayerInfo?>(done => service.ClientGetUserAccountInfo(name, (_, player) => done(player)))!.PlayerId);
        // An unknown name is not an error: the call succeeds and brings no player.
        Assert.Equal(
            (true, null),
            Ask<(bool, OnlinePlayerInfo?)>(done => service.ClientGetUserAccountInfo("Nobody", (ok, player) => done((ok, player)))));
        Assert.NotEmpty(
            Ask<GetItemDefinitionsResponse?>(done => service.GetItemCatalog(GameConfig.CATALOG_VERSION, (_, items) => done(items)))!.Items);
        Assert.NotEmpty(
            Ask<GetUserInventoryResponse?>(done => service.ClientGetUserInventory("", (_, inventory) => done(inventory)))!.Items);
        Assert.Equal(
            "Fame",
            Ask<List<StatisticsData>?>(done => service.ClientGetPlayerStatistics(["Fame"], (_, statistics) => done(statistics)))![0].Name);
        // This player has not saved any teams, so asking for the key gives an empty result and not
        // a failure.
        Assert.Empty(Ask<GetUserDataResponse?>(done => service.ClientGetUserData(["Teams"], (_, data) => done(data)))!.Data);
        // Positions count from 0.
        Assert.Equal(
            0,
            Ask<List<LeaderboardEntry>?>(done => service.GetLeaderboard("Fame_Hidden", 0, 5, (_, rows) => done(rows)))![0].Position);
        Assert.Contains(
            Ask<List<LeaderboardEntry>?>(done => service.GetPersonalLeaderboard("Fame_Hidden", 5, (_, rows) => done(rows)))!,
            row => row.DisplayName == name);
        // The list may well be empty; it just must not be null.
        Assert.NotNull(Ask<List<LeaderboardEntry>?>(done => service.GetFriendLeaderboard("Fame_Hidden", 5, (_, rows) => done(rows))));
        Assert.NotEmpty(Ask<List<TitleNewsItem>?>(done => service.GetTitleNews((_, news) => done(news)))![0].Title);
        Assert.Equal(OnlineServiceErrorCode.Success, Ask<OnlineServiceErrorCode>(done =>
            service.AddUsernamePassword("ada", "ada@example.org", "long enough", (_, code) => done(code))));
        // Works with the address and password added just before, so it cannot be moved above that
        // call.
        Assert.Equal(OnlineServiceErrorCode.Success, Ask<OnlineServiceErrorCode>(done =>
            service.LoginWithEmail("ada@example.org", "long enough", (_, code) => done(code))));
        Assert.Equal(
            OnlineServiceErrorCode.Success,
            Ask<OnlineServiceErrorCode>(done => service.LinkDeviceID("Desktop", Device.UniqueId, (_, code) => done(code))));
        // Undoes the link made by the call before it.
        Assert.Equal(
            OnlineServiceErrorCode.Success,
            Ask<OnlineServiceErrorCode>(done => service.UnlinkDeviceID(Device.UniqueId, (_, code) => done(code))));
        // Refused although the address was added to the account above: a login address does not
        // count as a contact address.
        Assert.Equal(OnlineServiceErrorCode.NoContactEmailAddressFound, Ask<OnlineServiceErrorCode>(done =>
            service.SendAccountRecoveryEmail("ada@example.org", (_, code) => done(code))));
        Assert.False(Ask<bool>(done => service.LinkGooglePlayAccount("code", done)));
    }

    [Fact]
    public void MatchmakerLetsThisVersionInAndTheRegionAnswers()
    {
        // The value of "Config" is itself JSON in a text, so it is parsed a second time.
        var config = JObject.Parse(
            Ask<Dictionary<string, string>?>(done => LogIn().GetTitleData(["Config"], (_, data) => done(data)))!["Config"]);
        GameConfig.REGION_DEFS = Json.Read<List<RegionDef>>(config["REGION_DEFS"]!);
        GameConfig.MATCHMAKING_SERVICE_ADDRESS = (string)config["matchmakerIP"]!;
        // The port comes from the running servers and not from the configuration like the other
        // two settings.
        GameConfig.MATCHMAKING_SERVICE_PORT = _servers.Ports.Http;

        Assert.Equal(ClientCheckVersionStatus.OK, Ask<ClientCheckVersionStatus>(done =>
            new HttpMatchmakingService().SendClientVersionCheckRequest(
                new() { clientVersion = Application.Version }, (_, reply) => done(reply.status))));
        // The latency is measured for the regions in REGION_DEFS, so these have to be set by now.
        // The single key shows that the one region, "local", has answered.
        Assert.Equal(["local"], Finish(RegionalLatencyUtility.GetRegionalLatency()).Keys);
    }

    /// <summary>
    /// The address has to be set before the service is initialized. A login without a ticket fails
    /// right here, and not later in some call that needs the session.
    /// </summary>
    private PlayfabService LogIn()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _servers.Address;
        var service = new PlayfabService();
        service.Initialize();
        Assert.NotEmpty(Ask<string?>(done => service.ClientAuthenticate((_, ticket) => done(ticket)))!);
        return service;
    }

    /// <summary>
    /// The flags name the four parts that the tests read: account, data, inventory and currency. A
    /// failed call brings null, which the test then trips over at its first use of the record.
    /// </summary>
    private static GetPlayerCombinedInfoResultData GetRecord(PlayfabService service) => Ask<GetPlayerCombinedInfoResultData?>(done =>
        service.GetPlayerCombinedInfo(
            service.PlayerInfo.PlayerId,
            new() { GetUserAccountInfo = true, GetUserData = true, GetUserInventory = true, GetUserVirtualCurrency = true },
            (_, record) => done(record)))!;
}
