namespace MonsterFive.Workshop;

/// <summary>Runs "./game bench". A logged error fails it: a frame that skips work after an exception looks fast.</summary>
public static class BenchCommand
{
    /// <returns>The program's exit code: 0 if all budgets are kept and no error was logged.</returns>
    public static int Run(string[] args)
    {
        if (args.Length > 1)
        {
            Console.Error.WriteLine("usage: ./game bench [NAME]");
            return 1;
        }
        using var errors = new ErrorCounter();
        var exitCode = Benches.Run(args.FirstOrDefault());
        if (errors.Count == 0)
            return exitCode;
        Console.Error.WriteLine($"{errors.Count} errors were logged, so these figures cannot be trusted");
        return 1;
    }
}
