using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>"./game soak N [clients]": plays N rounds without a window, on as many clients at once, and says in one line how it went.</summary>
public static class Soak
{
    /// <summary>Starts the program as one of the clients.</summary>
    public const string ClientOption = "--headless";

    /// <summary>How many times faster than real.</summary>
    private const string Speed = "10";

    /// <summary>Milliseconds. Many clients share one machine with their servers, so it may take its time.</summary>
    private const int ConnectTimeout = 10_000;

    /// <returns>The program's exit code: 0 if nothing went wrong.</returns>
    public static int Run(string[] args)
    {
        var rounds = args.ElementAtOrDefault(0) ?? "1";
        var clients = 1;
        if (!uint.TryParse(rounds, out _) || args.Length > 1 && (!int.TryParse(args[1], out clients) || clients < 1))
        {
            Console.Error.WriteLine("soak needs numbers: how many rounds, and on how many clients");
            return 1;
        }
        var folder = Directory.CreateTempSubdirectory("soak-");
        using var servers = Task.Run(() => RunningServers.Start(
            "--ports", "any", "--speed", Speed, "--only-bots", "true", "--start-progress", NewPlayers.TutorialDone, "--data", folder.FullName)).Result;
        var children = Enumerable.Range(0, clients).Select(_ => StartClient(rounds, Speed, servers.Ports)).ToArray();
        var report = children.Select(child => SoakReport.Read(child.FirstLine.Result)).Aggregate((sum, one) => sum + one);
        foreach (var child in children)
            child.Dispose();
        servers.Child!.WaitForExit(TimeSpan.FromSeconds(10));
        folder.Delete(recursive: true);
        Console.WriteLine(report);
        return report.IsOk ? 0 : 1;
    }

    /// <summary>A client of its own process, which prints one <see cref="SoakReport"/>.</summary>
    public static ChildProgram StartClient(string rounds, string speed, ServerPorts ports, params string[] options) =>
        new("MonsterFive.dll", [ClientOption, rounds, speed, ports.ToString(), .. options]);

    /// <summary>The client's side.</summary>
    /// <param name="args">Rounds, speed, the servers' ports, and "no-bots" for one that fights only people or "friend" for one that challenges the other.</param>
    public static int RunClient(string[] args)
    {
        var output = HeadlessClient.SilenceLog();
        var log = new ErrorCounter(Log.Handler);
        Log.Handler = log;
        using var scratch = new ScratchFolder();
        GameInitialization.OnBeforeSplashScreen();
        GameInitialization.OnBeforeSceneLoad();
        ServerPorts.Read(args[2]).ConfigureClient();
        NetClient.ConnectTimeout = ConnectTimeout;

        var rounds = int.Parse(args[0], CultureInfo.InvariantCulture);
        var frames = new FastForward(double.Parse(args[1], CultureInfo.InvariantCulture));
        using var client = new HeadlessClient(frames.Step) { IgnoresBots = args.Contains("no-bots"), FightsFriend = args.Contains("friend") };
        try
        {
            client.Launch();
            for (var round = 0; round < rounds; round++)
                client.PlayRound();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        var report = new SoakReport(rounds, client.Finished, client.Stuck, log.Count);
        output.WriteLine(report);
        return report.IsOk ? 0 : 1;
    }
}
