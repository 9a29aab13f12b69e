/*
 * Feeds hand-made store records to UserData and checks the player that comes out and the lines
 * logged on the way. The constructor stops the game's clock at 12:00 UTC on the first of May 2026,
 * so the start times in the tests are reckoned against that noon. Item, Records and Starts build
 * the input, which ParseAllData, LoadDataFromInventory or ParseInbox then reads. Clock.Provider is
 * static, so Dispose has to put the former one back.
 */
using Microsoft.Extensions.Time.Testing;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class UserDataTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the provider from before
    /// the test.
    /// </summary>
    private readonly TimeProvider _formerClock = Clock.Provider;
    private readonly FakeTimeProvider _clock = new(new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly LogRecorder _log = new();
    private readonly UserData _user = new();

    public UserDataTests()
    {
        SmallWorld.Create();
        // Nine hours off UTC, so a time wrongly turned into local time shows: 10:00Z would come
        // out as 19:00.
        _clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("+9", TimeSpan.FromHours(9), "+9", "+9"));
        Clock.Provider = _clock;
    }

    public void Dispose()
    {
        Clock.Provider = _formerClock;
        _log.Dispose();
    }

    [Fact]
    public void RecordBecomesThePlayer()
    {
        // Counts the gold events and stays 0 although the record brings 10 gold: reading a record
        // tells no listener.
        var told = 0;
        _user.OnGoldChangedEvent += _ => told++;
        _user.ParseAllData(new()
        {
            UserInventory =
            [
                Item("Monster", "Monster_1", "m1", new()
                {
                    ["Level"] = "2", ["Nickname"] = "Al", ["LearnedSkills"] = "[5]",
                    ["skinGenChroma1"] = """{"S":"base","O":["[1,2,3,4,5]","",""]}""",
                    ["skinGenChroma3"] = """{"S":"frost","O":["","",""]}""",
                }),
                Item("Monster", "Monster_1", "m2", new() { ["MonsterRaceID"] = "2", ["Level"] = "x" }),
                Item("Monster", "Monster_", "m3"),
                Item("Monster", "Monster_99", "m4"),
                Item("Chest", "Chest_10", "c1"), Item("Chest", "Chest_77", "c2"),
                Item("Egg", "Egg_4", "e1"), Item("MonsterSkin", "MonsterSkin_frost", "s1"), Item("Ticket", "Any", "t1"),
            ],
            UserReadOnlyData = Records(("Candy", """{"m1":"70","m2":"?"}"""), ("TutorialProgress", "100"), ("AbleToIgnoreBots", "true"),
                ("KoChestTimerOrigin", "2026-05-01T10:00:00Z"), ("LastAdRewarded", "yesterday"), ("ReconnectionData", "room")),
            UserData = Records(
                ("SeenNews", """["n1"]"""),
                ("TrainerSkinId", "2"),
                ("MessageInbox", """[{"Type":0,"Data":{"PreviousFame":5}},{"Type":0}]""")),
            UserVirtualCurrency = new() { ["GC"] = 10 },
            PlayerStatistics = [new() { Name = "Fame", Value = 450 }, new() { Name = "Loses", Value = 3 }],
        });

        // m2 takes its race from MonsterRaceID and not from its item ID, Monster_1. Its level "x"
        // and candy "?" cannot be read and count as 0. m3 and m4 are left out for their IDs.
        Assert.Equal([("Al", "m1", "1", 2, 3, 70), ("Bog", "m2", "2", 0, 3, 0)], _user.MonsterPool.Select(monster =>
            (monster.nickName, monster.monsterUID, monster.monsterRaceID, monster.level, monster.monsterEvoFamily, monster.totalCandy)));
        var first = _user.MonsterPool[0];
        Assert.True(first.HasLearnedSkill(5));
        // The frost entry has three empty options, so nothing of it is kept; base stays with one
        // option out of three.
        Assert.Equal(["base"], first.skinGeneratedChromas.Keys);
        Assert.Equal(5, first.skinGeneratedChromas["base"][0]!.color4Index);
        Assert.Equal((4, "base"), (first.raceOrder, first.selectedSkin));

        Assert.True(_user.Chests is [{ Name: "Oak", Id: "10", Type: ChestData.ChestType.Battle, monstersToDefeat: 2 }]);
        Assert.True(_user.Eggs is [{ Name: "Speckled", Id: "4" }] && _user.MonsterSkins is [{ Id: "frost", ItemInstanceId: "s1" }]);
        Assert.Single(_user.Tickets);
        Assert.Equal((100, true, 2, "room"), (_user.tutorialProgress, _user.ableToIgnoreBots, _user.trainerSkinID, _user.ReconnectionData));
        // "yesterday" is no date and gives DateTime.MinValue. DateTime equality compares ticks and
        // ignores the kind, so only the hour is checked here.
        Assert.Equal((new DateTime(2026, 5, 1, 10, 0, 0), DateTime.MinValue), (_user.KoChestTimerOrigin, _user.LastAdReardReceivedTime));
        Assert.Equal((10, 0, 0), (_user.Gold, _user.Gems, told));
        Assert.Equal((450, 2, 0, 3), (_user.Fame, _user.ArenaLevel, _user.Wins, _user.TotalBattles));
        // The inbox yields the last message of the record first: the one without Data, then the
        // one with PreviousFame 5.
        Assert.Equal([null, 5], _user.messageInbox.Select(message => (int?)message.Data?["PreviousFame"]));
        Assert.Equal(5, _user.Teams.Count);
        Assert.Equal(
            [
                "Warning: Inventory contains monster with invalid ID: Monster_",
                "Warning: Error parsing monster pool (inventory). Unknown MonsterRaceID (99)",
            ],
            _log.Lines.Where(line => line.StartsWith("Warning")));
    }

    /// <summary>
    /// Start plus unlock time is held against 12:00. With 120 minutes, 10:30 ends at 12:30 and
    /// still runs, while 09:59 ended at 11:59 and no longer counts. When both chests run, c2, which
    /// started later, is chosen and one error is logged.
    /// </summary>
    [Theory]
    [InlineData(120, "10:30", "", "c1")]
    [InlineData(120, "09:59", "", "")]
    [InlineData(240, "09:59", "", "c1")]
    [InlineData(1, "11:58", "", "")]
    [InlineData(120, "10:30", "11:00", "c2")]
    public void AChestUnlocksForTheTimeOfItsDefinition(int minutes, string first, string second, string unlocking)
    {
        GameDataManager.Instance.ChestDefs[0].unlockTimeInSeconds = minutes * 60;
        _user.LoadDataFromInventory([Item("Chest", "Chest_10", "c1"), Item("Chest", "Chest_10", "c2")], null,
            Records(("UnlockingChests", Starts(("c1", first), ("c2", second)))), []);
        Assert.Equal(unlocking, _user.ChestUnlocking);
        Assert.Equal(second == "" ? 0 : 1, _log.Lines.Count(line => line.StartsWith("Error: [UserData] - Detected multiple chests")));
        Assert.Equal(second == "", _user.Chests[1].StartUnlockingTimestamp == DateTime.MaxValue);
    }

    /// <summary>
    /// An egg started at 10:30 is done by noon; one started at 11:20 or 11:30 is not. A finished
    /// egg is shown first. Between equals the purchase date decides and not the start: in the third
    /// case "old" wins with 11:30 over 11:20.
    /// </summary>
    [Theory]
    [InlineData("11:30", "10:30", "new", true)]
    [InlineData("10:30", "10:30", "old", true)]
    [InlineData("11:30", "11:20", "old", false)]
    [InlineData("", "11:20", "new", false)]
    [InlineData("", "", null, false)]
    public void FinishedEggComesBeforeARunningOne(string old, string recent, string? shown, bool unlocked)
    {
        var first = Item("Egg", "Egg_4", "new");
        var second = Item("Egg", "Egg_4", "old");
        // Bought a day earlier but listed second, so the order of Eggs below comes from the
        // purchase date and not from the inventory.
        second.PurchaseDate = first.PurchaseDate!.Value.AddDays(-1);
        _user.LoadDataFromInventory([first, second], null, Records(("UnlockingEggs", Starts(("old", old), ("new", recent)))), []);
        Assert.Equal(["old", "new"], _user.Eggs.Select(egg => egg.ItemInstanceId));
        Assert.Equal((shown, unlocked), (_user.EggUnlocking?.ItemUID, _user.EggUnlocking?.unlocked ?? false));
    }

    [Fact]
    public void AnEggTakesItsWholeTimeWhenTheClocksGoForward()
    {
        // Clocks jump from 12:00 to 13:00 at the very moment where the test clock stands. By local
        // time the egg would have run from 11:30 to 13:00, 90 minutes and enough to finish it; in
        // truth it has run for 30.
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 12, 0, 0), month: 5, day: 1),
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(new(1, 1, 1, 12, 0, 0), month: 10, day: 1));
        _clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.Zero, "summer", "summer", "summer", [summer]));

        _user.LoadDataFromInventory([Item("Egg", "Egg_4", "e1")], null, Records(("UnlockingEggs", Starts(("e1", "11:30")))), []);

        Assert.False(_user.EggUnlocking!.unlocked);
    }

    /// <summary>The clock may have run ahead in an earlier session.</summary>
    [Fact]
    public void AStartInTheFutureCountsAsNow()
    {
        const string later = "2027-05-01T10:00:00Z";
        _user.LoadDataFromInventory([Item("Chest", "Chest_10", "c1"), Item("Egg", "Egg_4", "e1")], null, Records(
            ("UnlockingChests", Starts(("c1", "23:00"))),
            ("UnlockingEggs", Starts(("e1", "23:00"))),
            ("KoChestTimerOrigin", later),
            ("LastAdRewarded", later)), []);

        DateTime[] starts =
        [
            _user.Chests[0].StartUnlockingTimestamp,
            _user.Eggs[0].StartUnlockingTimestamp,
            _user.KoChestTimerOrigin,
            _user.LastAdReardReceivedTime,
        ];
        // Exact equality works because the fake clock stands still between the load and this line.
        Assert.All(starts, start => Assert.Equal(Clock.UtcNow, start));
    }

    [Fact]
    public void WhatCannotBeReadHidesNothingBesideIt()
    {
        // No chest type can be read from "Whistle", so c1 is dropped and c2 has to be the one
        // chest left.
        GameDataManager.Instance.ChestDefs.Add(new() { id = 11, chestType = "Whistle" });

        _user.ParseAllData(new()
        {
            UserInventory =
            [
                Item("Monster", "Monster_1", "m1", new()
                {
                    ["LearnedSkills"] = "{",
                    ["skinGenChroma1"] = """{"S":"frost","O":["[1]","",""]}""",
                    ["skinGenChroma2"] = """{"S":"base","O":["[1,2,3,4,5]","",""]}""",
                }),
                Item("Chest", "Chest_11", "c1"), Item("Chest", "Chest_10", "c2"),
            ],
            UserData = Records(("SeenNews", "null"), ("TrainerSkinId", "2")),
            UserReadOnlyData = Records(
                ("UnlockingChests", """["c2",null,{"containerItemInstanceId":"c2","startUnlockingTime":"2026-05-01T11:30:00"}]""")),
        });

        Assert.Equal(["base"], Assert.Single(_user.MonsterPool).skinGeneratedChromas.Keys);
        // The string and the null in the list are passed over, and the third entry still gives its
        // start.
        Assert.Equal(new DateTime(2026, 5, 1, 11, 30, 0), Assert.Single(_user.Chests).StartUnlockingTimestamp);
        Assert.Equal(2, _user.trainerSkinID);
        Assert.Equal(5, _log.Lines.Count(line => line.StartsWith("Warning")));
    }

    [Fact]
    public void TheLastBattleIsForgottenWithItsEntry()
    {
        // The same UserData is loaded twice; the entry missing from the second record has to clear
        // what the first one set.
        _user.LoadDataFromInventory([], null, Records(("ReconnectionData", "room")), []);
        _user.LoadDataFromInventory([], null, [], []);
        Assert.Equal("", _user.ReconnectionData);
    }

    [Fact]
    public void UnreadableInboxStaysAsItWas()
    {
        // Put there beforehand, so that an inbox emptied by a failed parse would show. Even null,
        // which is valid JSON, counts as a failure.
        _user.messageInbox.Push(new());
        _user.ParseInbox(Records(("MessageInbox", "null")));
        _user.ParseInbox(Records(("MessageInbox", "{")));
        Assert.Single(_user.messageInbox);
        Assert.Equal(2, _log.Lines.Count(line => line.StartsWith("Error: Exception parsing player inbox: ")));
    }

    /// <summary>
    /// All items share one purchase date, so a test about their order has to change it. Without
    /// custom data, CustomData is null and not empty.
    /// </summary>
    private static ItemInstanceData Item(string itemClass, string id, string instance, Dictionary<string, string>? custom = null) =>
        new()
        {
            ItemClass = itemClass,
            ItemId = id,
            ItemInstanceId = instance,
            CustomData = custom,
            PurchaseDate = new(2026, 4, 1, 0, 0, 0, DateTimeKind.Utc),
        };

    private static Dictionary<string, UserDataRecord> Records(params (string Key, string Value)[] records) =>
        records.ToDictionary(record => record.Key, record => new UserDataRecord { Value = record.Value });

    /// <summary>Times of the first of May, in UTC without saying so; empty for one that has not started.</summary>
    private static string Starts(params (string Item, string Time)[] starts) => Json.Write(starts.Where(start => start.Time != "")
        .Select(start => new { containerItemInstanceId = start.Item, startUnlockingTime = $"2026-05-01T{start.Time}:00" }));
}
