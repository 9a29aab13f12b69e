using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>Collects rewards as a player does.</summary>
public static class RewardGestures
{
    private const string ChestWindow = nameof(UIChestOpenWindow);

    /// <summary>Taps through the chest that is opening, and collects its rewards.</summary>
    /// <returns>The texts of its cards.</returns>
    public static List<string> CollectChest(this Driver driver)
    {
        var cards = new List<string>();
        while (true)
        {
            driver.WaitUntil(() => Driver.Find(ChestWindow + "/Reward") != null || Driver.Find("Collect") != null, "a reward");
            if (Driver.Find(ChestWindow + "/Reward/Text") is not { } text)
                break;
            cards.Add(text.Get<RichText>()!.Text);
            driver.Wait(1);
            driver.Tap(ChestWindow);
        }
        driver.Tap("Collect");
        driver.WaitUntil(() => Driver.Find("Collect") == null, "the end of the chest's window");
        return cards;
    }

    /// <summary>Watches the egg that is hatching until its window has gone.</summary>
    /// <returns>The greeting.</returns>
    public static string WatchHatching(this Driver driver)
    {
        driver.WaitUntil(() => Driver.Find("Greeting") != null, "the hatched monster");
        var greeting = Driver.Find("Greeting")!.Get<RichText>()!.Text;
        driver.WaitUntil(() => Driver.Find(nameof(UIEggOpeningWindow)) == null, "the end of the hatching");
        return greeting;
    }
}
