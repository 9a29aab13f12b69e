/*
 * Runs the game's own client code against local servers and checks that a player's progress
 * survives a kill. The test starts a client, changes the team, levels up a monster and opens a
 * chest, restarts the servers and then builds the player anew from what they send. GameDataManager
 * and the online services are static and outlive a test, so they are reset around it and again for
 * each start.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The game's own client starts and plays against the servers.</summary>
public sealed class ProgressTests : GameTest
{
    private readonly TestServers _servers = new();
    private readonly GameDataManager _data = GameDataManager.Instance;

    public ProgressTests()
    {
        _data.Reset();
        // Without this handler the request would not name the parts of the record that Start needs
        // to build the player.
        _data.WillRequestDataEvent += AskForPlayer;
    }

    public override void Dispose()
    {
        // The manager outlives this object, so a handler left behind would be called once more for
        // each later test.
        _data.WillRequestDataEvent -= AskForPlayer;
        _data.Reset();
        _servers.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EverythingIsThereAfterAKill()
    {
        var user = Start();
        Assert.Equal((100, 500, 5, 5), (user.tutorialProgress, user.Gold, user.MonsterPool.Count, user.Teams[0].monsterEntries.Count));
        Assert.True(Ask<bool>(_data.RetrieveCatalog));

        var monster = user.MonsterPool[1];
        var chest = user.Chests[0].ItemInstanceId;
        user.SelectedTeamIndex = 3;
        user.Teams[3].name = "Late shift";
        // The team changes above exist only in the client until this call sends them, so it has to
        // come after them and before the kill.
        Assert.True(Ask<bool>(done => OnlineServiceHelper.Instance.ClientUpdateUserData(user.GetPoolConfigDictionary(), done)));
        Assert.Contains("\"success\":true", Run("LevelUpMonster", new { monsterItemId = monster.monsterUID }));
        Assert.True(OpenChestResult.TryParse(
            Run("UseContainer", new UseContainerRequest { ItemInstanceId = chest, action = "open", accelerate = true }),
            out var opened));
        _servers.KillAndRestart();
        var later = Start();

        Assert.Equal((user.PlayerId, 3, "Late shift"), (later.PlayerId, later.SelectedTeamIndex, later.Teams[3].name));
        // Levelling up took 100 of the 500 gold, and opening the chest early took 3 of the 50
        // gems; what the chest held is added.
        Assert.Equal((400 + opened!.Gold, 47 + opened.Gems), (later.Gold, later.Gems));
        var grown = later.MonsterPool.Find(other => other.monsterUID == monster.monsterUID)!;
        // Candy is counted as a total that levelling does not reduce, so the initial 10 are still
        // there, plus the monster's share of the chest, if any.
        Assert.Equal((2, 10 + opened.Candy!.GetValueOrDefault(monster.monsterUID)), (grown.level, grown.totalCandy));
        Assert.Empty(later.Chests);
        Assert.Equal(opened.Egg == null ? 0 : 1, later.Eggs.Count);
    }

    private static void AskForPlayer(GetPlayerCombinedInfoRequestParams request)
    {
        request.GetUserData = true;
        request.GetUserReadOnlyData = true;
        request.GetUserInventory = true;
        request.GetUserVirtualCurrency = true;
        request.GetPlayerStatistics = true;
    }

    private static string Run(string script, object arguments) =>
        Json.Write(Ask<object?>(done => OnlineServiceHelper.Instance.ExecuteScript(script, arguments, (_, result) => done(result))));

    /// <summary>Starts a client that remembers only what is on the disk: logs in, gets the tables and builds its player.</summary>
    private UserData Start()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _servers.Address;
        // Services, helper and tables are static. Whatever stayed in them could hide that the
        // servers had lost something.
        OnlineServiceFactory.mOnlineServices.Clear();
        OnlineServiceHelper.Destroy();
        _data.ForgetTables();
        var skins = _data.AsyncLoadMonsterSkinDefs();
        StepUntil(() => skins.IsCompleted);

        Assert.NotNull(Ask<string?>(done => OnlineServiceHelper.Instance.ClientAuthenticate((_, ticket) => done(ticket))));
        // An incomplete answer becomes null, so the next line fails instead of building a player
        // from half a record.
        var record = Ask<GetPlayerCombinedInfoResultData?>(
            done => _data.ClientStartRequestingData((complete, record) => done(complete ? record : null)))!;
        var user = new UserData { PlayerId = record.PlayerId };
        user.ParseAllData(record);
        return user;
    }
}
