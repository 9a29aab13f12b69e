/*
 * Checks that the game copes with content that its tables lack or cannot use. The tests of races
 * launch with good tables and then spoil the loaded ones, through UseOlderRaces or by hand, before
 * the game needs them. An unknown race must lead to a restart, which shows in a new ClientManager,
 * and the monster must be there afterwards. The tutorial test changes the player's record instead.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>A game whose tables are older than the back end's, or have rows that it can't use.</summary>
public sealed class NewContentTests : RewardTest
{
    private const string NewRace = "12";

    private static GameDataManager Data => GameDataManager.Instance;

    [Fact]
    public void AMonsterThatIsNewerThanTheTablesHatchesAndComesWithThem()
    {
        Account.StartEgg(Account.Own("Egg_6"), minutesAgo: 2);
        Launch();
        UseOlderRaces();
        TapSlot("Egg", ChestState.Waiting);
        // Remembered before the tap, since the change of this object is how the test notices the
        // restart.
        var machine = Game.ClientManager;
        Driver.Tap("Accelerate");

        RunUntil(() => Game.ClientManager != machine);
        RunUntilMenu();

        Assert.Contains(User.MonsterPool, monster => monster.monsterRaceID == NewRace);
        Assert.Equal(ChestState.Empty, Face("Egg").State);
        AssertBalancesAgree();
        Assert.Empty(Errors);
    }

    [Fact]
    public void ABoughtMonsterThatIsNewerThanTheTablesComesWithThem()
    {
        Launch();
        UseOlderRaces();
        var machine = Game.ClientManager;
        var item = Account.Own("Monster_" + NewRace);
        // The back end already owns the item for the player. Only the purchase's result is handed
        // to the shop, so no payment takes part.
        Scenes.Find<ShopController>()!.ApplyPurchaseResult(new()
        {
            grantedItems = [new() { ItemId = "Monster_" + NewRace, ItemInstanceId = item }],
        });

        RunUntil(() => Game.ClientManager != machine);
        RunUntilMenu();

        Assert.NotNull(User.FindMonster(item));
    }

    [Fact]
    public void ARaceWithoutDrawingsHatchesToo()
    {
        Account.StartEgg(Account.Own("Egg_6"), minutesAgo: 2);
        Launch();
        // Id and IsBaseSkin are kept, so a skin can still be found but has nothing to draw.
        Data.MonsterSkinDefs = Data.MonsterSkinDefs.ConvertAll(family => new FamilySkinDef { Id = family.Id, IsBaseSkin = family.IsBaseSkin });
        TapSlot("Egg", ChestState.Waiting);
        Driver.Tap("Accelerate");

        Assert.Equal("Say hello to Quillurk!", Driver.WatchHatching());
        AssertBalancesAgree();
    }

    [Fact]
    public void ARaceWithOddNumbersLetsItsPlayerInAndIsShown()
    {
        Launch();
        // Values on both sides, -1 and 99, show that guarding one end of a range is not enough.
        foreach (var race in Data.MonsterDefs.Values)
        {
            race.mainAttribute1 = -1;
            race.mainAttribute2 = 99;
            race.levelUpCurve = race.goldLevelUpCurve = race.attributePointsCurve = 99;
            race.hpGrowthCurve = race.mpGrowthCurve = race.energyRecoverGrowthCurve = -1;
        }
        // Lets the launch's upload finish before the restart, so that the restart does not cut it
        // short.
        RunUntil(() => Logged.Any(line => line.Contains("Pool config uploaded successfully")));
        Restart();
        Driver.OpenTeamPage();
        Driver.EditMember(1);

        Assert.False(Scenes.Find<UIMonsterEditorPopup>()!.IsLevelUpAvailableByLevel());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("18")]
    [InlineData("101")]
    public void AProgressBeyondTheTutorialsLastStepMeansThatItIsOver(string progress)
    {
        // Ties the count to the list of steps, so that neither can change without the other.
        Assert.Equal(UserData.TutorialStepCount, TutorialSteps.All.Count);
        Account.Change(record => record.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, progress));
        Launch();

        // That the tutorial is over shows in what follows it: the shop arrives and a daily chest
        // is there.
        RunUntil(() => Logged.Any(line => line.Contains("shop received from social")));
        RunUntil(() => User.Chests.Exists(chest => chest.Type == ChestData.ChestType.Daily));
    }

    /// <summary>Replaces the races by a table that the next record finds outdated.</summary>
    private static void UseOlderRaces()
    {
        var table = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)![GameConfig.MONSTER_DEFS_TABLE];
        // The race id is in the second column. Rows with fewer columns, such as an empty last
        // line, give null there and are kept instead of throwing.
        var older = string.Join('\n', table.Split('\n').Where(row => row.Split(',').ElementAtOrDefault(1) != NewRace));
        // Were the table not accepted, the test would go on with the full one and prove nothing.
        Assert.True(Data.ParseNewTitleData(new Dictionary<string, string>
        {
            [GameConfig.MONSTER_DEFS_TABLE] = older,
            ["Manifest"] = "[]",
        }));
    }
}
