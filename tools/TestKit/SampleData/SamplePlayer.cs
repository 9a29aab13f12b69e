/*
 * Builds a sample player by way of a record shaped like the back end's reply, so that pages get
 * data that went through the game's own parsing. CreateRecord puts the record together with the
 * small helpers at the end, and Create parses it and then refills the teams after the first.
 * Items, unlocking entries and candy sit in separate parts of the record and are tied together
 * only by instance id, so an id must be spelled alike wherever it occurs. GrowPool extends a
 * player that already exists and reads the game's tables, which must be loaded by then.
 */
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// A player some weeks into the game, for pages that show what a player owns: nine monsters, five teams, battle chests
/// in each state, a daily chest, two eggs, a skin and some of every currency. Times count from the moment of the call.
/// </summary>
internal static class SamplePlayer
{
    /// <summary>
    /// Goes into the record, its account info and the parsed player alike, so the three agree on
    /// who is signed in.
    /// </summary>
    public const string Id = "5A3F09C2D7E1B846";
    public const string Name = "Marigold";

    /// <summary>The candy is all that a monster ever got, with what its levels have cost.</summary>
    private static readonly (int Race, int Level, int Candy)[] Monsters =
        [(2, 6, 102), (6, 8, 408), (7, 4, 48), (10, 5, 67), (11, 5, 120), (12, 3, 22), (1, 1, 3), (4, 2, 19), (9, 10, 1290)];

    /// <summary>A new player each time, so that a page may change what it is given.</summary>
    public static UserData Create()
    {
        var player = new UserData { PlayerId = Id, DisplayName = Name };
        player.ParseAllData(CreateRecord());
        // Starts at 1, so the first team stays as parsing left it.
        for (var index = 1; index < player.Teams.Count; index++)
        {
            var team = player.Teams[index];
            // Emptied first, so that no entry from parsing stays when the team is completed from
            // the shorter list.
            team.monsterEntries.Clear();
            // Each team is offered the pool from a later monster on: team 1 from the second, team
            // 4 from the fifth. That keeps the teams from all drawing on the same list.
            UserData.CompleteTeamIfNeeded(player.MonsterPool[index..], team);
        }
        return player;
    }

    /// <summary>Adds monsters of all races and levels until the pool has a size.</summary>
    public static void GrowPool(UserData player, int size)
    {
        var races = GameDataManager.Instance.MonsterDefs;
        // Counts on from the present size, so a pool that is already large enough is left alone,
        // and a second call continues the numbering.
        for (var i = player.MonsterPool.Count; i < size; i++)
        {
            // Races repeat in table order and levels run from 1 to 7. For i = 9 the level is 1 + 9
            // % 7 = 3.
            var item = Monster(int.Parse(races.Keys.ElementAt(i % races.Count)), level: 1 + i % 7);
            // Replaces the id made from the race, which would be the same for two monsters of one
            // race.
            item.ItemInstanceId = $"extra-{i}";
            var monster = UserData.ParseMonsterItem(item, races)!;
            var costs = GameDataManager.Instance.MonsterLevelUpCurves[races[monster.monsterRaceID].levelUpCurve];
            // With a total of 0, the candy left for the current level is minus what the levels
            // have cost, so turning the sign gives that cost.
            var spentCandy = -(int)MonsterData.GetCandyForCurrentLevel(monster.level, totalCandy: 0, costs);
            // Adds 0 to 69 candy to the cost, so the total always covers the level. For i = 9 it
            // is 117 % 70 = 47.
            monster.totalCandy = spentCandy + i * 13 % 70;
            player.MonsterPool.Add(monster);
        }
    }

