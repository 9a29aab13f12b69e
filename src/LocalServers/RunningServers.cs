using System.Diagnostics;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The servers as a game sees them: a process of their own, found or started.</summary>
public sealed class RunningServers : IDisposable
{
    private const string PortsFileName = "ports";
    private const string LockFileName = "start.lock";

    /// <summary>Real time, since no stepped clock moves another process along.</summary>
    private static readonly TimeSpan StartTimeout = TimeSpan.FromSeconds(30);

    /// <summary>Servers that were started on this data folder may be busy.</summary>
    private static readonly TimeSpan KnownPortTimeout = TimeSpan.FromSeconds(10);

    /// <summary>Another program on the port may never answer.</summary>
    private static readonly TimeSpan UnknownPortTimeout = TimeSpan.FromSeconds(0.5);

    /// <summary>Keeps servers running that another game has started.</summary>
    private readonly FileStream? _lease;

    private RunningServers(ServerPorts ports, ChildProgram? child, FileStream? lease = null)
    {
        Ports = ports;
        Child = child;
        _lease = lease;
    }

    public ServerPorts Ports { get; }

    /// <summary>None if another game started the servers.</summary>
    public ChildProgram? Child { get; }

    /// <summary>
    /// Uses the servers that run on this data folder, or starts some. They take free ports if another program holds
    /// one of theirs, and end when no game needs them any more.
    /// </summary>
    public static async Task<RunningServers> FindOrStart(ServerPorts ports, string folder, params string[] options)
    {
        Directory.CreateDirectory(folder);
        // Games that are launched together take turns, so that the second finds the servers of the first.
        await using var turn = await WaitForLock(() => new(Path.Combine(folder, LockFileName), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        var lease = await WaitForLock(() => ServerLease.Share(folder));
        var portsFile = Path.Combine(folder, PortsFileName);
        var known = ReadPorts(portsFile);
        if (known != null && await IsOpen(known, folder, KnownPortTimeout))
            return new(known, null, lease);
        if (known != ports && await IsOpen(ports, folder, UnknownPortTimeout))
            return new(ports, null, lease);
        await lease.DisposeAsync();
        RunningServers servers;
        try
        {
            servers = await Start(["--ports", ports.ToString(), "--data", folder, .. options]);
        }
        catch (IOException)
        {
            servers = await Start(["--ports", "any", "--data", folder, .. options]);
        }
        Files.WriteText(portsFile, servers.Ports.ToString());
        return servers;
    }

    /// <summary>Starts servers with these options. Throws an <see cref="IOException"/> if they do not open their ports.</summary>
    public static Task<RunningServers> Start(params string[] options) => Start(options, log: null);

    /// <inheritdoc cref="Start(string[])"/>
    /// <param name="log">Takes their log lines, which otherwise go to the standard error.</param>
    public static async Task<RunningServers> Start(string[] options, Action<string>? log)
    {
        var child = new ChildProgram("MonsterFive.LocalServers.dll", options, log);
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

    public void Dispose()
    {
        _lease?.Dispose();
        Child?.Dispose();
    }

    private static async Task<FileStream> WaitForLock(Func<FileStream> open)
    {
        var waited = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                return open();
            }
            catch (IOException) when (waited.Elapsed < StartTimeout)
            {
                await Task.Delay(50);
            }
        }
    }

    /// <summary>The ports of the servers that were started last; null if there is no note that can be read.</summary>
    private static ServerPorts? ReadPorts(string file)
    {
        try
        {
            return Files.Exists(file) ? ServerPorts.Read(Files.ReadText(file)) : null;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            return null;
        }
    }

    /// <summary>Not through the engine's client, whose answers wait for a frame: the servers start before the window does.</summary>
    private static async Task<bool> IsOpen(ServerPorts ports, string folder, TimeSpan timeout)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = timeout };
        try
        {
            return await client.GetStringAsync($"http://127.0.0.1:{ports.Http}/") == HttpServer.GetGreeting(folder);
        }
        catch (Exception exception) when (exception is HttpRequestException or SocketException or TaskCanceledException or UriFormatException)
        {
            return false;
        }
    }
}
