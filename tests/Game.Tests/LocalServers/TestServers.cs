using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>Fast servers with a store of their own, which must end with their game.</summary>
public sealed class TestServers : ScratchServers
{
    public TestServers() : this(["--speed", "20"]) { }

    internal TestServers(string[] options) : base([.. LongBattleTimeout, .. options]) { }

    public string Address => $"http://127.0.0.1:{Ports.Http}";

    /// <param name="change">What happens to the store while no server runs.</param>
    public void KillAndRestart(Action<StoreTransaction>? change = null)
    {
        Kill();
        if (change != null)
            Change(change);
        Start();
    }

    public TestPlayer LogIn(string? device = null) => new(this, device ?? Guid.NewGuid().ToString());

    public override void Dispose()
    {
        var hasEnded = WaitForExit();
        base.Dispose();
        Assert.True(hasEnded, "The servers outlived their game");
    }
}