    /// <summary>The player as the back end would send it.</summary>
    public static GetPlayerCombinedInfoResultData CreateRecord() => new()
    {
        PlayerId = Id,
        AccountInfo = new() { PlayerId = Id, DisplayName = Name },
        UserVirtualCurrency = new() { [Currencies.Gold] = 12_450, [Currencies.Gems] = 320, [Currencies.RainbowStones] = 14 },
        PlayerStatistics =
        [
            new() { Name = "Wins", Value = 87 },
            new() { Name = "Loses", Value = 52 },
            new() { Name = "Trophies", Value = 3 },
            new() { Name = GameConfig.FAME_KEY, Value = 640 },
            new() { Name = GameConfig.DAILY_KILLS_COUNTER_KEY, Value = 6 },
        ],
        UserInventory =
        [
            .. Monsters.Select(monster => Monster(monster.Race, monster.Level)),
            Item(UserData.ChestClass, ItemIds.ChestPrefix + 10, "chest-ready", hoursAgo: 9),
            Item(UserData.ChestClass, ItemIds.ChestPrefix + 11, "chest-unlocking", hoursAgo: 6),
            Item(UserData.ChestClass, ItemIds.ChestPrefix + 12, "chest-locked", hoursAgo: 2),
            Item(UserData.ChestClass, ItemIds.ChestPrefix + 20, "chest-daily", hoursAgo: 5),
            Item(UserData.EggClass, ItemIds.EggPrefix + 5, "egg-hatching", hoursAgo: 8),
            Item(UserData.EggClass, ItemIds.EggPrefix + 6, "egg-waiting", hoursAgo: 3),
            Item(UserData.MonsterSkinClass, ItemIds.MonsterSkinPrefix + "frost", "skin-frost", hoursAgo: 50),
        ],
        UserData = new() { [GameConfig.TRAINER_SKIN_ID_KEY] = Record("2") },
        UserReadOnlyData = new()
        {
            [GameConfig.TUTORIAL_PROGRESS_KEY] = Record("100"),
            [GameConfig.ABLE_TO_IGNORE_BOTS_KEY] = Record(bool.TrueString),
            [GameConfig.KO_CHEST_TIMER_ORIGIN] = Record(Clock.UtcNow.AddHours(-5).ToString("O")),
            [GameConfig.UNLOCKING_CHESTS_KEY] = JsonRecord(new[]
            {
                Unlocking("chest-ready", hoursAgo: 4),
                Unlocking("chest-unlocking", hoursAgo: 0.04),
            }),
            [GameConfig.UNLOCKING_EGGS_KEY] = JsonRecord(new[] { Unlocking("egg-hatching", hoursAgo: 0.26) }),
            ["Candy"] = JsonRecord(Monsters.ToDictionary(monster => MonsterId(monster.Race), monster => monster.Candy)),
        },
    };

    /// <summary>
    /// Names both the inventory item and its entry in the candy table. It depends on the race
    /// alone, so a race may occur only once in Monsters; a second one would make ToDictionary
    /// throw.
    /// </summary>
    private static string MonsterId(int race) => $"monster-{race}";

    private static ItemInstanceData Monster(int race, int level)
    {
        var item = Item(UserData.MonsterClass, GameConfig.MONSTER_ID_PREFIX + race, MonsterId(race), hoursAgo: 100);
        // The level travels as text in the item's custom data. Candy is not set here, because the
        // record keeps it in a table of its own.
        item.CustomData = new() { ["Level"] = $"{level}" };
        return item;
    }

    private static ItemInstanceData Item(string itemClass, string itemId, string instanceId, double hoursAgo) => new()
    {
        ItemClass = itemClass,
        ItemId = itemId,
        ItemInstanceId = instanceId,
        PurchaseDate = Clock.UtcNow.AddHours(-hoursAgo),
    };

    /// <summary>
    /// The id must be that of an item in the inventory, and the start should be later than its
    /// purchase: "chest-ready" was got 9 hours ago and started 4 hours ago. An hour's fraction
    /// gives minutes, so 0.04 is 2.4 minutes. "chest-locked" has no such entry.
    /// </summary>
    private static UnlockingContainerData Unlocking(string instanceId, double hoursAgo) =>
        new() { containerItemInstanceId = instanceId, startUnlockingTime = Clock.UtcNow.AddHours(-hoursAgo) };

    private static UserDataRecord Record(string value) => new() { Value = value, LastUpdated = Clock.UtcNow };

    /// <summary>
    /// A record's value is a string, so structured data is written as JSON inside it.
    /// </summary>
    private static UserDataRecord JsonRecord(object value) => Record(Json.Write(value));
}
