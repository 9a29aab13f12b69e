/*
 * Runs menu actions on chests, eggs, monsters, skins and teams, and compares the local data with
 * what a new login brings. UseChest and UseEgg turn requests with callbacks into calls that wait
 * for the answer, and AssertSameAfterRestart compares a selection of the user data across a
 * restart. Changes to Account come before Launch, so that the login delivers them. Tests of
 * failures point PLAYFAB_SERVICE_ADDRESS at an HttpStub, and some put the address back when a
 * repeated request has to succeed.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>After each action the local data must be what the next login would bring.</summary>
public class MenuActionTests : ClientTest
{
    private static MainMenuManager Menu => MainMenuManager.Instance;

    [Fact]
    public void AChestIsUnlockedAndThenOpenedEarly()
    {
        Launch();
        var id = User.Chests.First(chest => chest.Type == ChestData.ChestType.Battle).ItemInstanceId;
        var gold = User.Gold;

        UseChest(id, "unlock");
        Assert.Equal(id, User.ChestUnlocking);
        Assert.Contains(Game.PendingChestNotifications, pending => pending.ChestId == id);

        // The chest is still being unlocked, so it opens only because it is accelerated. Its
        // notification must go too, or the player would be told of a chest that is gone.
        var contents = UseChest(id, "open", accelerate: true)!;
        Assert.DoesNotContain(Game.PendingChestNotifications, pending => pending.ChestId == id);
        // The sequence counts here: the change of stones is queued before those of gold and gems.
        Assert.Equal(
            [PlayerDataChangedEvent.DataType.RAINBOW_STONES, PlayerDataChangedEvent.DataType.GOLD, PlayerDataChangedEvent.DataType.GEMS],
            Game.pendingPlayerDataEvents.Select(change => change.type));
        // The change must start from the balance before the chest and add exactly the gold in its
        // contents.
        Assert.Contains(Game.pendingPlayerDataEvents, change => change.prevValue == gold && change.changedAmount == contents.Gold);
        AssertSameAfterRestart(user => new
        {
            user.Gold,
            user.RainbowStones,
            Eggs = user.Eggs.Count,
            HasChest = user.Chests.Exists(chest => chest.ItemInstanceId == id),
            Candy = user.MonsterPool.Select(monster => monster.totalCandy),
        });
    }

    [Fact]
    public void AnAnswerFromBeforeARestartIsDropped()
    {
        Launch();
        var id = User.Chests.First(chest => chest.Type == ChestData.ChestType.Battle).ItemInstanceId;
        UseChest(id, "unlock");
        var isAnswered = false;

        Menu.OpenChest(new() { ItemInstanceId = id, action = "open", accelerate = true }, (_, _) => isAnswered = true);
        Restart();
        // The request is left to finish, and one more frame gives its callback the chance to run.
        // Without both, the test could pass merely by looking too early.
        RunUntil(() => !Http.IsBusy);
        Driver.RunFrame();

        Assert.False(isAnswered);
    }

    /// <summary>
    /// The chest costs ten knock-outs. With 9 it stays shut and all 9 are kept, with 10 it opens
    /// and none is left.
    /// </summary>
    [Theory]
    [InlineData(9, false, 9)]
    [InlineData(10, true, 0)]
    public void ADailyChestTakesItsKnockOutsOnlyWhenItOpens(int knockOuts, bool opens, int left)
    {
        var id = Account.OwnDailyChest(knockOuts);
        Launch();
        var announced = false;
        Menu.OnDailyChestOpenedEvent.Add(_ => announced = true);

        Assert.Equal(opens, UseChest(id, "open")!.success);

        Assert.Equal(opens, announced);
        Assert.Equal(left, User.DailyKillsCount);
    }

    [Fact]
    public void AHatchedMonsterJoinsThePoolAndTheNextEggStarts()
    {
        var first = Account.Own("Egg_4");
        var second = Account.Own("Egg_5");
        Launch();

        UseEgg(first, "unlock");
        Assert.Equal(first, User.EggUnlocking!.ItemUID);
        // Hatching the first egg must also start the second, for which no request is made.
        UseEgg(first, "open", accelerate: true);

        // The player starts with five monsters, so six means that exactly one has joined.
        Assert.Equal(6, User.MonsterPool.Count);
        Assert.Equal(second, User.EggUnlocking!.ItemUID);
        // The hatched monster is looked up as the last of the pool, so its place must be the same
        // after the login.
        AssertSameAfterRestart(user => new { user.EggUnlocking, user.MonsterPool[^1].monsterUID, user.MonsterPool[^1].monsterEvoFamily });
    }

    [Fact]
    public void AnEggFromAChestStartsOnlyWhenNoOtherRuns()
    {
        Launch();
        // What hatching the last egg leaves behind.
        User.EggUnlocking = new() { ItemUID = "hatched" };

        // The egg named above is not among the player's, so it must not keep the first new one
        // from starting. The second then finds the first running and has to wait.
        foreach (var id in new[] { "first", "second" })
            Menu.ProcessChestContents(new() { Egg = new() { ItemId = "Egg_4", ItemInstanceId = id } }, null);

        // DateTime.MaxValue marks an egg that has not started: false for the first, true for the
        // second.
        Assert.Equal([false, true], User.Eggs.Select(egg => egg.StartUnlockingTimestamp == DateTime.MaxValue));
        Assert.Equal("first", User.EggUnlocking!.ItemUID);
    }

    /// <summary>A chest that came first would start the egg that it holds, and the player's own choice would be refused.</summary>
    [Fact]
    public void ARequestThatIsTriedAgainStillComesBeforeTheNext()
    {
        var egg = Account.Own("Egg_4");
        var chest = Account.Own("Chest_2");
        Launch();
        using var backEnd = new HttpStub { Answer = _ => (503, "out for lunch") };
        var address = GameConfig.PLAYFAB_SERVICE_ADDRESS;
        var codes = new List<OpenChestResultCode?>();

        GameConfig.PLAYFAB_SERVICE_ADDRESS = backEnd.Address;
        Menu.OpenEgg(new() { ItemInstanceId = egg, action = "unlock" }, (_, result) => codes.Add(result?.resultCode));
        // The address may change back only after the stub has seen a request. Otherwise the egg's
        // first try could reach the working back end, and nothing would be tried again.
        RunUntil(() => backEnd.Requests.Count > 0);
        GameConfig.PLAYFAB_SERVICE_ADDRESS = address;
        Menu.OpenChest(new() { ItemInstanceId = chest, action = "open", accelerate = true }, (_, result) => codes.Add(result?.resultCode));
        RunUntil(() => codes.Count == 2);

        // The codes stand in the order of the answers, so NOW_UNLOCKING in front shows that the
        // chest waited for the egg's repeated request.
        Assert.Equal([OpenChestResultCode.NOW_UNLOCKING, OpenChestResultCode.OPENED], codes);
        Assert.Equal(egg, User.EggUnlocking!.ItemUID);
    }

    [Fact]
    public void OfTwoMonstersOfARaceTheChosenOneLevelsUp()
    {
        var twin = Account.Own("Monster_1");
        Account.Change(player => player.AddCandy(new Dictionary<string, int> { [twin] = 10 }));
        Launch();

        Assert.True(RunUntilAnswer<bool>(done => Menu.LevelUpMonster(twin, done)));
        Assert.False(RunUntilAnswer<bool>(done => Menu.LevelUpMonster(twin, done)));

        Restart();
        // The id matters as much as the count: had the other monster of the race got the level,
        // there would be one at level 2 as well.
        Assert.Equal(twin, Assert.Single(User.MonsterPool, monster => monster.level == 2).monsterUID);
    }

    [Fact]
    public void ARecolouringFillsItsOptionAndCostsStones()
    {
        Account.Own("MonsterSkin_frost");
        Account.Change(player => player.Earn(Currencies.RainbowStones, 20));
        Launch();
        var monster = User.MonsterPool[0];
        var skin = GameDataManager.Instance.GetBaseSkinForMonster(monster.monsterRaceID)!;
        var otherSkin = GameDataManager.Instance.MonsterSkinDefs.Single(family => family.Id == "frost");

        // Options are numbered from 1, so option 2 fills index 1 of this skin's array. Option 1 of
        // the other skin comes next and must leave index 0 here empty.
        Assert.True(RunUntilAnswer<bool>(done => Menu.RecolorMonster(2, monster, skin, done)));
        Assert.True(RunUntilAnswer<bool>(done => Menu.RecolorMonster(1, monster, otherSkin, done)));

        Assert.Equal([false, true, false], monster.skinGeneratedChromas[skin.Id].Select(option => option != null));
        AssertSameAfterRestart(user => new { user.RainbowStones, user.MonsterPool[0].skinGeneratedChromas });
    }

    [Fact]
    public void ATeamThatChangesDuringAnUploadIsSentWithTheNext()
    {
        Launch();
        // The launch brings an upload of its own. It has to be over, so that the one started below
        // belongs to this test.
        RunUntil(() => Logged.Any(line => line.Contains("Pool config uploaded")));
        User.SelectedTeamIndex = 1;
        Menu.SaveUserTeams();
        var firstUpload = Menu.UploadUserTeams();
        // The choice moves on to 2 while the upload of 1 is under way, so the end of that upload
        // must not mark it as stored.
        User.SelectedTeamIndex = 2;
        Menu.SaveUserTeams();
        RunUntil(() => firstUpload.IsCompleted);

        // If the second choice had been taken for stored, this call would have nothing to send and
        // the login would bring back 1.
        var upload = Menu.UploadUserTeams();
        RunUntil(() => upload.IsCompleted);

        AssertSameAfterRestart(user => user.SelectedTeamIndex);
    }

    /// <summary>
    /// A repeat that comes with time alone has up to 60 seconds, while a search or quitting must
    /// bring it about within 5.
    /// </summary>
    [Theory]
    [InlineData("wait", 60)]
    [InlineData("search", 5)]
    [InlineData("quit", 5)]
    public void TeamsThatCannotBeStoredAreSentAgainAndThePlayerIsTold(string occasion, double seconds)
    {
        Launch();
        RunUntil(() => Logged.Any(line => line.Contains("Pool config uploaded")));
        var address = GameConfig.PLAYFAB_SERVICE_ADDRESS;
        using var fullDisk = new HttpStub { Answer = _ => (503, "") };
        GameConfig.PLAYFAB_SERVICE_ADDRESS = fullDisk.Address;

        User.SelectedTeamIndex = 1;
        Menu.SaveUserTeams();
        Menu.UploadUserTeams().Forget();

        var notice = LocalizationManager.GetLocalizedValue("MainMenuManager_teamsUnsaved");
        // Seeing the notice proves that the upload has failed before the address is put right.
        RunUntil(() => Driver.Find("Toasts")?.GetInChildren<RichText>()?.Text == notice);
        GameConfig.PLAYFAB_SERVICE_ADDRESS = address;
        if (occasion == "search")
            StartSearch();
        else if (occasion == "quit")
            Application.Quit();
        Application.ResetQuit();
        Driver.Wait(seconds);
        // Reads the back end's record, since the local index has been 1 from the start and would
        // prove nothing.
        Assert.Equal("1", (string?)Account.GetRecord()["UserData"]!["SelectedTeamIndex"]!["Value"]);
    }

    [Fact]
    public void AnUploadThatARestartEndsIsRepeatedWithoutANotice()
    {
        Launch();
        RunUntil(() => Logged.Any(line => line.Contains("Pool config uploaded")));
        using var isRestarted = new ManualResetEventSlim();
        using var backEnd = new HttpStub
        {
            Answer = _ =>
            {
                // The answer is held until after the restart, so that the failure reaches a
                // session that has already ended.
                isRestarted.Wait();
                return (503, "");
            },
        };
        GameConfig.PLAYFAB_SERVICE_ADDRESS = backEnd.Address;

        User.SelectedTeamIndex = 1;
        Menu.SaveUserTeams();
        Menu.UploadUserTeams().Forget();
        RunUntil(() => backEnd.Requests.Count == 1);
        Restart();
        // The choice was never stored, so the login cannot bring it. The game must carry it over
        // the restart itself.
        Assert.Equal(1, User.SelectedTeamIndex);
        isRestarted.Set();

        RunUntil(() => (string?)Account.GetRecord()["UserData"]!["SelectedTeamIndex"]!["Value"] == "1");
        // Gives a notice about the old session's failure time to appear, so that its absence means
        // something.
        Driver.Wait(1);
        Assert.Null(Driver.Find("Toast"));
    }

    /// <summary>
    /// The bad answers are a server error, a success without a result, a result that is an array
    /// instead of an object, and a text where success should be true or false.
    /// </summary>
    [Theory]
    [InlineData(500, "")]
    [InlineData(200, """{"code":200,"data":{}}""")]
    [InlineData(200, """{"code":200,"data":{"FunctionResult":[1,2]}}""")]
    [InlineData(200, """{"code":200,"data":{"FunctionResult":{"success":"perhaps"}}}""")]
    public void AScriptThatFailsOrTalksNonsenseAnswersOnceAndChangesNothing(int status, string body)
    {
        var egg = Account.Own("Egg_4");
        Launch();
        var monster = User.MonsterPool[0].monsterUID;
        var chest = User.Chests[0].ItemInstanceId;
        using var backEnd = new HttpStub { Answer = _ => (status, body) };
        GameConfig.PLAYFAB_SERVICE_ADDRESS = backEnd.Address;

        Assert.Null(UseChest(chest, "open"));
        Assert.Null(UseEgg(egg, "open"));
        Assert.False(RunUntilAnswer<bool>(done => Menu.EvolveMonster(monster, done)));
        Assert.False(RunUntilAnswer<bool>(done => Menu.LearnSkill(monster, 2, done)));
        Assert.False(RunUntilAnswer<BuyShopItemResponse>(done => Menu.PurchaseSkin(new() { ItemId = "MonsterSkin_frost" }, done)).success);

        // The chest and the egg must still be there, and no change of a balance may wait to be
        // shown.
        Assert.Contains(User.Chests, owned => owned.ItemInstanceId == chest);
        Assert.Single(User.Eggs);
        Assert.Empty(Game.pendingPlayerDataEvents);
    }

    /// <summary>
    /// Waits for the callback and passes on its result alone. Null means that no usable result
    /// came.
    /// </summary>
    private OpenChestResult? UseChest(string id, string action, bool accelerate = false) => RunUntilAnswer<OpenChestResult?>(done =>
        Menu.OpenChest(new() { ItemInstanceId = id, action = action, accelerate = accelerate }, (_, result) => done(result)));

    private OpenEggResult? UseEgg(string id, string action, bool accelerate = false) => RunUntilAnswer<OpenEggResult?>(done =>
        Menu.OpenEgg(new() { ItemInstanceId = id, action = action, accelerate = accelerate }, (_, result) => done(result)));

    /// <summary>
    /// The selection is written as text before the restart, because User belongs to the new login
    /// afterwards. What the selector leaves out is not compared.
    /// </summary>
    private void AssertSameAfterRestart(Func<UserData, object> select)
    {
        var mirrored = Json.Write(select(User));
        Restart();
        Assert.Equal(Json.Write(select(User)), mirrored);
    }
}
