using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Makes sure that local servers run whenever the game logs in: at the launch, and at a restart when they are gone.</summary>
public sealed class ServerLauncher : IDisposable
{
    private readonly Func<Task<RunningServers>> _findOrStart;
    private Task<RunningServers>? _firstStart;

    /// <summary>Servers that were running already, as long as this game uses them.</summary>
    private RunningServers? _found;

    /// <summary>Begins at once, so that the servers start while the window opens.</summary>
    /// <param name="folder">The servers' data folder.</param>
    public ServerLauncher(ServerPorts ports, string folder, params string[] options)
    {
        _findOrStart = () => RunningServers.FindOrStart(ports, folder, options);
        _firstStart = Task.Run(_findOrStart);
        GameManager.PrepareServers = Prepare;
    }

    /// <summary>The servers' process, if this game has started it. It ends once this lets go of it and no battle runs.</summary>
    public ChildProgram? Child { get; private set; }

    /// <summary>The servers that all games of this user share.</summary>
    public static ServerLauncher StartShared() => new(ServerPorts.Default, Files.FindDataFolder(LocalServerProcess.Identifier));

    public void Dispose()
    {
        GameManager.PrepareServers = null;
        _found?.Dispose();
        Child?.Dispose();
    }

    private async Task Prepare()
    {
        var start = _firstStart ?? Task.Run(_findOrStart);
        _firstStart = null;
        var servers = await start;
        servers.Ports.ConfigureClient();
        _found?.Dispose();
        _found = servers.Child == null ? servers : null;
        if (servers.Child == null)
            return;
        Child?.Dispose();
        Child = servers.Child;
    }
}
