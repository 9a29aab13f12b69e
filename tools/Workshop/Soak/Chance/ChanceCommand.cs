using System.Diagnostics;
using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// "./game soak chance STEPS [SEED]": a monkey test of the whole game, without a window. The steps are divided into games with seeds
/// that follow each other; each has a process, servers and an account of its own.
/// </summary>
public static class ChanceCommand
{
    /// <summary>Starts the program as one of the games.</summary>
    public const string GameOption = "--chance";

    private const int StepsPerGame = 10_000;
    private const int GamesAtOnce = 3;

    /// <summary>How many times faster than real time the battles run.</summary>
    private const int Speed = 40;

    /// <returns>The program's exit code: 0 if no fault was found.</returns>
    public static int Run(string[] args)
    {
        if (ReadArguments(args) is not var (steps, seed))
        {
            Console.Error.WriteLine("soak chance needs numbers: how many steps, and the first seed");
            return 1;
        }
        var time = Stopwatch.StartNew();
        var report = Play(steps, seed);
        Console.WriteLine(report.ListVisits());
        Console.WriteLine($"{report} in {time.Elapsed.TotalSeconds:0} s");
        return report.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Each game's faults and summary go to the standard error as it ends.</summary>
    public static ChanceReport Play(int steps, int firstSeed)
    {
        var total = new ChanceReport();
        var games = (steps + StepsPerGame - 1) / StepsPerGame;
        var started = -1;
        Parallel.For(0, GamesAtOnce, _ =>
        {
            for (int game; (game = Interlocked.Increment(ref started)) < games;)
            {
                var report = PlayInChild(Math.Min(StepsPerGame, steps - game * StepsPerGame), firstSeed + game);
                lock (total)
                {
                    total.Add(report);
                    report.Faults.ForEach(Console.Error.WriteLine);
                    Console.Error.WriteLine($"seed {firstSeed + game}: {report}");
                }
            }
        });
        return total;
    }

    /// <summary>The child's side. It prints its report as one line.</summary>
    /// <param name="args">Steps and seed. Every fourth seed, from 1 on, begins with the tutorial.</param>
    public static int RunGame(string[] args)
    {
        var steps = int.Parse(args[0], CultureInfo.InvariantCulture);
        var seed = int.Parse(args[1], CultureInfo.InvariantCulture);
        var output = HeadlessClient.SilenceLog();
        using var scratch = new ScratchFolder();
        using var log = new FaultLog();
        var progress = seed % 4 == 1 ? 0 : UserData.TutorialFinished;
        using var servers = new ScratchServers(["--speed", $"{Speed}", "--start-progress", $"{progress}"], log.ReadServerLine);
        Configure();
        using var game = new ChanceGame(servers, log, seed, Speed);
        Scenes.Load(BootstrapScene.Name);
        // Used before its scene stands, the loading screen would be made without a picture.
        Frame.StepUndrawn(0);
        output.WriteLine(Json.Write(game.Play(steps)));
        return 0;
    }

    private static (int Steps, int Seed)? ReadArguments(string[] args)
    {
        if (args.Length is 0 or > 2 || !int.TryParse(args[0], out var steps) || steps < 1)
            return null;
        return int.TryParse(args.ElementAtOrDefault(1) ?? "1", out var seed) ? (steps, seed) : null;
    }

    private static ChanceReport PlayInChild(int steps, int seed)
    {
        using var child = WorkshopProcess.Start(GameOption, $"{steps}", $"{seed}");
        var line = child.FirstLine.Result;
        child.WaitForExit(TimeSpan.FromSeconds(10));
        return Json.Read<ChanceReport>(line ?? "") ?? new() { Faults = [$"seed {seed}: the game has crashed"] };
    }

    private static void Configure()
    {
        HeadlessClient.StartProcess();
        Application.AddressOpener = _ => { };
        // The popups for contact and rating are offered only with an address.
        GameConfig.STORE_PAGE_ADDRESS = "https://store.invalid";
        GameConfig.COMMUNITY_CHAT_ADDRESS = "https://chat.invalid";
        PlayfabService.INTERVAL /= Speed;
    }
}
