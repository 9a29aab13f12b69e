namespace MonsterFive.Workshop;

/// <summary>"./game bench [name]": measures and prints one line a figure.</summary>
public static class Benches
{
    /// <summary>The levels of the monsters whose battles are simulated.</summary>
    private static readonly int[] Levels = [1, 5, 10];

    // Data comes first, since it measures what runs for the first time.
    // Battles come after the pages, since to collect what they leave would hold up frames.
    private static readonly IBench[] All =
    [
        new DataBench(),
        new DrawingBench(),
        new ListBench(),
        new HomeBench(),
        new CollectionBench(),
        new ArenaBench(),
        new TrainerBench(),
        new BattleBench(),
        new BattleServerBench(),
        new LaunchBench(),
        .. Levels.Select(level => new LineBench(level)),
        .. Levels.Select(level => new SkillBench(level)),
        .. Levels.Select(level => new PlayerBench(level)),
        .. Levels.Select(level => new BuffBench(level)),
        // At every level, since at some of them a point of damage saves a blow, and one button wins more.
        .. Enumerable.Range(1, 10).Select(level => new ButtonBench(level)),
        // Below, most monsters know no skill that helps another.
        .. Enumerable.Range(4, 7).Select(level => new PairBench(level)),
        new CareerBench(),
    ];

    /// <returns>The program's exit code: 0 if all budgets are kept.</returns>
    public static int Run(string? name)
    {
        var chosen = Find(name);
        if (chosen.Length == 0)
        {
            Console.Error.WriteLine("There are: " + string.Join(", ", All.Select(bench => bench.Name)));
            return 1;
        }
        var isOk = true;
        var timed = chosen.Where(bench => bench.IsTimed).SelectMany(bench => bench.Measure());
        foreach (var figure in timed.Concat(BenchProcess.Measure(chosen.Where(bench => !bench.IsTimed))))
        {
            Console.WriteLine(figure);
            isOk &= figure.IsOk;
        }
        return isOk ? 0 : 1;
    }

    /// <param name="name">"balance" finds "balance/lines/1" too. Without a name it finds all.</param>
    internal static IBench[] Find(string? name) => [.. All.Where(bench => name is null || $"{bench.Name}/".StartsWith($"{name}/"))];
}
