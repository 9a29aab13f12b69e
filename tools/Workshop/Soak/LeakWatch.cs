using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Compares the game's footprint after each round with that after the first, and logs an error when it has grown too much.
/// </summary>
internal sealed class LeakWatch
{
    /// <summary>Seconds without a new object after which the menu counts as built.</summary>
    private const double SettlingTime = 2;

    /// <summary>For all rounds together. Another team shows other portraits, and caches still grow.</summary>
    private static readonly Footprint Allowance = new(Kilobytes: 1000, Objects: 10, Textures: 8, HeldAssets: 4);

    private Footprint? _first;
    private bool _hasComplained;

    /// <summary>The most that each figure has been above its first.</summary>
    public Footprint Growth { get; private set; }

    /// <summary>Call it in the menu.</summary>
    public void Check(Driver driver)
    {
        WaitUntilMenuIsBuilt(driver);
        var now = Footprint.Measure();
        _first ??= now;
        Growth = Footprint.Max(Growth, now - _first.Value);
        if (_hasComplained || Footprint.Max(Growth, Allowance) == Allowance)
            return;
        _hasComplained = true;
        Log.Error("Rounds leave something behind: {0} more than after the first, where {1} are allowed", Growth, Allowance);
    }

    /// <summary>The shop comes last: its stock is asked for, and its cards are made over many frames.</summary>
    private static void WaitUntilMenuIsBuilt(Driver driver)
    {
        driver.WaitUntil(() => Scenes.Find<UIShopTabButton>() != null, "the shop");
        // A friend's row appears with their first status, before or after this check, depending on timing.
        Scenes.Find<UIFriendScreen>()!.Populate();
        driver.WaitUntil(StandsStill, "the menu to be built");

        bool StandsStill()
        {
            var before = Scenes.CountObjects();
            driver.Wait(SettlingTime);
            return Scenes.CountObjects() == before && !Http.IsBusy;
        }
    }
}
