using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>The game's own client plays against the servers.</summary>
public class ProgressTests : GameTest
{
    private readonly TestServers _servers = new();
    private readonly string _address = GameConfig.PLAYFAB_SERVICE_ADDRESS;

    public ProgressTests() => GameTables.Load();

    public override void Dispose()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _address;
        _servers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EverythingIsThereAfterAKill()
    {
        var (service, user) = LogIn();
        Assert.Equal((100, 500, 5, 5), (user.tutorialProgress, user.Gold, user.MonsterPool.Count, user.Teams[0].monsterEntries.Count));
        var (monster, chest) = (user.MonsterPool[1], user.Chests[0].ItemInstanceId);

        (user.SelectedTeamIndex, user.Teams[3].name) = (3, "Late shift");
        Assert.True(Ask<bool>(done => service.ClientUpdateUserData(user.GetPoolConfigDictionary(), done)));
        Assert.Contains("\"success\":true", Run(service, "LevelUpMonster", new { monsterItemId = monster.monsterUID }));
        Assert.True(OpenChestResult.TryParse(Run(service, "UseContainer", new UseContainerRequest { ItemInstanceId = chest, action = "open", accelerate = true }), out var opened));
        _servers.KillAndRestart();
        var (_, later) = LogIn();

        Assert.Equal((user.PlayerId, 3, "Late shift"), (later.PlayerId, later.SelectedTeamIndex, later.Teams[3].name));
        Assert.Equal((400 + opened!.Gold, 38 + opened.Gems), (later.Gold, later.Gems));
        var grown = later.MonsterPool.Find(other => other.monsterUID == monster.monsterUID)!;
        Assert.Equal((2, 10 + opened.Candy!.GetValueOrDefault(monster.monsterUID)), (grown.level, grown.totalCandy));
        Assert.Empty(later.Chests);
        Assert.Equal(opened.Egg == null ? 0 : 1, later.Eggs.Count);
    }

    /// <summary>Logs this device in with a client that remembers nothing, and builds its player.</summary>
    private (PlayfabService Service, UserData User) LogIn()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _servers.Address;
        var service = new PlayfabService();
        service.Initialize();
        Assert.NotNull(Ask<string?>(done => service.ClientAuthenticate((_, ticket) => done(ticket))));
        var wanted = new GetPlayerCombinedInfoRequestParams
        {
            GetUserData = true,
            GetUserReadOnlyData = true,
            GetUserInventory = true,
            GetUserVirtualCurrency = true,
            GetPlayerStatistics = true,
        };
        var record = Ask<GetPlayerCombinedInfoResultData?>(done => service.GetPlayerCombinedInfo(service.PlayerInfo.PlayerId, wanted, (_, result) => done(result)))!;
        var user = new UserData { PlayerId = record.PlayerId };
        user.ParseAllData(record);
        return (service, user);
    }

    private static string Run(PlayfabService service, string script, object arguments) =>
        Json.Write(Ask<object?>(done => service.ExecuteScript(script, arguments, (_, result) => done(result))));
}
