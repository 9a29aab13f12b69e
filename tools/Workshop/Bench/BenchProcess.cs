using System.Collections.Concurrent;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Measures a bench in a process of its own, since a game's state is static. So several can share the cores.</summary>
public static class BenchProcess
{
    /// <summary>Starts the program as such a process.</summary>
    public const string Option = "--measure";

    /// <summary>The process's side. It prints the figures as JSON, unless an error was logged.</summary>
    /// <returns>The program's exit code.</returns>
    public static int Run(string name)
    {
        var output = HeadlessClient.SilenceLog();
        using var errors = new ErrorCounter();
        var figures = Benches.Find(name).Single().Measure().ToArray();
        if (errors.Count > 0)
            return 1;
        output.WriteLine(Json.Write(figures));
        return 0;
    }

    /// <summary>Returns each bench's figures, in order, as soon as they are there.</summary>
    internal static IEnumerable<Figure> Measure(IEnumerable<IBench> benches) =>
        Partitioner.Create(benches, EnumerablePartitionerOptions.NoBuffering)
            .AsParallel()
            .AsOrdered()
            .WithExecutionMode(ParallelExecutionMode.ForceParallelism)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(bench => Measure(bench.Name))
            .AsEnumerable()
            .SelectMany(figures => figures);

    private static Figure[] Measure(string name)
    {
        using var process = WorkshopProcess.Start(Option, name);
        return Json.Read<Figure[]>(process.FirstLine.Result ?? throw new IOException($"The bench {name} has failed"))!;
    }
}
