using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>
/// A player that plays by itself: launches the game, taps its way through search, a random fight and the result back home, and looks
/// whether the reward was saved. A wait throws when it takes too long or when the game shows an alert.
/// </summary>
/// <param name="runFrame">Runs one frame.</param>
internal sealed partial class HeadlessClient(Action runFrame) : IDisposable
{
    /// <summary>Seconds of game time: more than the longest battle.</summary>
    private const float Timeout = 400;

    /// <summary>Bytes.</summary>
    private const long MaxMemoryGrowth = 1_000_000;

    private readonly Driver _driver = new(runFrame) { Timeout = Timeout };
    private long _firstMemory;

    /// <summary>Fights only people.</summary>
    public bool IgnoresBots { get; init; }

    /// <summary>Battles that have brought a result and a reward.</summary>
    public int Finished { get; private set; }

    /// <summary>Waits that never ended, and casts that did not.</summary>
    public int Stuck { get; private set; }

    private static GameManager Game => GameManager.Instance;

    private PlayerHand Hand => field ??= new(_driver);

    /// <summary>Lets only errors be logged, on the standard error. Returns the standard output, which is then free for a report.</summary>
    public static TextWriter SilenceLog()
    {
        var output = Console.Out;
        Console.SetOut(Console.Error);
        GameConfig.LOG_FILTER_TYPE = nameof(LogType.Error);
        Log.MinimumType = LogType.Error;
        return output;
    }

    /// <summary>From the first scene to the open menu.</summary>
    public void Launch()
    {
        Scenes.Load(BootstrapScene.Name);
        WaitForMenu();
    }

    /// <summary>From the menu through a battle back to the menu.</summary>
    public void PlayRound()
    {
        var before = Standing.Of(Game.UserData);
        if (FightsFriend)
            ArrangeFriendlyBattle();
        else
            Search();
        var battle = Fight();
        var expected = before.After(battle);
        LeaveBattle();
        var saved = Standing.Of(Game.UserData);
        if (saved == expected)
            Finished++;
        else
            Log.Error("A battle's reward was not saved: expected {0}, found {1}", expected, saved);
        CheckMemory();
    }

    public void Search()
    {
        // Only developers' accounts are shown the switch for this.
        Game.UserData.ignoreBots = IgnoresBots;
        Hand.StartSearch();
    }

    /// <summary>Waits for the battle that is being searched, and plays it until its result shows.</summary>
    public Battle Fight()
    {
        WaitUntil(() => Scenes.Find<Battle>() is { AllMonstersReady: true }, "a battle to begin");
        var battle = Scenes.Find<Battle>()!;
        var player = new RandomPlayer(battle, Hand);
        WaitUntil(() => Game.ClientManager.ManuallyDisconnectedFromGameServer, "the battle to end", player.Step);
        Stuck += player.EndlessCasts;
        Hand.WaitForResult();
        return battle;
    }

    public void LeaveBattle()
    {
        Hand.LeaveResult();
        WaitForMenu();
    }

    public void Dispose() => _driver.Dispose();

    private void WaitForMenu() => WaitUntil(() => Scenes.Current == MenuScene.Name && !LoadingScreenManager.Instance.IsShown, "the menu");

    private void WaitUntil(Func<bool> condition, string what, Action? everyFrame = null)
    {
        try
        {
            _driver.WaitUntil(IsOver, what);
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

    /// <summary>After the first battle everything is loaded; from then on none may leave anything behind.</summary>
    private void CheckMemory()
    {
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        if (_firstMemory == 0)
            _firstMemory = memory;
        else if (memory > _firstMemory + MaxMemoryGrowth)
            Log.Error("Battles leave {0} bytes behind", memory - _firstMemory);
    }
}
