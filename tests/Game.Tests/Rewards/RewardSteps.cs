using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Sets the stage for rewards in an account, and takes them as a player does.</summary>
public static class RewardSteps
{
    private const string ChestWindow = nameof(UIChestOpenWindow);

    /// <summary>Lets the time of a chest have started so many hours ago.</summary>
    public static void StartChest(this TestPlayer account, string chest, double hoursAgo) => account.Start(GameConfig.UNLOCKING_CHESTS_KEY, chest, hoursAgo);

    public static void StartEgg(this TestPlayer account, string egg, double hoursAgo) => account.Start(GameConfig.UNLOCKING_EGGS_KEY, egg, hoursAgo);

    /// <summary>Adds today's daily chest, so that the game asks for none.</summary>
    public static string OwnDailyChest(this TestPlayer account, int knockOuts)
    {
        account.Change(record =>
        {
            record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow);
            record.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, knockOuts);
        });
        return account.Own("Chest_20");
    }

    /// <summary>Adds season chests with their messages.</summary>
    public static void EndSeasons(this TestPlayer account, params int[] positions)
    {
        var inbox = positions.Select(position => new
        {
            Type = 0,
            Data = new SeasonEndRewardMessage { ItemInstanceID = account.Own("Chest_50"), PreviousFame = 210, CovertedFame = 150, PositionInRank = position },
        });
        var text = Json.Write(inbox);
        account.Change(record => record.SetText(UserData.InboxKey, text, readOnly: false));
    }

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

    private static void Start(this TestPlayer account, string key, string container, double hoursAgo) => account.Change(record => record.SetJson(
        key, new[] { new UnlockingContainerData { containerItemInstanceId = container, startUnlockingTime = DateTime.UtcNow.AddHours(-hoursAgo) } }));
}
