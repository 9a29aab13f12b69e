using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Sets the stage for rewards in an account.</summary>
public static class RewardSteps
{
    /// <summary>Lets the time of a chest have started so many minutes ago.</summary>
    public static void StartChest(this TestPlayer account, string chest, double minutesAgo) =>
        account.Start(GameConfig.UNLOCKING_CHESTS_KEY, chest, minutesAgo);

    public static void StartEgg(this TestPlayer account, string egg, double minutesAgo) =>
        account.Start(GameConfig.UNLOCKING_EGGS_KEY, egg, minutesAgo);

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

    private static void Start(this TestPlayer account, string key, string container, double minutesAgo) => account.Change(record => record.SetJson(
        key, new[] { new UnlockingContainerData { containerItemInstanceId = container, startUnlockingTime = DateTime.UtcNow.AddMinutes(-minutesAgo) } }));
}
