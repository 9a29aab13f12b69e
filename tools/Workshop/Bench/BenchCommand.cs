namespace MonsterFive.Workshop;

/// <summary>Runs "./game bench". A frame goes on after an exception, and would then be measured without the work that it left out.</summary>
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
