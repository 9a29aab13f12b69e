namespace MonsterFive.Gallery;

/// <summary>"./game bench [name]": measures and prints one line a figure.</summary>
public static class Benches
{
    // Data comes first, since it measures what runs for the first time.
    private static readonly IBench[] All =
    [
        new DataBench(),
        new DrawingBench(),
        new ListBench(),
        new BattleBench(),
        new BattleServerBench(),
        new HomeBench(),
        new CollectionBench(),
        new ArenaBench(),
        new TrainerBench(),
        new LaunchBench(),
        new BalanceBench(level: 1),
        new BalanceBench(level: 5),
        new BalanceBench(level: 10),
    ];

    /// <returns>The program's exit code: 0 if all budgets are kept.</returns>
    public static int Run(string? name)
    {
        var chosen = All.Where(bench => name is null || bench.Name == name).ToArray();
        if (chosen.Length == 0)
        {
            Console.Error.WriteLine("There are: " + string.Join(", ", All.Select(bench => bench.Name).Distinct()));
            return 1;
        }
        var isOk = true;
        foreach (var figure in chosen.SelectMany(bench => bench.Measure()))
        {
            Console.WriteLine(figure);
            isOk &= figure.IsOk;
        }
        return isOk ? 0 : 1;
    }
}
