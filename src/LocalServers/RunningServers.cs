using System.Diagnostics;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The servers as a game sees them: a process of their own, found or started.</summary>
public sealed class RunningServers : IDisposable
{
    /// <summary>Real time, since no stepped clock moves another process along.</summary>
    private static readonly TimeSpan StartTimeout = TimeSpan.FromSeconds(30);

    private RunningServers(ServerPorts ports, ChildProgram? child)
    {
        Ports = ports;
        Child = child;
    }

    public ServerPorts Ports { get; }

    /// <summary>None if another game started the servers.</summary>
    public ChildProgram? Child { get; }

    /// <summary>Uses the servers that run on these ports, or starts some there with the options. They end when no game needs them any more.</summary>
    public static async Task<RunningServers> FindOrStart(ServerPorts ports, params string[] options)
    {
        if (await IsOpen(ports))
            return new(ports, null);
        try
        {
            return await Start(["--ports", ports.ToString(), .. options]);
        }
        catch (IOException)
        {
            // Two games may start at once; then one of them finds the other's servers as soon as those have started.
            for (var start = Stopwatch.StartNew(); start.Elapsed < StartTimeout; await Task.Delay(100))
            {
                if (await IsOpen(ports))
                    return new(ports, null);
            }
            throw;
        }
    }

    /// <summary>Starts servers with these options. Throws an <see cref="IOException"/> if they do not open their ports.</summary>
    public static async Task<RunningServers> Start(params string[] options)
    {
        var child = new ChildProgram("MonsterFive.LocalServers.dll", options);
        try
        {
            if (await child.FirstLine.WaitAsync(StartTimeout) is { } line)
                return new(ServerPorts.Read(line[LocalServerProcess.Ready.Length..]), child);
        }
        catch (TimeoutException)
        {
            child.Kill();
        }
        child.Dispose();
        throw new IOException("The local servers did not start.");
    }

    public void Dispose() => Child?.Dispose();

    private static async Task<bool> IsOpen(ServerPorts ports) =>
        await Http.Get($"http://127.0.0.1:{ports.Http}/") is { IsSuccess: true } answer && answer.Text == HttpServer.Greeting;
}
