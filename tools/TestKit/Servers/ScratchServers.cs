using System.Diagnostics;
using System.Globalization;
using MonsterFive.LocalServers;

namespace MonsterFive.TestKit;

/// <summary>Local servers on free ports and a temporary store, in a process that can be frozen, killed and started again.</summary>
public class ScratchServers : IDisposable
{
    private static readonly TimeSpan ExitTimeout = TimeSpan.FromSeconds(60);

    private readonly string _folder = Directory.CreateTempSubdirectory("monster-five-servers-").FullName;
    private readonly string[] _options;
    private readonly Action<string>? _log;
    private RunningServers? _running;
    private Process? _freezer;

    /// <summary>Returns when the servers answer.</summary>
    /// <param name="options">The servers' command line, without ports and data folder. By default new players have done the
    /// tutorial.</param>
    /// <param name="log">Takes the servers' log lines, on a worker thread. Without it they go to the standard error.</param>
    public ScratchServers(string[] options, Action<string>? log = null)
    {
        _options = options;
        _log = log;
        Start();
    }

    /// <summary>Options for servers whose battles must survive the stalls of a busy machine.</summary>
    public static string[] LongBattleTimeout => ["--battle-timeout", "40000"];

    /// <summary>They change with every start.</summary>
    public ServerPorts Ports { get; private set; }

    public string StorePath => Path.Combine(_folder, "players.db");

    public bool IsRunning => _running != null;

    public static bool CanFreeze => !OperatingSystem.IsWindows();

    public bool IsFrozen => _freezer is { HasExited: false };

    /// <summary>Starts them again after a <see cref="Kill"/>, on the same store.</summary>
    public void Start()
    {
        string[] options = ["--ports", "any", "--data", _folder, "--start-progress", NewPlayers.TutorialDone, .. _options];
        _running ??= Task.Run(() => RunningServers.Start(options, _log)).Result;
        Ports = _running.Ports;
    }

    public void Kill()
    {
        _running?.Child!.Kill();
        _running?.Dispose();
        _running = null;
    }

    /// <summary>
    /// Suspends the process for some real time, and returns at once. A shell does it, so that the servers resume even if this process
    /// ends meanwhile.
    /// </summary>
    public void Freeze(TimeSpan time)
    {
        if (!CanFreeze)
            throw new PlatformNotSupportedException("Windows has no signal that stops a process.");
        if (_running == null || IsFrozen)
            return;
        var id = _running.Child!.Id;
        _freezer?.Dispose();
        _freezer = Process.Start("sh", ["-c", string.Create(CultureInfo.InvariantCulture,
            $"exec 2>/dev/null; kill -STOP {id}; sleep {time.TotalSeconds:0.000}; kill -CONT {id}")]);
    }

    /// <summary>Reads or writes the store, whether or not the servers run.</summary>
    public T Run<T>(Func<StoreTransaction, T> work)
    {
        using var store = new Store(StorePath);
        return store.Run(work);
    }

    public void Change(Action<StoreTransaction> change)
    {
        using var store = new Store(StorePath);
        store.Run(change);
    }

    /// <summary>Lets the servers end as they do after their game. False if they stay, as they do while a player is connected.</summary>
    public bool WaitForExit() => _running?.Child!.WaitForExit(ExitTimeout) ?? true;

    public virtual void Dispose()
    {
        Kill();
        _freezer?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
