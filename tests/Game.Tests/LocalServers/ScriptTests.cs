/*
 * Checks the scripts that the game runs on the servers: levelling, evolving, skills, chests, eggs,
 * skins and the starter. A test first brings the player's record into the needed state, partly
 * with SQL, then calls a script through Run and compares its answer and the record read
 * afterwards. Refused calls are listed in a table and share one test, which demands that nothing
 * has changed. The small helpers at the end build the arguments that the scripts read and find
 * things in the record.
 */
using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

public class ScriptTests(TestServers servers) : IClassFixture<TestServers>
{
    /// <summary>
    /// A new instance is made for each test, so each has a fresh player: 500 gold, 50 gems, 3
    /// rainbow stones and 10 candy for a monster.
    /// </summary>
    private readonly TestPlayer _player = servers.LogIn();

    /// <summary>
    /// The cases stay just short of what is allowed, so that only the named reason can refuse them.
    /// For example, 99 gold is one less than the first level costs, and paying 48 of 50 gems leaves
    /// 2 where the chest costs 3. A case with an empty first step uses the new player as it is.
    /// </summary>
    private static readonly Dictionary<string, RefusedScript> Refusals = new()
    {
        ["level without gold"] = new(player => SetGold(player, 99), "LevelUpMonster", Monster, "Not enough gold"),
        ["level without candy"] = new(player => SetMonster(player, "Level", "2"), "LevelUpMonster", Monster, "Not enough candy"),
        ["level instead of evolution"] = new(player => SetMonster(player, "Level", "4"),
            "LevelUpMonster", Monster, "It can only evolve now"),
        ["level beyond the last"] = new(player => SetMonster(player, "Level", "10", "10"),
            "LevelUpMonster", player => Monster(player, "10"), "It is at the last level"),
        ["evolution too early"] = new(player => SetMonster(player, "Level", "3"), "EvolveMonster", Monster, "It cannot evolve yet"),
        ["skill of a later level"] = new(_ => { }, "learnSkill", player => Skill(player, 2), "It cannot learn this skill yet"),
        ["skill of another race"] = new(_ => { }, "learnSkill", player => Skill(player, 7), "It cannot learn this skill yet"),
        ["skill that needs no learning"] = new(_ => { }, "learnSkill", player => Skill(player, 1), "It knows this skill already"),
        ["skill learned before"] = new(player => SetMonster(player, "LearnedSkills", "[2]", level: "3"),
            "learnSkill", player => Skill(player, 2), "It knows this skill already"),
        ["chest whose time was not started"] = new(_ => { },
            "UseContainer", player => Use(player.Find("Chest_10"), "open"), "Its time is not over yet"),
        ["chest for too few gems"] = new(player => player.Change(record => record.TryPay(Currencies.Gems, 48)),
            "UseContainer", player => Use(player.Find("Chest_10"), "open", accelerate: true), "Not enough gems"),
        ["time for a chest without one"] = new(player => player.Own("Chest_40"),
            "UseContainer", player => Use(player.Find("Chest_40"), "unlock"), "This chest needs no time"),
        ["daily chest after nine knock-outs"] = new(player =>
        {
            // Both steps are needed: the player must own the chest, and the knock-outs must be too
            // few. Nine are refused, while twelve are enough in the test of the daily chest.
            player.Own("Chest_20");
            player.Change(record => record.SetStatistic("DailyKillsCounter", 9));
        }, "UseContainer", player => Use(player.Find("Chest_20"), "open"), "More knock-outs are needed"),
        ["chest that is no chest"] = new(_ => { },
            "UseContainer", player => Use(player.Find("Monster_1"), "open"), "There is no such chest or egg"),
        ["third daily chest"] = new(player =>
        {
            // Two unopened daily chests are the limit, so the request for a third one is refused.
            player.Own("Chest_20");
            player.Own("Chest_20");
        }, "RequestDailyChest", _ => null, "There are enough daily chests already"),
        ["daily chest on the same day"] = new(
            player => player.Change(record => record.SetDate("KoChestTimerOrigin", DateTime.UtcNow.AddHours(-23))),
            "RequestDailyChest", _ => null, "It is too early for the next one"),
        ["daily chest in the tutorial"] = new(player => player.Change(record => record.SetText("TutorialProgress", "17")),
            "RequestDailyChest", _ => null, "The tutorial comes first"),
        ["skin for too few gems"] = new(_ => { }, "PurchaseSkin", _ => new { itemId = "MonsterSkin_frost" }, "Not enough gems"),
        ["skin that is not for sale"] = new(_ => { },
            "PurchaseSkin", _ => new { itemId = "MonsterSkin_base" }, "This skin is not for sale"),
        ["item that is no skin"] = new(_ => { }, "PurchaseSkin", _ => new { itemId = "Chest_41" }, "This skin is not for sale"),
        ["colours for a skin that is not bought"] = new(_ => { },
            "ReRollSkinColor", player => Colours(player, 1), "This skin is not bought yet"),
        ["colours for too few stones"] = new(player => player.Own("MonsterSkin_frost"),
            "ReRollSkinColor", player => Colours(player, 1), "Not enough rainbow stones"),
        ["colours in a fourth place"] = new(player => player.Own("MonsterSkin_frost"),
            "ReRollSkinColor", player => Colours(player, 4), "There are no such colours"),
        ["reward without an address"] = new(_ => { }, "ClaimRegisterReward", _ => null, "The account has no e-mail address yet"),
    };

