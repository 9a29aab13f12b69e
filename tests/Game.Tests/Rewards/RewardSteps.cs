/*
 * Writes countdowns, daily chests and season messages into a test account's record on the back
 * end. Called before Launch, these steps shape what the client loads; called after it, they make
 * the back end differ from what the client already knows.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Prepares an account for rewards.</summary>
public static class RewardSteps
{
    /// <summary>Backdates the start of a chest's countdown.</summary>
    public static void StartChest(this TestPlayer account, string chest, double minutesAgo) =>
        account.Start(GameConfig.UNLOCKING_CHESTS_KEY, chest, minutesAgo);

    public static void StartEgg(this TestPlayer account, string egg, double minutesAgo) =>
        account.Start(GameConfig.UNLOCKING_EGGS_KEY, egg, minutesAgo);

    /// <summary>Adds today's daily chest, so that the game asks for none.</summary>
    public static string OwnDailyChest(this TestPlayer account, int knockOuts)
    {
        account.Change(record =>
        {
            // With the date at this moment no further chest is due yet.
            record.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow);
            record.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, knockOuts);
        });
        return account.Own("Chest_20");
    }

    /// <summary>Adds season chests with their messages.</summary>
    public static void EndSeasons(this TestPlayer account, params int[] positions)
    {
        // The query is lazy: the chests are added while Json.Write runs through it, and a second
        // pass would add them again.
        var inbox = positions.Select(position => new
        {
            Type = 0,
            Data = new SeasonEndRewardMessage
            {
                ItemInstanceID = account.Own("Chest_50"),
                PreviousFame = 210,
                CovertedFame = 150,
                PositionInRank = position,
            },
        });
        var text = Json.Write(inbox);
        account.Change(record => record.SetText(UserData.InboxKey, text, readOnly: false));
    }

    private static void Start(this TestPlayer account, string key, string container, double minutesAgo)
    {
        // A negative number puts the start in the future.
        var start = DateTime.UtcNow.AddMinutes(-minutesAgo);
        var unlocking = new UnlockingContainerData { containerItemInstanceId = container, startUnlockingTime = start };
        // An earlier entry for the same container is dropped, so a second call moves its start,
        // while other countdowns stay.
        account.Change(record => record.SetJson(
            key,
            record.GetJson<List<UnlockingContainerData>>(key).FindAll(other => other.containerItemInstanceId != container).Append(unlocking)));
    }
}
