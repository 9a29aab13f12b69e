using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>Fast servers with a store of their own, in a process that can be killed and started again.</summary>
public sealed class TestServers : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly string[] _options;
    private RunningServers _running;

    public TestServers() : this(["--speed", "20"]) { }

    internal TestServers(string[] options)
    {
        _options = options;
        _running = Start();
    }

    public ServerPorts Ports => _running.Ports;

    public string Address => $"http://127.0.0.1:{Ports.Http}";

    public string StorePath => _folder.File("players.db");

    /// <param name="change">What happens to the store while no server runs.</param>
    public void KillAndRestart(Action<StoreTransaction>? change = null)
    {
        _running.Child!.Kill();
        _running.Dispose();
        if (change != null)
            Change(change);
        _running = Start();
    }

    public TestPlayer LogIn(string? device = null) => new(this, device ?? Guid.NewGuid().ToString());

    /// <summary>Sets the stage in the store, beside the running servers.</summary>
    public void Change(Action<StoreTransaction> change)
    {
        using var store = new Store(StorePath);
        store.Run(change);
    }

    public void Dispose()
    {
        Assert.True(_running.Child!.WaitForExit(TimeSpan.FromSeconds(10)), "The servers outlived their game");
        _running.Dispose();
        _folder.Dispose();
    }

    private RunningServers Start() => Task.Run(() => RunningServers.Start(["--ports", "any", "--data", _folder.Path, .. _options])).Result;
}
