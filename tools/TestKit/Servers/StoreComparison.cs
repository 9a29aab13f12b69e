/*
 * Checks the menu against the servers' store by turning both sides into text and comparing the
 * strings. FindDifferences reads the stored player once, then collects the counters, chest slots,
 * egg slot, pool and team cells from the open menu. What the menu itself doesn't show is compared
 * between the signed-in player's data and the stored data instead. The Describe helpers give both
 * sides the same wording, so a change of format must go through them or everything will seem to
 * differ.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.TestKit;

/// <summary>Compares what the menu shows of the signed-in player with what the servers have stored.</summary>
public static class StoreComparison
{
    /// <summary>
    /// One line for each difference. Call it with no popup open. Counters that are still counting and pending requests make differences
    /// too, so wait until the list is empty.
    /// </summary>
    public static List<string> FindDifferences(ScratchServers servers)
    {
        var user = GameManager.Instance.UserData;
        var stored = servers.Run(transaction => new PlayerRecord(transaction, user.PlayerId).ReadUserData());
        var differences = new List<string>();

        // The stored amount is formatted as the counter does it, so two amounts that look alike on
        // the counter count as equal.
        Compare("gold", ReadCounter("Gold"), CounterFace.Format(stored.Gold));
        Compare("gems", ReadCounter("Gems"), CounterFace.Format(stored.Gems));
        Compare("rainbow stones", ReadCounter("RainbowStones"), CounterFace.Format(stored.RainbowStones));
        // Chests beyond the limit are left out on the stored side. The order is kept, so the same
        // chests in other slots are a difference.
        var battleChests = GetChests(stored, ChestData.ChestType.Battle).Take(ChestData.MaxBattleChests);
        Compare("battle chests", Join(ReadChestSlots()), Join(battleChests.Select(Describe)));
        // A stored daily chest is expected on the screen only after the tutorial.
        var hasDailyChest = stored.IsTutorialFinished && GetChests(stored, ChestData.ChestType.Daily).Any();
        Compare("daily chest", $"{ShowsDailyChest()}", $"{hasDailyChest}");
        // Tells only whether there is an egg; the ids are compared further down.
        Compare("egg", $"{ShowsContainer(Scenes.Find<UIEggSlot>()!)}", $"{stored.Eggs.Count > 0}");
        // Sorted on both sides, because the pool may be shown in another order than it is stored.
        Compare("monsters", Join(ReadPool().Order()), Join(stored.MonsterPool.Select(Describe).Order()));
        foreach (var cell in Scenes.FindAll<UIMonsterElementPanel>())
        {
            // A monster that the store lacks is skipped here, as the comparison of the pools
            // already reports it.
            if (cell.MonsterData is { } monster && stored.FindMonster(monster.monsterUID) is { } own && IsOnTeamPage(cell))
                Compare($"level of {own.nickName}", cell.Object.GetInChildren<MonsterCellFace>()!.Level.Text, MonsterLevels.GetLabel(own));
        }

        // These show only in popups, which read them from the player's data.
        CompareData("candy and skills", player => player.MonsterPool.Select(DescribeGrowth));
        CompareData("eggs", player => player.Eggs.Select(egg => egg.ItemInstanceId));
        CompareData("skins", player => player.MonsterSkins.Select(skin => skin.Id));
        return differences;

        // Applies one function to both players and sorts the results, so order alone is no
        // difference.
        void CompareData(string what, Func<UserData, IEnumerable<string>> list) =>
            Compare(what, Join(list(user).Order()), Join(list(stored).Order()));

        void Compare(string what, string shown, string saved)
        {
            if (shown != saved)
                differences.Add($"{what}: the screen has \"{shown}\", the store \"{saved}\"");
        }
    }

    private static string Join(IEnumerable<string> items) => string.Join(", ", items);

    /// <summary>
    /// The parent's name singles out the counter in the currencies panel from others of the same
    /// name. Single throws unless exactly one matches.
    /// </summary>
    private static string ReadCounter(string name) => Scenes.FindAll<CounterFace>()
        .Single(counter => counter.Object.Name == name && counter.Object.Parent?.Name == "CurrenciesPanel")
        .Label.Text;

    private static IEnumerable<ChestData> GetChests(UserData user, ChestData.ChestType type) =>
        user.Chests.Where(chest => chest.Type == type);

    private static ChestState GetState(Component slot) => slot.Object.Get<ChestSlotFace>()!.State;

    private static bool ShowsContainer(Component slot) => GetState(slot) != ChestState.Empty;

    /// <summary>
    /// Narrower than ShowsContainer: a state other than these two counts as no daily chest, even if
    /// it isn't Empty.
    /// </summary>
    private static bool ShowsDailyChest() => GetState(Scenes.Find<UIDailyChestPanel>()!) is ChestState.Counting or ChestState.Open;

    /// <summary>
    /// Empty slots are dropped before their chest is read. The slot's state stands for what the
    /// store keeps as a start time.
    /// </summary>
    private static IEnumerable<string> ReadChestSlots() => Scenes.FindAll<UIChestSlot>().Where(ShowsContainer).Select(
        slot => DescribeChest(slot.ChestData!.ItemInstanceId, isStarted: GetState(slot) is ChestState.Waiting or ChestState.Open));

    /// <summary>
    /// DateTime.MaxValue marks a chest whose unlocking has not been started.
    /// </summary>
    private static string Describe(ChestData chest) =>
        DescribeChest(chest.ItemInstanceId, isStarted: chest.StartUnlockingTimestamp != DateTime.MaxValue);

    private static string DescribeChest(string id, bool isStarted) => id + (isStarted ? " started" : " locked");

    /// <summary>
    /// Entries without an id hold no monster and would have no counterpart in the store.
    /// </summary>
    private static IEnumerable<string> ReadPool() => TeamPage.PoolEntries
        .Where(entry => entry.monsterUID != null)
        .Select(entry => DescribeMonster(entry.monsterUID!, entry.monsterRaceID, entry.level));

    /// <summary>
    /// Monster cells outside the team page are not checked for their level.
    /// </summary>
    private static bool IsOnTeamPage(UIMonsterElementPanel cell) => cell.Object.GetInParents<UIMonsterDataManager>() != null;

    private static string Describe(MonsterData monster) => DescribeMonster(monster.monsterUID, monster.monsterRaceID, monster.level);

    /// <summary>
    /// For example "m1 race 4 level 2". Since the level is part of it, a level that lags behind
    /// shows up as a difference in the pool.
    /// </summary>
    private static string DescribeMonster(string id, string race, int level) => $"{id} race {race} level {level}";

    /// <summary>
    /// Skills are sorted, so the order in which they were learned doesn't matter.
    /// </summary>
    private static string DescribeGrowth(MonsterData monster) =>
        $"{monster.monsterUID} {monster.totalCandy} [{string.Join(' ', monster.learnedSkills.Order())}]";
}
