using System.Diagnostics;
using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>
/// How long a player waits for the menu: from the launch of a new process, with the start of its servers and its window, and on the
/// way back from a battle.
/// </summary>
public sealed class LaunchBench : IBench
{
    /// <summary>Starts the program as the game that is measured.</summary>
    public const string ClientOption = "--measure-launch";

    private const string WithBattle = "battle";
    private const int BattleSpeed = 20;
    private const int Launches = 3;

    /// <summary>The hidden window has no screen that would hold it to this.</summary>
    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);

    public string Name => "launch";

    public IEnumerable<Figure> Measure()
    {
        using var scratch = new ScratchFolder();
        // The first launch also makes the store, the account and the caches.
        var returnTime = RunGame(scratch.Path, WithBattle);
        var launchTimes = Enumerable.Range(0, Launches).Select(_ => RunGame(scratch.Path)).Order().ToArray();
        return
        [
            new("launch to the menu", launchTimes[Launches / 2], "s", 2),
            new("battle back to the menu", returnTime, "s", 1),
        ];
    }

    /// <summary>The measured game's side. It prints the seconds that it took.</summary>
    /// <param name="args">The timestamp of its launch, a data folder, and "battle" to measure the way back in place of the launch.</param>
    public static int RunClient(string[] args, Action<bool> openWindow)
    {
        var start = long.Parse(args[0], CultureInfo.InvariantCulture);
        var output = HeadlessClient.SilenceLog();
        Files.DataFolder = Path.Combine(args[1], "client");
        using var servers = new ServerLauncher(ServerPorts.Read("any"), Path.Combine(args[1], "servers"), "--speed", $"{BattleSpeed}");
        openWindow(true);

        Action runFrame = RunRealFrame;
        using var client = new HeadlessClient(() => runFrame());
        client.Launch();
        if (args.Contains(WithBattle))
        {
            runFrame = new FastForward(BattleSpeed).Step;
            client.Search();
            client.Fight();
            runFrame = RunRealFrame;
            RunRealFrame();
            start = Stopwatch.GetTimestamp();
            client.LeaveBattle();
        }
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // The next launch must not find these servers.
        servers.Child!.Kill();
        Window.Close();
        output.WriteLine(seconds);
        return 0;
    }

    private static double RunGame(string folder, params string[] options)
    {
        using var game = new ChildProgram("MonsterFive.dll", [ClientOption, $"{Stopwatch.GetTimestamp()}", folder, .. options]);
        var line = game.FirstLine.Result ?? throw new IOException("The measured game has failed");
        game.WaitForExit(TimeSpan.FromSeconds(10));
        return double.Parse(line, CultureInfo.InvariantCulture);
    }

    private static void RunRealFrame()
    {
        var start = Stopwatch.GetTimestamp();
        Frame.Run();
        var rest = FrameTime - Stopwatch.GetElapsedTime(start);
        if (rest > TimeSpan.Zero)
            Thread.Sleep(rest);
    }
}