    /// <summary>
    /// Only the names are handed to the test runner. They are plain text that can be shown and
    /// passed on, unlike the functions in the table.
    /// </summary>
    public static TheoryData<string> RefusalNames => [.. Refusals.Keys];

    [Theory]
    [MemberData(nameof(RefusalNames))]
    public void RefusedScriptChangesNothing(string name)
    {
        var (arrange, script, arguments, refusal) = Refusals[name];
        // Arranging comes before the first reading of the record, or its own changes would count
        // as changes by the script. It also comes before the arguments are built, since these may
        // look for an item that was only just added.
        arrange(_player);
        var before = _player.GetRecord();

        var answer = _player.Run(script, arguments(_player));

        Assert.Equal((false, refusal), ((bool)answer["success"]!, (string?)answer["message"]));
        // Comparing the whole record as text also catches a price that was taken before the
        // refusal, or an item that was altered.
        Assert.Equal(before.ToString(), _player.GetRecord().ToString());
    }

    [Fact]
    public void RepeatedRequestGetsItsAnswerWithoutPayingAgain()
    {
        _player.Own("MonsterSkin_frost");
        _player.Change(record => record.Earn(Currencies.RainbowStones, 10));

        // The first two calls carry the same request id and the third a new one. ToArray runs them
        // once and in order.
        var answers = new[] { "1", "1", "2" }
            .Select(request => (string)_player.Run("ReRollSkinColor", Colours(_player, 1), request)["message"]!)
            .ToArray();

        Assert.Equal(answers[0], answers[1]);
        // Only two of the three calls are paid: 3 + 10 - 2 * 5 = 3.
        Assert.Equal(3, _player.GetCurrency("RS"));
    }

    [Fact]
    public void ForeignItemsStayUntouched()
    {
        var other = servers.LogIn();
        var before = other.GetRecord();

        // The id is real but belongs to the other player, so the script must look at the owner and
        // not only at the item.
        Assert.False((bool)_player.Run("LevelUpMonster", Monster(other))["success"]!);
        Assert.False((bool)_player.Run("UseContainer", Use(other.Find("Chest_10"), "open", accelerate: true))["success"]!);

        Assert.Equal(before.ToString(), other.GetRecord().ToString());
    }

