using System.Diagnostics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// One game of the random player, with trouble on the servers and the checks between its steps. The seed fixes the player's choices,
/// but not the servers' dice and timing: a game with the same seed is alike, not the same.
/// </summary>
internal sealed class ChanceGame : IDisposable
{
    private const int RememberedSteps = 30;
    private const int FirstBattleStep = 1;

    /// <summary>Steps from one comparison with the store until the next is due.</summary>
    private const int ComparisonInterval = 30;

    private readonly ChanceReport _report = new();
    private readonly Queue<string> _lastSteps = new();
    private readonly HashSet<string> _knownFaults = [];
    private readonly ScratchServers _servers;
    private readonly FaultLog _log;
    private readonly int _seed;
    private readonly ChancePace _pace;
    private readonly Driver _driver;
    private readonly ChancePlayer _player;
    private readonly ServerTrouble _trouble;
    private readonly Challenger _challenger;
    private readonly Visits _visits;
    private long? _restartFrame;
    private int _lastComparison = -ComparisonInterval;

    /// <param name="speed">That of the servers.</param>
    public ChanceGame(ScratchServers servers, FaultLog log, int seed, double speed)
    {
        var random = new Random(seed);
        _servers = servers;
        _log = log;
        _seed = seed;
        _pace = new(servers, random, speed);
        _driver = new(_pace.RunFrame);
        _player = new(_driver, random);
        _trouble = new(servers, random, _report);
        _challenger = new(servers, random);
        _visits = new(_report);
        log.IsTroubleExpected = () => _trouble.IsFelt || IsLeaving;
        GameManager.RestartGameEvent.Add(OnRestart);
    }

    /// <summary>If false, the servers run undisturbed and the player is alone on them.</summary>
    public bool TroublesServers { get; init; } = true;

    public WayOnCheck WayOn { get; init; } = new();

    /// <summary>Real time for which screen and store may differ, while counters count and answers are under way.</summary>
    public TimeSpan SettlingTime { get; init; } = TimeSpan.FromSeconds(15);

    /// <summary>A quit or a restart ends the social session, and the requests that wait for its answer fail in its next step.</summary>
    private bool IsLeaving => Application.IsQuitting || Clock.FrameCount <= _restartFrame + 2;

    /// <summary>
    /// Ends early when the player is stuck or screen and store differ, and late when it is not clear yet whether there is a way on.
    /// </summary>
    public ChanceReport Play(int steps)
    {
        for (var canGoOn = true; canGoOn && (_report.Steps < steps || WayOn.IsOverdue); _report.Steps++)
        {
            _pace.ChooseFrameTime();
            Remember(_player.Step(wantsHome: WayOn.IsAwayForLong));
            _visits.Look();
            canGoOn = CheckWayOn() && CheckStore();
            if (Application.HasQuit)
                LaunchAgain();
            if (TroublesServers)
            {
                Remember(_trouble.Step(mayKill: !WayOn.IsOverdue));
                Remember(_challenger.Step());
            }
            foreach (var fault in _log.TakeFaults())
                AddFault(fault);
        }
        return _report;
    }

    public void Dispose()
    {
        GameManager.RestartGameEvent.Remove(OnRestart);
        _challenger.Dispose();
        _trouble.Dispose();
        _driver.Dispose();
    }

    private void OnRestart() => _restartFrame = Clock.FrameCount;

    private bool CheckWayOn()
    {
        if (WayOn.Step(_player.Tapped) is not { } fault)
            return true;
        AddFault($"{fault}; the screen shows {string.Join(", ", _visits.Shown)}");
        return false;
    }

    /// <summary>With no popup open, the player pauses until the screen agrees with the store.</summary>
    private bool CheckStore()
    {
        // Until the first battle is won the tutorial covers the menu, which has not read the starter yet.
        var isCovered = GameManager.Instance.UserData.tutorialProgress <= FirstBattleStep;
        if (_report.Steps < _lastComparison + ComparisonInterval || _servers.IsFrozen || isCovered)
            return true;
        List<string> differences = [];
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < SettlingTime; _driver.Wait(1))
        {
            if (!Whereabouts.IsOnPage || Whereabouts.Home.GetPopupStackCount() > 0 || !_trouble.IsConnected)
                return true;
            differences = StoreComparison.FindDifferences(_servers);
            if (differences.Count == 0)
                break;
            Thread.Sleep(5);
        }
        _lastComparison = _report.Steps;
        _report.Comparisons++;
        if (differences.Count > 0)
            AddFault(string.Join('\n', differences));
        return differences.Count == 0;
    }

    private void LaunchAgain()
    {
        Remember("the game has quit, and is started again");
        Application.ResetQuit();
        GameManager.Instance.ClientManager.RestartGame();
    }

    private void Remember(string? step)
    {
        if (step == null)
            return;
        _lastSteps.Enqueue($"  {_report.Steps}: {step}");
        if (_lastSteps.Count > RememberedSteps)
            _lastSteps.Dequeue();
    }

    private void AddFault(string fault)
    {
        if (!_knownFaults.Add(fault))
            return;
        var log = string.Join('\n', _log.Recent.Select(line => "  log " + line));
        _report.Faults.Add($"FAULT with seed {_seed} at step {_report.Steps}: {fault}\n{string.Join('\n', _lastSteps)}\n{log}");
    }
}
