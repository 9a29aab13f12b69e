using System.Diagnostics;
using System.Globalization;
using MonsterFive.Desktop;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// How long a player waits for the menu: from the launch of a new process, with the start of its servers and its window, and on the
/// way back from a battle. And how much memory that process holds from battle to battle.
/// </summary>
public sealed class LaunchBench : IBench
{
    /// <summary>Starts the program as the game that is measured.</summary>
    public const string ClientOption = "--measure-launch";

    private const string WithBattle = "battle";
    private const int BattleSpeed = 20;
    private const int DrawingInterval = 30;
    private const int Launches = 3;

    /// <summary>Memory still grows in the first four, which fill the caches.</summary>
    private const int Battles = 10;

    /// <summary>
    /// Battles. Memory fluctuates by some megabytes, so the minimum of as many early ones is compared with that of late ones.
    /// </summary>
    private const int Span = 3;
    private const double Megabyte = 1024 * 1024;

    public string Name => "launch";

    public IEnumerable<Figure> Measure()
    {
        using var scratch = new ScratchFolder();
        // The first launch also creates the store, the account and the caches.
        var returns = RunGame<Return[]>(scratch.Path, WithBattle);
        var early = returns[^(2 * Span)..^Span].Min(back => back.Megabytes);
        var late = returns[^Span..].Min(back => back.Megabytes);
        var launchTimes = Enumerable.Range(0, Launches).Select(_ => RunGame<double>(scratch.Path)).Order().ToArray();
        return
        [
            new("launch to the menu", launchTimes[Launches / 2], "s", 2),
            new("battle back to the menu", returns[0].Seconds, "s", 1),
            new("resident memory, at its peak", returns[^1].PeakMegabytes, "MB", 600),
            new("resident memory, growth a battle", (late - early) / Span, "MB", 5),
        ];
    }

    /// <summary>The measured game's side. It prints what it has measured as JSON.</summary>
    /// <param name="args">The timestamp of its launch, a data folder, and "battle" to measure the way back in place of the launch.</param>
    public static int RunClient(string[] args)
    {
        var start = long.Parse(args[0], CultureInfo.InvariantCulture);
        var output = HeadlessClient.SilenceLog();
        Files.DataFolder = Path.Combine(args[1], "client");
        using var servers = new ServerLauncher(ServerPorts.Read("any"), Path.Combine(args[1], "servers"),
            "--speed", $"{BattleSpeed}", "--start-progress", NewPlayers.TutorialDone);
        GameWindow.Open(isHidden: true);

        Action runFrame = RunRealFrame;
        using var client = new HeadlessClient(() => runFrame(), BattleSpeed);
        client.Launch();
        object result = Stopwatch.GetElapsedTime(start).TotalSeconds;
        if (args.Contains(WithBattle))
            result = Enumerable.Range(0, Battles).Select(_ => FightAndReturn()).ToArray();
        // The next launch must not find these servers.
        servers.Child!.Kill();
        Window.Close();
        output.WriteLine(Json.Write(result));
        return 0;

        Return FightAndReturn()
        {
            runFrame = FastForwardWithPictures();
            client.Search();
            client.Fight();
            runFrame = RunRealFrame;
            RunRealFrame();
            var left = Stopwatch.GetTimestamp();
            client.LeaveBattle();
            var seconds = Stopwatch.GetElapsedTime(left).TotalSeconds;
            // Garbage that waits for its collection would hide a leak or look like one.
            GC.Collect();
            using var process = Process.GetCurrentProcess();
            return new(seconds, process.WorkingSet64 / Megabyte, process.PeakWorkingSet64 / Megabyte);
        }
    }

    private static T RunGame<T>(string folder, params string[] options)
    {
        using var game = WorkshopProcess.Start(ClientOption, [$"{Stopwatch.GetTimestamp()}", folder, .. options]);
        var line = game.FirstLine.Result ?? throw new IOException("The measured game has failed");
        game.WaitForExit(TimeSpan.FromSeconds(10));
        return Json.Read<T>(line)!;
    }

    /// <summary>Some frames are drawn, so that the battle's pictures reach the graphics card as they do for a player.</summary>
    private static Action FastForwardWithPictures()
    {
        var frames = new FastForward(BattleSpeed);
        return () =>
        {
            frames.Step();
            if (Clock.FrameCount % DrawingInterval == 0)
                Frame.Step(0);
        };
    }

    private static void RunRealFrame()
    {
        var start = Stopwatch.GetTimestamp();
        Frame.Run();
        FramePace.WaitForEnd(start);
    }

    /// <summary>One way back from a battle, and the resident memory at its end.</summary>
    private sealed record Return(double Seconds, double Megabytes, double PeakMegabytes);
}