    [Fact]
    public void MonsterGrowsUpToItsEvolution()
    {
        var id = _player.Find("Monster_1");
        // This is enough candy for all levels below, so that only gold and the order of the steps
        // matter.
        _player.Change(record => record.AddCandy(new Dictionary<string, int> { [id] = 1000 }));
        SetGold(_player, 2000);

        // Level 4 is the last before the evolution, so the steps cannot be exchanged: evolving is
        // refused earlier, and a fifth level is refused until it is done.
        foreach (var level in new[] { 2, 3, 4 })
            Assert.True((bool)_player.Run("LevelUpMonster", Monster(_player))["success"]!, $"level {level}");
        Assert.True((bool)_player.Run("learnSkill", Skill(_player, 2))["success"]!);
        Assert.True((bool)_player.Run("EvolveMonster", Monster(_player))["success"]!);
        // The monster is still found as Monster_1 after its evolution, because the item keeps its
        // id and only its custom data names the new race.
        Assert.True((bool)_player.Run("LevelUpMonster", Monster(_player))["success"]!);

        // The six prices add up to 1150, which leaves 850 gold.
        Assert.Equal(2000 - 100 - 150 - 200 - 150 - 300 - 250, _player.GetCurrency("GC"));
        Assert.Equal("""{"Level":"5","LearnedSkills":"[2]","MonsterRaceID":"2"}""", Json.Write(FindItem(id)!["CustomData"]));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 3)]
    public void BattleChestOpensAfterItsTimeOrForGems(bool accelerate, int price)
    {
        var chest = _player.Find("Chest_10");
        Assert.Equal(OpenChestResultCode.NOW_UNLOCKING, CodeOf(_player.Run("UseContainer", Use(chest, "unlock"))));
        // Only one chest may be unlocking at a time, and the first one has only just been started.
        Assert.Equal(
            OpenChestResultCode.OTHER_CHEST_UNLOCKING,
            CodeOf(_player.Run("UseContainer", Use(_player.Own("Chest_11"), "unlock"))));
        // Moves the start back by 419 seconds instead of waiting, which makes the chest ready. The
        // accelerated case leaves the start as it is and pays 3 gems.
        if (!accelerate)
            Start("UnlockingChests", chest, DateTime.UtcNow.AddSeconds(-419));

        Assert.True(OpenChestResult.TryParse(_player.Run("UseContainer", Use(chest, "open", accelerate)), out var result));

        Assert.True(result!.success);
        Assert.InRange(result.Gold, 80, 140);
        Assert.InRange(result.Candy!.Values.Sum(), 14, 24);
        Assert.Equal(3, result.Candy.Count);
        // What the chest held is added to the 500 gold, 50 gems and 3 stones of a new player, and
        // the price is taken from the gems only.
        Assert.Equal(
            (500 + result.Gold, 50 - price + result.Gems, 3 + result.RainbowStones),
            (_player.GetCurrency("GC"), _player.GetCurrency("GS"), _player.GetCurrency("RS")));
        Assert.Null(FindItem(chest));
        var candy = Json.Read<Dictionary<string, int>>(ReadOnly("Candy"))!;
        // The chest's candy is added to the 10 that each monster had already.
        Assert.All(result.Candy, won => Assert.Equal(10 + won.Value, candy[won.Key]));
        // An entry left in the list would keep other chests from being started.
        Assert.Equal("[]", ReadOnly("UnlockingChests"));
    }

    [Fact]
    public void AChestThatIsReadyHoldsUpNoOther()
    {
        // The chest was started a day ago and is ready but unopened, so its entry is still in the
        // list when the next one is started.
        Start("UnlockingChests", _player.Find("Chest_10"), DateTime.UtcNow.AddDays(-1));
        Assert.Equal(OpenChestResultCode.NOW_UNLOCKING, CodeOf(_player.Run("UseContainer", Use(_player.Own("Chest_11"), "unlock"))));
    }

    [Fact]
    public void DailyChestComesOnceADayAndOpensForKnockOuts()
    {
        var granted = _player.Run("RequestDailyChest");
        var chest = (string)granted["data"]![0]!["ItemInstanceId"]!;
        Assert.Equal(ReadOnly("KoChestTimerOrigin"), (string?)granted["newKoChestTimerOrigin"]);
        // The player holds a single daily chest, below the limit of two, so it is the time since
        // the last one that refuses this.
        Assert.False((bool)_player.Run("RequestDailyChest")["success"]!);
        _player.Change(record => record.SetStatistic("DailyKillsCounter", 12));

        Assert.True((bool)_player.Run("UseContainer", Use(chest, "open"))["success"]!);

        // Opening uses up the knock-outs, so the next daily chest needs new ones.
        Assert.Equal(
            0,
            (int)_player.GetRecord()["PlayerStatistics"]!.First(row => (string?)row["StatisticName"] == "DailyKillsCounter")["Value"]!);
    }

    [Theory]
    [InlineData("Egg_1", "Monster_11")]
    [InlineData("Egg_6", "Monster_12")]
    public void EggHatchesAMissingMonsterAndTheNextOneStarts(string egg, string monster)
    {
        // This leaves Monster_12 as the only missing race. Egg_6 must hatch it, whereas Egg_1
        // hatches Monster_11, which the player has already.
        _player.OwnAllRaces(except: "Monster_12");
        var first = _player.Own(egg);
        var second = _player.Own("Egg_5");
        Assert.Equal(OpenChestResultCode.NOW_UNLOCKING, CodeOf(_player.Run("UseContainer", Use(first, "unlock"))));
        // Replaces the entry made by the unlock call with one from yesterday, so the egg can be
        // opened without gems.
        Start("UnlockingEggs", first, DateTime.UtcNow.AddDays(-1));

        var result = Json.Read<OpenEggResult>(_player.Run("UseContainer", Use(first, "open")))!;

        // Opening the first egg starts the second by itself and names it in the answer.
        Assert.Equal((monster, second), (result.Monster!.ItemId, result.nextEgg));
        Assert.NotNull(FindItem(result.Monster.ItemInstanceId));
        Assert.Contains(second, ReadOnly("UnlockingEggs"));
    }

    /// <summary>The tables may change, but what a player owns stays.</summary>
    [Fact]
    public void AnEggThatHasLeftTheTablesHoldsUpNoOther()
    {
        // Egg_99 stands for an egg that is not in the tables. It takes the place of the egg being
        // hatched, where it could block the others.
        var former = _player.Own("Egg_99");
        var first = _player.Own("Egg_4");
        var second = _player.Own("Egg_5");
        Start("UnlockingEggs", former, DateTime.UtcNow);

        var next = (string?)_player.Run("UseContainer", Use(first, "open", accelerate: true))["nextEgg"];

        // The former egg is passed over, and the second one is started although the first entry
        // was never finished.
        Assert.Equal(second, next);
        Assert.NotNull(FindItem(former));
    }

    [Fact]
    public void SkinIsBoughtOnceAndItsColoursAreKept()
    {
        _player.Change(record =>
        {
            record.Earn(Currencies.Gems, 200);
            record.Earn(Currencies.RainbowStones, 8);
        });
        // The name is sent in small letters and the item still comes back under its proper name,
        // so upper and lower case must not matter.
        Assert.Equal(
            "MonsterSkin_frost",
            (string?)_player.Run("PurchaseSkin", new { itemId = "monsterskin_frost" })["grantedItem"]!["ItemId"]);
        // The player could still pay for it with 130 gems, so only owning it already can be the
        // reason.
        Assert.False((bool)_player.Run("PurchaseSkin", new { itemId = "MonsterSkin_frost" })["success"]!);

        // The places are counted from 1 and filled out of order here, the third before the first.
        // The second call must keep what the first has stored, and the place between them stays
        // empty.
        var first = (string)_player.Run("ReRollSkinColor", Colours(_player, 3))["message"]!;
        var second = (string)_player.Run("ReRollSkinColor", Colours(_player, 1))["message"]!;

        // The skin costs 120 of the 50 + 200 gems, and two rolls cost 10 of the 3 + 8 stones.
        Assert.Equal((130, 1), (_player.GetCurrency("GS"), _player.GetCurrency("RS")));
        var monster = FindItem(_player.Find("Monster_1"))!;
        var kept = Json.Read<CompressedSkinGeneratedChromas>((string)monster["CustomData"]!["skinGenChroma1"]!)!;
        Assert.Equal("frost", kept.S);
        Assert.Equal([second, "", first], kept.O);
        var bodies = kept.O.Where(text => text != "")
            .Select(text => new GeneratedChromaOption(text))
            .Select(look => (look.chromaIndex, look.color1Index));
        // The pair of zeros counts as a third look, so three distinct ones mean that both rolls
        // differ from each other and from it.
        Assert.Equal(3, bodies.Append((0, 0)).Distinct().Count());
    }

    [Fact]
    public void StarterIsGivenOnce()
    {
        // Without items and with the tutorial at 0 the account is as it was before the choice of a
        // starter; a player from LogIn is past that.
        _player.Change(record =>
        {
            record.SetText("TutorialProgress", "0");
            record.Transaction.Execute($"DELETE FROM items WHERE player = {record.Id}");
        });

        var given = _player.Run("RequestStarter", new { StarterMonsterIndex = 1 });
        // Asks for a different starter, but must get the first answer again and no second monster.
        var again = _player.Run("RequestStarter", new { StarterMonsterIndex = 2 });

        Assert.Equal("Monster_4", (string?)given["monsterData"]!["ItemId"]);
        Assert.Equal(given.ToString(), again.ToString());
        Assert.Equal("1", ReadOnly("TutorialProgress"));
    }

    /// <summary>
    /// The calls name an unknown script, leave out an argument, give one of the wrong type, and
    /// send a list where an object is expected.
    /// </summary>
    [Theory]
    [InlineData("BuyEverything", "{}")]
    [InlineData("LevelUpMonster", "{}")]
    [InlineData("LevelUpMonster", """{"monsterItemId":7}""")]
    [InlineData("UseContainer", "[]")]
    public void UnreadableScriptCallIsAnError(string script, string arguments)
    {
        // Post sends the text as it stands, so arguments that are not an object can be tried. Two
        // dollar signs make only double braces placeholders and leave the single ones to the JSON.
        var (status, body) = _player.Post(
            "/Client/ExecuteCloudScript", $$"""{"FunctionName":"{{script}}","FunctionParameter":{{arguments}}}""");

        // The request itself succeeds and the error is inside the answer. That differs from a
        // refusal, which is a result with success set to false.
        Assert.Equal(200, status);
        Assert.NotNull(body["data"]!["Error"]!["Message"]);
        Assert.Null(body["data"]!["FunctionResult"]);
    }

    private static object Monster(TestPlayer player) => Monster(player, "1");

    /// <summary>
    /// The property names of these objects are what the scripts read from the request, so renaming
    /// one breaks the call.
    /// </summary>
    private static object Monster(TestPlayer player, string race) => new { monsterItemId = player.Find("Monster_" + race) };

    private static object Skill(TestPlayer player, int skillId) => new { monsterItemId = player.Find("Monster_1"), skillId };

    private static object Colours(TestPlayer player, int optionIndex) =>
        new { optionIndex, monsterItemId = player.Find("Monster_1"), skinId = "frost" };

    private static UseContainerRequest Use(string item, string action, bool accelerate = false) =>
        new() { ItemInstanceId = item, action = action, accelerate = accelerate };

    private static OpenChestResultCode CodeOf(JToken result) => (OpenChestResultCode)(int)result["resultCode"]!;

    /// <summary>
    /// Sets the exact amount, whereas Earn only adds. The values in the SQL stand without quotes
    /// because Execute takes them as parameters and does not paste them in as text.
    /// </summary>
    private static void SetGold(TestPlayer player, int gold) =>
        player.Change(record => record.Transaction.Execute(
            $"UPDATE currencies SET amount = {gold} WHERE player = {record.Id} AND code = {Currencies.Gold}"));

    private static void SetMonster(TestPlayer player, string key, string value, string race = "1", string level = "1")
    {
        // The later entry wins, so a key of "Level" replaces the level given before it: "Level"
        // with "2" stores only level 2, while "LearnedSkills" with "[2]" and level 3 stores both.
        // The custom data is replaced as a whole, and whatever it held before is gone.
        var custom = new Dictionary<string, string> { ["Level"] = level, [key] = value };
        player.Change(record => record.Transaction.Execute(
            $"UPDATE items SET custom_data = {Json.Write(custom)} WHERE player = {record.Id} AND item_id = {"Monster_" + race}"));
    }

    /// <summary>
    /// Writes a list with this single entry, so other containers that were being unlocked are
    /// dropped. The key decides between chests and eggs.
    /// </summary>
    private void Start(string key, string container, DateTime start) =>
        _player.Change(record => record.SetJson(key, new[]
        {
            new UnlockingContainerData { containerItemInstanceId = container, startUnlockingTime = start },
        }));

    /// <summary>
    /// Gives null for an item the player does not own, which the tests use to see that a chest is
    /// gone.
    /// </summary>
    private JToken? FindItem(string id) =>
        _player.GetRecord()["UserInventory"]!.FirstOrDefault(item => (string?)item["ItemInstanceId"] == id);

    /// <summary>
    /// The values are text even where they hold JSON, so callers parse them or compare the raw
    /// text. A missing key ends in an exception, not in null.
    /// </summary>
    private string ReadOnly(string key) => (string)_player.GetRecord()["UserReadOnlyData"]![key]!["Value"]!;

    /// <summary>
    /// Arguments is a function because item ids are only known once there is a player; null stands
    /// for a call without arguments.
    /// </summary>
    private sealed record RefusedScript(
        Action<TestPlayer> Arrange, string Script, Func<TestPlayer, object?> Arguments, string Refusal);
}
