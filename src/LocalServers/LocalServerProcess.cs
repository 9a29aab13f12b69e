using System.Runtime.InteropServices;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>All servers that a player needs on one machine.</summary>
internal static class LocalServerProcess
{
    /// <summary>Begins the line that tells of the open ports.</summary>
    public const string Ready = "ready ";

    /// <summary>Runs until the game that started it has ended.</summary>
    public static async Task Run(ServerSettings settings, TextWriter output)
    {
        GameTables.Load();
        using var store = new Store(Path.Combine(Files.DataFolder, "players.db"));
        using var echo = new EchoServer(settings.Ports.Echo);
        var titleData = store.Run(transaction =>
        {
            NewPlayers.SeedBots(transaction);
            Seasons.EndIfOver(transaction);
            return new TitleData(transaction, echo.Port);
        });
        await using var http = await HttpServer.Start(settings.Ports.Http, new BackEndRoutes(store, titleData, settings.StartProgress).Map, MatchmakerRoutes.Map);

        output.WriteLine(Ready + (settings.Ports with { Http = http.Port, Echo = echo.Port }));
        await WaitForEnd();
    }

    /// <summary>The standard input closes when the game ends, however it ends. Its Ctrl+C is not meant for its servers.</summary>
    private static async Task WaitForEnd()
    {
        var stopped = new TaskCompletionSource();
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Console.IsInputRedirected ? signal => signal.Cancel = true : Stop);
        await Task.WhenAny(stopped.Task, Console.OpenStandardInput().CopyToAsync(Stream.Null));

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stopped.TrySetResult();
        }
    }
}
