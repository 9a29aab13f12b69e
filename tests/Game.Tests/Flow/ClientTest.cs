using System.Diagnostics;
using System.Globalization;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>
/// The whole game without a window, against local servers. Every test has an account and a data folder of its own and begins with
/// <see cref="Launch"/>. Game time and servers run ten times as fast as the wall clock, which stays real.
/// </summary>
public abstract class ClientTest : GameTest
{
    /// <summary>For tests that play for minutes of game time. They need servers of their own.</summary>
    protected const int HighSpeed = 30;

    protected const int UsualSpeed = 10;

    /// <summary>Players are never matched with each other there, since another test may have left a search behind.</summary>
    private static readonly Lazy<TestServers> SharedServers = new(() =>
    {
        var servers = StartServers(UsualSpeed, "--only-bots", "true");
        RunCleanup.Add(servers.Dispose);
        return servers;
    });

    private readonly int _speed;
    private readonly FastForward _frames;
    private TestServers? _ownServers;

    // Writing to the store needs the catalogue, which is made once from the tables. Every test starts without them.
    static ClientTest()
    {
        GameTables.Load();
        _ = Catalogue.Items;
    }

    protected ClientTest(int speed = UsualSpeed)
    {
        _speed = speed;
        _frames = new(speed);
        Clock.Provider = TimeProvider.System;
        Driver = new(RunFrame) { Timeout = BusyMachine.Timeout.TotalSeconds * speed };
        PlayfabService.INTERVAL /= speed;
        NetClient.ConnectTimeout = 20_000;
        GameManager.PrepareServers = PrepareServers;
    }

    protected static GameManager Game => GameManager.Instance;

    protected static UserData User => Game.UserData;

    protected static GameStateTag State => Game.ClientManager.CurrentStateTag;

    protected static bool IsMenuOpen => HeadlessClient.IsMenuOpen;

    /// <summary>Taps, drags and types; <c>Driver.Wait</c> lets seconds of game time pass.</summary>
    protected Driver Driver { get; }

    protected TestServers Servers => _ownServers ?? SharedServers.Value;

    /// <summary>The game's own account by the raw protocol: <c>Change</c> and <c>Own</c> write the store, even before the launch.</summary>
    protected TestPlayer Account => field ??= Servers.LogIn(Device.UniqueId);

    public override void Dispose()
    {
        Driver.Dispose();
        // The stepped clock goes on from the real one, so that waits which began on that end here and not in a later test.
        var time = new SteppedTime();
        time.Advance(Clock.RealTime);
        Clock.Provider = time;
        ClientState.Reset();
        _ownServers?.Dispose();
        FinishRequests();
        base.Dispose();
    }

    /// <summary>One frame of the driver's.</summary>
    protected virtual void RunFrame() => _frames.Step();

    /// <summary>For a test that kills its servers or needs other options. Call it first.</summary>
    protected void UseOwnServers(params string[] options) => _ownServers = StartServers(_speed, options);

    /// <summary>Points the game at the servers.</summary>
    protected Task PrepareServers()
    {
        Servers.Ports.ConfigureClient();
        StoreLatency();
        return Task.CompletedTask;
    }

    /// <summary>Starts the game, and runs it until the menu is open.</summary>
    protected void Launch()
    {
        BeginLaunch();
        RunUntilMenu();
    }

    /// <summary>Starts the game, and runs no frame yet.</summary>
    protected static void BeginLaunch()
    {
        GameInitialization.OnBeforeSplashScreen();
        GameInitialization.OnBeforeSceneLoad();
        Scenes.Load(BootstrapScene.Name);
    }

    /// <summary>Restarts the game, which reads the player's record again, and runs it until the menu is open.</summary>
    protected void Restart()
    {
        Game.ClientManager.RestartGame();
        RunUntilMenu();
    }

    /// <summary>Ends the game without notice, as a killed process ends, and begins the next launch.</summary>
    protected void KillAndBeginLaunch()
    {
        var prepareServers = GameManager.PrepareServers;
        ClientState.Reset();
        GameManager.PrepareServers = prepareServers;
        BeginLaunch();
        RunUntil(() => Scenes.Current == BootstrapScene.Name);
    }

    /// <summary>Fails with the logged errors when it takes too long, and at once when an alert comes up instead.</summary>
    protected void RunUntil(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Driver.RunFrame())
        {
            if (Alert.Current != null || waited.Elapsed > BusyMachine.Timeout)
                Assert.Fail($"It never came about; the game is in {State}.\n{string.Join('\n', Errors)}");
        }
    }

    protected void RunUntilMenu() => RunUntil(() => IsMenuOpen);

    /// <summary>Runs until an alert is up, whose text must be that of one of the keys.</summary>
    protected Alert AssertAlert(params string[] textKeys)
    {
        RunUntil(() => Alert.Current != null);
        Assert.Contains(Alert.Current!.Text, textKeys.Select(key => LocalizationManager.GetLocalizedValue(key)));
        return Alert.Current;
    }

    protected void PressAlertAndRunUntilMenu()
    {
        var machine = Game.ClientManager;
        Alert.Current!.Press();
        RunUntil(() => Game.ClientManager != machine);
        RunUntilMenu();
    }

    /// <summary>Runs until both monsters of the battle that is being searched or rejoined stand.</summary>
    protected Battle RunUntilBattle()
    {
        RunUntil(() => Scenes.Find<Battle>() is { AllMonstersReady: true });
        return Scenes.Find<Battle>()!;
    }

    /// <summary>Makes a call and runs until it completes.</summary>
    protected T RunUntilAnswer<T>(Action<Action<T>> call)
    {
        var answers = new List<T>();
        call(answers.Add);
        RunUntil(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    /// <summary>Runs until a task has its result.</summary>
    protected T RunUntilResult<T>(Task<T> task)
    {
        RunUntil(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>Searches for an opponent as the battle button does.</summary>
    protected static void StartSearch() =>
        MatchMakerManager.Instance.StartMatchmaking(Game.ClientSessionToken, GameMode.OneVSOne, "", 0, false);

    /// <summary>
    /// A late response would write to the next test's log, and so would a retry or a follow-up request, which has no valid ticket any
    /// more. A response that a test never sends is not waited for.
    /// </summary>
    protected static void FinishRequests()
    {
        SpinWait.SpinUntil(StaysQuiet, TimeSpan.FromSeconds(10));

        static bool StaysQuiet()
        {
            var wasQuiet = !Http.IsBusy;
            // One frame takes in the answers, the next outlasts the pause before a retry.
            Step(frames: 2, seconds: 1);
            return wasQuiet && !Http.IsBusy;
        }
    }

    /// <summary>
    /// Skips the launch's latency probes. Those to servers that have ended with their test would time out in a later one.
    /// </summary>
    private static void StoreLatency()
    {
        Preferences.SetText("regionalLatency", """{"local":1}""");
        Preferences.SetText("regionalLatencyOwner", GameConfig.CacheOwner);
        Preferences.SetText("lastRegionalLatencyCheck", Clock.UtcNow.ToString("yyyyMMddTHH:mm:ssZ", CultureInfo.InvariantCulture));
    }

    private static TestServers StartServers(int speed, params string[] options) => new(["--speed", $"{speed}", .. options]);
}
