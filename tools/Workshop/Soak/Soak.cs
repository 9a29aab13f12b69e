using System.Diagnostics;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>"./game soak ROUNDS [CLIENTS]": games without a window play this many rounds each. The last line is the summary.</summary>
public static class Soak
{
    /// <summary>How many times faster than real time.</summary>
    private const int Speed = 40;

    /// <summary>From this many battles on, an unused skill or buff counts as an error. The rarest occurs about once in a hundred.</summary>
    private const int BattlesForEveryRow = 1000;

    /// <returns>The program's exit code: 0 if nothing went wrong.</returns>
    public static int Run(string[] args)
    {
        if (ReadCounts(args) is not var (rounds, clients))
            return 1;
        var time = Stopwatch.StartNew();
        var report = Play(clients, new() { Rounds = rounds, Speed = Speed }, Console.Error.WriteLine);
        using var scratch = new ScratchFolder();
        GameTables.Load();
        var missing = report.UsedRows.Report(Console.Out);
        if (report.Rounds >= BattlesForEveryRow)
            report = report with { Errors = report.Errors + missing };
        Console.WriteLine($"Most growth after the first round: {report.Growth}");
        Console.WriteLine($"It took {time.Elapsed.TotalSeconds:0} s");
        Console.WriteLine(report);
        return report.IsOk ? 0 : 1;
    }

    /// <summary>Starts servers and clients, each in a process of its own, and adds up their reports and the servers' log lines.</summary>
    /// <param name="log">Takes the text of every error, on a worker thread.</param>
    internal static SoakReport Play(int clients, SoakOrder order, Action<string> log)
    {
        var serverLines = 0;
        var isAgainstBots = order.Opponent == SoakOpponent.Bot;
        string[] options = ["--speed", $"{order.Speed}", "--only-bots", $"{isAgainstBots}", .. ScratchServers.LongBattleTimeout];
        using var servers = new ScratchServers(options, line =>
        {
            log("Servers: " + line);
            Interlocked.Increment(ref serverLines);
        });
        order = order with { Ports = servers.Ports, StorePath = servers.StorePath };
        var children = Enumerable.Range(0, clients).Select(number => SoakClient.Start(order with { Number = number }, log)).ToArray();
        var report = children.Select(child => SoakReport.Read(child.FirstLine.Result)).Aggregate((sum, one) => sum + one);
        foreach (var child in children)
            child.Dispose();
        if (servers.WaitForExit())
            return report with { Errors = report.Errors + serverLines };
        log("The servers outlive their players");
        return report with { Errors = report.Errors + serverLines + 1 };
    }

    /// <summary>Two numbers from 1, which is their default too. For anything else it prints the usage and returns null.</summary>
    internal static (int Count, int Clients)? ReadCounts(string[] args)
    {
        var numbers = Array.ConvertAll(args, text => int.TryParse(text, out var number) ? number : 0);
        if (numbers.Length <= 2 && numbers.All(number => number > 0))
            return (numbers.FirstOrDefault(1), numbers.Skip(1).FirstOrDefault(1));
        Console.Error.WriteLine("usage: ./game soak ROUNDS [CLIENTS] | soak kills KILLS [CLIENTS]");
        return null;
    }
}
