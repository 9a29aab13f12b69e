using System.Diagnostics;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The servers as a game sees them: a process of their own, found or started.</summary>
public sealed class RunningServers : IDisposable
{
    private const string LockFileName = "start.lock";
    private const string StartFailure = "The local servers did not start.";

    /// <summary>
    /// Real time, since no stepped clock moves another process along. A busy machine may take half a minute, and a second try is no faster.
    /// </summary>
    private static readonly TimeSpan StartTimeout = TimeSpan.FromSeconds(60);

    /// <summary>For one try. An old note may name a port that another program has taken since, which may never answer.</summary>
    private static readonly TimeSpan GreetingTimeout = TimeSpan.FromSeconds(5);

    private static readonly TimeSpan RetryPause = TimeSpan.FromMilliseconds(50);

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
    /// one of theirs, and end when no game needs them any more. Throws an <see cref="IOException"/> if none come to answer, which is a
    /// <see cref="DataFolderException"/> if they could save nothing.
    /// </summary>
    public static async Task<RunningServers> FindOrStart(ServerPorts ports, string folder, params string[] options)
    {
        Files.RequireRoom(folder);
        try
        {
            return await FindOrStartInTurn(ports, folder, options);
        }
        catch (UnauthorizedAccessException exception)
        {
            // A lock file belongs to another user, whose game has run on this folder.
            throw new DataFolderException(folder, exception);
        }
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
        throw new IOException(StartFailure);
    }

    public void Dispose()
    {
        _lease?.Dispose();
        Child?.Dispose();
    }

    private static async Task<RunningServers> FindOrStartInTurn(ServerPorts ports, string folder, string[] options)
    {
        // Games that are launched together take turns, so that the second finds the servers of the first.
        var lockPath = Path.Combine(folder, LockFileName);
        await using var turn = await WaitForLock(() => new(lockPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        var lease = await WaitForLock(() => ServerLease.Share(folder));
        var isLeaseNeeded = false;
        try
        {
            var found = await Find(folder);
            if (found == null && await TryStart(ports, folder, options) is { } started)
                return started;
            // Servers that a killed game has left starting may have come first.
            found ??= await Find(folder) ?? throw new IOException(StartFailure);
            isLeaseNeeded = true;
            return new(found, null, lease);
        }
        finally
        {
            if (!isLeaseNeeded)
                await lease.DisposeAsync();
        }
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
                await Task.Delay(RetryPause);
            }
        }
    }

    /// <summary>The ports of the servers that run on the folder, which may still be starting or be busy; null if none run.</summary>
    private static async Task<ServerPorts?> Find(string folder)
    {
        for (var waited = Stopwatch.StartNew(); StoreClaim.IsTaken(folder); await Task.Delay(RetryPause))
        {
            if (StoreClaim.ReadPorts(folder) is { } ports && await IsOpen(ports, folder))
                return ports;
            if (waited.Elapsed > StartTimeout)
                throw new IOException("The local servers do not answer.");
        }
        return null;
    }

    /// <summary>On the wanted ports if they are free, or else on others; null if neither works.</summary>
    private static async Task<RunningServers?> TryStart(ServerPorts ports, string folder, string[] options)
    {
        string[] choices = ports.FindTaken() == null ? [ports.ToString(), "any"] : ["any"];
        foreach (var choice in choices)
        {
            try
            {
                return await Start(["--ports", choice, "--data", folder, .. options]);
            }
            catch (IOException)
            {
                // The servers have logged the reason, or have left the store to others.
            }
        }
        return null;
    }

    /// <summary>Not through the engine's client, whose answers wait for a frame: the servers start before the window does.</summary>
    private static async Task<bool> IsOpen(ServerPorts ports, string folder)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = GreetingTimeout };
        try
        {
            return await client.GetStringAsync($"http://127.0.0.1:{ports.Http}/") == HttpServer.GetGreeting(folder);
        }
        catch (Exception exception) when (exception
            is HttpRequestException or SocketException or TaskCanceledException or UriFormatException)
        {
            return false;
        }
    }
}
