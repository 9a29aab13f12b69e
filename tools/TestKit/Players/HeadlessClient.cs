using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// A bot for the whole client: launches the game, taps its way through search, a random fight and the result back home, and checks
/// that the reward was saved. A wait throws when it takes too long or when the game shows an alert.
/// </summary>
/// <param name="runFrame">Runs one frame.</param>
/// <param name="speed">How many times faster than real time the battles run.</param>
internal sealed partial class HeadlessClient(Action runFrame, double speed) : IDisposable
{
    /// <summary>Seconds of game time: more than the longest battle.</summary>
    private const double BattleTimeout = 400;

    /// <summary>Real seconds that a busy machine may need for a load or an answer.</summary>
    private const double MachineTimeout = 40;

    /// <summary>Milliseconds. It is long, since many clients share one machine with their servers.</summary>
    private const int ConnectTimeout = 10_000;

    public Driver Driver { get; } = new(runFrame) { Timeout = Math.Max(BattleTimeout, MachineTimeout * speed) };

    /// <summary>Fights only people.</summary>
    public bool IgnoresBots { get; init; }

    /// <summary>Battles with a result and a saved reward.</summary>
    public int Finished { get; private set; }

    /// <summary>Waits that timed out, and casts that never ended.</summary>
    public int Stuck { get; private set; }

    public UsedRows UsedRows { get; } = new();

    public static bool IsMenuOpen => Scenes.Current == MenuScene.Name && !LoadingScreenManager.Instance.IsShown;

    public static bool HasBattleBegun => Scenes.Find<Battle>() is { AllMonstersReady: true };

    private static GameManager Game => GameManager.Instance;

    private PlayerHand Hand => field ??= new(Driver);

    /// <summary>Logs only errors, to the standard error. Returns the standard output, which is then free for a report.</summary>
    public static TextWriter SilenceLog()
    {
        var output = Console.Out;
        Console.SetOut(Console.Error);
        GameConfig.LOG_FILTER_TYPE = nameof(LogType.Error);
        Log.MinimumType = LogType.Error;
        return output;
    }

    /// <summary>What the program does before its first scene, but for the window.</summary>
    public static void StartProcess()
    {
        GameInitialization.OnBeforeSplashScreen();
        GameInitialization.OnBeforeSceneLoad();
        NetClient.ConnectTimeout = ConnectTimeout;
        EchoClient.TIMEOUT = (float)MachineTimeout;
    }

    /// <summary>From the first scene to the open menu, or into the battle that the last game has left.</summary>
    public void Launch()
    {
        Scenes.Load(BootstrapScene.Name);
        WaitUntil(() => (IsMenuOpen && !NetClient.IsActive) || HasBattleBegun, "the menu");
    }

    /// <summary>Restarts the game, which then loads its player again.</summary>
    public void Restart()
    {
        Game.ClientManager.RestartGame();
        WaitUntil(() => IsMenuOpen, "the menu");
    }

    /// <summary>From the menu through a battle back to the menu.</summary>
    /// <param name="atResult">Runs while the result shows.</param>
    public void PlayRound(Action? atResult = null)
    {
        var before = Standing.Of(Game.UserData);
        if (FightsFriend)
            ArrangeFriendlyBattle();
        else
            Search();
        var expected = before.After(Fight());
        atResult?.Invoke();
        LeaveBattle();
        var saved = Standing.Of(Game.UserData);
        if (saved == expected)
            Finished++;
        else
            Log.Error("A battle's reward was not saved: expected {0}, found {1}", expected, saved);
    }

    public void Search()
    {
        // Only developers' accounts are shown the switch for this.
        Game.UserData.ignoreBots = IgnoresBots;
        Hand.StartSearch();
    }

    /// <summary>Waits for the battle that is being searched, and plays it until its result shows.</summary>
    /// <param name="atEnd">Runs when the fight is decided.</param>
    public Battle Fight(Action? atEnd = null)
    {
        WaitUntil(() => HasBattleBegun, "a battle to begin");
        var battle = Scenes.Find<Battle>()!;
        UsedRows.Watch(battle);
        var player = new BattlePlayer(battle, Hand);
        WaitUntil(IsDecided, "the fight to be decided", player.Step);
        atEnd?.Invoke();
        WaitUntil(() => Game.ClientManager.ManuallyDisconnectedFromGameServer, "the battle to end");
        Stuck += player.EndlessCasts;
        Hand.WaitForResult();
        return battle;

        bool IsDecided() => battle.CurrentState is Battle.States.POSTBATTLE or Battle.States.AFTERMATCH;
    }

    public void LeaveBattle()
    {
        Hand.LeaveResult();
        WaitUntil(() => IsMenuOpen, "the menu");
    }

    public void Dispose() => Driver.Dispose();

    public void WaitUntil(Func<bool> condition, string what, Action? everyFrame = null)
    {
        try
        {
            Driver.WaitUntil(IsOver, what);
        }
        catch (TimeoutException)
        {
            Stuck++;
            throw;
        }

        bool IsOver()
        {
            if (Alert.Current is { } alert)
                throw new IOException($"An alert came up while waiting for {what}: {alert.Text}");
            everyFrame?.Invoke();
            return condition();
        }
    }
}
