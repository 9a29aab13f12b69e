using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>All servers that a player needs on one machine.</summary>
internal static class LocalServerProcess
{
    /// <summary>Names the servers' own data folder.</summary>
    public const string Identifier = "MonsterFive.Servers";

    /// <summary>Begins the line that tells of the open ports.</summary>
    public const string Ready = "ready ";

    [SuppressMessage("CodeQuality", "IDE0052", Justification = "Held from the decision to end until the process is gone.")]
    private static FileStream? _lease;

    /// <summary>Runs until no game needs it any more. Ends at once if other servers run on the data folder.</summary>
    public static async Task Run(ServerSettings settings, TextWriter output)
    {
        using var claim = StoreClaim.TryTake(Files.DataFolder);
        if (claim == null)
            return;
        if (settings.Ports.FindTaken() is { } taken)
            throw new IOException($"Another program holds port {taken}.");
        GameTables.Load();
        using var echo = new EchoServer(settings.Ports.Echo);
        using var store = Store.OpenWithBackup(Path.Combine(Files.DataFolder, "players.db"));
        var titleData = store.Run(transaction =>
        {
            NewPlayers.SeedBots(transaction);
            Seasons.EndIfOver(transaction);
            return new TitleData(transaction, echo.Port, settings);
        });
        using var battles = new BattleServer(store, settings);
        using var social = new SocialServer(settings.Ports.Social, store, settings.Speed);
        var workers = new HttpWorkers();
        await using var http = await HttpServer.Start(settings.Ports.Http,
            new BackEndRoutes(store, titleData, settings.StartProgress, workers).Map,
            new MatchmakerRoutes(new(store, battles, social, settings), workers).Map);

        var ports = new ServerPorts(http.Port, social.Port, battles.Port, echo.Port);
        StoreClaim.WritePorts(Files.DataFolder, ports);
        output.WriteLine(Ready + ports);
        await WaitForExit(() => battles.IsNeeded || social.HasPlayers || !ServerLease.TryTakeAlone(Files.DataFolder, out _lease));
    }

    /// <summary>
    /// The standard input closes when the game ends, however it ends; another game may still be playing then, or a battle run on. The
    /// game's Ctrl+C and the end of its terminal are not meant for its servers. A machine that shuts down is.
    /// </summary>
    private static async Task WaitForExit(Func<bool> isNeeded)
    {
        var stopped = new TaskCompletionSource();
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, StopIfAlone);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, StopIfAlone);
        await Task.WhenAny(stopped.Task, Console.OpenStandardInput().CopyToAsync(Stream.Null));
        while (isNeeded() && !stopped.Task.IsCompleted)
            await Task.WhenAny(stopped.Task, Task.Delay(200));

        void StopIfAlone(PosixSignalContext signal)
        {
            signal.Cancel = true;
            if (!Console.IsInputRedirected)
                stopped.TrySetResult();
        }

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stopped.TrySetResult();
        }
    }
}
