using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>What the random player did and found, in one game or in all.</summary>
public sealed class ChanceReport
{
    public int Steps { get; set; }

    public int BattlesEnded { get; set; }

    public int Comparisons { get; set; }

    public int Freezes { get; set; }

    public int Kills { get; set; }

    /// <summary>How often each screen, popup and tutorial step was reached. Those never reached stand at 0.</summary>
    public Dictionary<string, int> Visits { get; set; } = [];

    /// <summary>Each with its seed, the steps that led to it and the game's last log lines.</summary>
    public List<string> Faults { get; set; } = [];

    public void Add(ChanceReport other)
    {
        Steps += other.Steps;
        BattlesEnded += other.BattlesEnded;
        Comparisons += other.Comparisons;
        Freezes += other.Freezes;
        Kills += other.Kills;
        Faults.AddRange(other.Faults);
        foreach (var (place, count) in other.Visits)
            Visits[place] = Visits.GetValueOrDefault(place) + count;
    }

    public string ListVisits() =>
        string.Join('\n', Visits.OrderBy(visit => visit.Key, StringComparer.Ordinal).Select(visit => $"{visit.Value,7}  {visit.Key}"));

    public override string ToString() =>
        $"{Steps} steps, {Visits.Values.Count(count => count > 0)} of {Visits.Count} places reached, {BattlesEnded} battles ended, "
        + $"{Comparisons} comparisons with the store, {DescribeFreezes()}, {Kills} kills, {Faults.Count} faults";

    private string DescribeFreezes() => ScratchServers.CanFreeze ? $"{Freezes} freezes" : "no freezes (not possible on Windows)";
}
