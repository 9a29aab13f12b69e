using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Freezes or kills the servers at random. Killed ones come back at once, at the game's next login, or at a later one.</summary>
internal sealed class ServerTrouble : IDisposable
{
    /// <summary>Mean number of steps between two.</summary>
    private const int MenuFreezeInterval = 80;
    private const int BattleFreezeInterval = 300;
    private const int KillInterval = 2500;
    private const int TutorialKillInterval = 700;

    /// <summary>Longer than the battle connection's time-out.</summary>
    private static readonly TimeSpan LongFreeze = TimeSpan.FromSeconds(5);

    /// <summary>For so long after the menu is back, requests from before may still fail.</summary>
    private static readonly TimeSpan Aftermath = TimeSpan.FromSeconds(1);

    private readonly Func<Task>? _formerPreparation = GameManager.PrepareServers;
    private readonly ScratchServers _servers;
    private readonly Random _random;
    private readonly ChanceReport _report;
    private readonly Gifts _gifts;
    private readonly Stopwatch _sinceTrouble = new();

    /// <summary>The state machine that has lost its servers; null once another has opened the menu.</summary>
    private ClientStateMachine? _cutOff;
    private bool _isKilled;

    public ServerTrouble(ScratchServers servers, Random random, ChanceReport report)
    {
        _servers = servers;
        _random = random;
        _report = report;
        _gifts = new(random);
        GameManager.PrepareServers = PrepareServers;
    }

    public bool IsConnected => _cutOff == null;

    /// <summary>The game has a reason to log errors and to show an alert. A short freeze is none.</summary>
    public bool IsFelt => !IsConnected || _sinceTrouble.IsRunning && _sinceTrouble.Elapsed < Aftermath;

    private static GameManager Game => GameManager.Instance;

    /// <returns>What has happened; null for nothing.</returns>
    public string? Step(bool mayKill)
    {
        if (!IsConnected)
        {
            WatchRecovery();
            return null;
        }
        var needsGifts = Whereabouts.IsMenuOpen && Game.UserData.IsTutorialFinished && !_gifts.HasReceived(Game.UserData.PlayerId);
        if (mayKill && (needsGifts || _random.OnceIn(Game.UserData.IsTutorialFinished ? KillInterval : TutorialKillInterval)))
            return Kill();
        if (ScratchServers.CanFreeze && !_servers.IsFrozen && _random.OnceIn(NetClient.IsReady ? BattleFreezeInterval : MenuFreezeInterval))
            return Freeze(isLong: mayKill && NetClient.IsReady && _random.OnceIn(12));
        return null;
    }

    public void Dispose() => GameManager.PrepareServers = _formerPreparation;

    private void WatchRecovery()
    {
        var needsRestart = _isKilled && Game.ClientManager == _cutOff;
        if (_servers.IsFrozen || !Whereabouts.IsMenuOpen || needsRestart)
            return;
        _cutOff = null;
        _isKilled = false;
        _sinceTrouble.Restart();
    }

    private string Freeze(bool isLong)
    {
        var time = isLong ? LongFreeze : TimeSpan.FromMilliseconds(_random.Next(20, 300));
        if (isLong)
            _cutOff = Game.ClientManager;
        _servers.Freeze(time);
        _report.Freezes++;
        return $"the servers freeze for {time.TotalMilliseconds} ms";
    }

    private string Kill()
    {
        _cutOff = Game.ClientManager;
        _isKilled = true;
        _servers.Kill();
        _report.Kills++;
        // Only a game in the menu is sure to read its record anew.
        if (Whereabouts.IsMenuOpen && Game.UserData.IsTutorialFinished)
            _servers.Change(transaction => _gifts.Give(new PlayerRecord(transaction, Game.UserData.PlayerId)));
        if (!_random.OnceIn(3))
            return "the servers are killed";
        _servers.Start();
        return "the servers are killed and restarted";
    }

    private Task PrepareServers()
    {
        if (_servers.IsRunning || !_random.OnceIn(4))
            _servers.Start();
        _servers.Ports.ConfigureClient();
        return Task.CompletedTask;
    }
}
