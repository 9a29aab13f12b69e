using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>All that a player owns and has done, for comparison with a later state.</summary>
internal sealed record Achievements
{
    private const int Owned = 1;
    private const int Started = 2;
    private const int Opened = 3;

    private const string Battles = "battles";
    private const string BattleChest = "Battle chest ";

    /// <summary>Values that never decrease: battles, levels, candy, learned skills.</summary>
    public Dictionary<string, int> Progress { get; init; } = [];

    /// <summary>How far each chest and egg has come. Opened ones stay in it.</summary>
    public Dictionary<string, int> Containers { get; init; } = [];

    public Dictionary<string, int> Money { get; init; } = [];

    /// <summary>Battle chests that a result has announced, and that the menu has not shown yet.</summary>
    public int AnnouncedChests { get; init; }

    /// <summary>The team as last confirmed, and its changes since. A kill may leave any of them.</summary>
    public List<string> Teams { get; init; } = [];

    private int BattleChests => AnnouncedChests + Containers.Keys.Count(name => name.StartsWith(BattleChest));

    /// <param name="earlier">A container that it knows and the player no longer has counts as opened.</param>
    public static Achievements Of(UserData user, string team, Achievements earlier)
    {
        var now = new Achievements
        {
            Progress = new() { [Battles] = user.TotalBattles },
            Containers = earlier.Containers.ToDictionary(pair => pair.Key, _ => Opened),
            Money = new() { ["gold"] = user.Gold, ["gems"] = user.Gems, ["rainbow stones"] = user.RainbowStones },
            Teams = [team],
        };
        foreach (var monster in user.MonsterPool)
        {
            now.Progress[$"level of {monster.monsterUID}"] = monster.level;
            now.Progress[$"form of {monster.monsterUID}"] = monster.raceOrder;
            now.Progress[$"candy of {monster.monsterUID}"] = monster.totalCandy;
            now.Progress[$"skills of {monster.monsterUID}"] = monster.learnedSkills.Count;
        }
        foreach (var chest in user.Chests)
            now.Containers[$"{chest.Type} chest {chest.ItemInstanceId}"] = GetStage(chest.StartUnlockingTimestamp);
        foreach (var egg in user.Eggs)
            now.Containers[$"egg {egg.ItemInstanceId}"] = GetStage(egg.StartUnlockingTimestamp);
        return now;
    }

    /// <summary>With what the result of a battle shows, which the player's data does not hold yet.</summary>
    public Achievements With(Standing before, Standing after) => this with
    {
        Progress = new(Progress) { [Battles] = after.Battles },
        Money = new(Money) { ["gold"] = after.Gold },
        AnnouncedChests = after.BattleChests - before.BattleChests,
    };

    /// <summary>One line for each thing that a later state lacks. That may be one step ahead, by a request that was pending.</summary>
    public List<string> FindLosses(Achievements later)
    {
        List<string> losses = [.. FindFalls(Progress, later.Progress), .. FindFalls(Containers, later.Containers)];
        if (later.BattleChests < BattleChests)
            losses.Add("the chest that the result has announced is missing");
        var hasOpened = Containers.Any(pair => pair.Value != Opened && later.Containers[pair.Key] == Opened);
        var hasRisen = later.Progress.Any(pair => pair.Value > Progress.GetValueOrDefault(pair.Key));
        var hasBought = later.Containers.Keys.Except(Containers.Keys).Any(name => name.StartsWith(nameof(ChestData.ChestType.Shop)));
        var hasEarned = later.Money["gold"] > Money.GetValueOrDefault("gold");
        if (hasOpened && !hasRisen && !hasEarned)
            losses.Add("a chest or egg is gone, and has left nothing");
        if (!hasOpened && !hasBought && !HasPaidForGrowth(later))
            losses.AddRange(FindFalls(Money, later.Money));
        if (Teams.Count > 0 && !Teams.Contains(later.Teams[0]))
            losses.Add($"the team was {Teams[0]}, and is {later.Teams[0]}");
        return losses;
    }

    /// <summary>A countdown may end before the next game looks.</summary>
    private static int GetStage(DateTime startOfCountdown) => startOfCountdown == DateTime.MaxValue ? Owned : Started;

    private static IEnumerable<string> FindFalls(Dictionary<string, int> before, Dictionary<string, int> after) => before
        .Where(pair => after.GetValueOrDefault(pair.Key) < pair.Value)
        .Select(pair => $"{pair.Key} was {pair.Value}, and is {after.GetValueOrDefault(pair.Key)}");

    private bool HasPaidForGrowth(Achievements later) =>
        Progress.Any(pair => pair.Key != Battles && later.Progress.GetValueOrDefault(pair.Key) > pair.Value);
}
