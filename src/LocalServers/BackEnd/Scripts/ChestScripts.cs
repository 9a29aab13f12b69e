/*
 * Hands out daily and advert chests, and unlocks or opens the ones a player holds. Pauses between
 * chests rest on dates stored with the player, and daily chests are paid for with a knock-out
 * counter. Countdowns of battle chests are left to Unlocking, and the contents to ChestContents.
 * Refusals are thrown as ScriptRefusedException.
 */
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Getting and opening chests.</summary>
internal static class ChestScripts
{
    private const int MaxDailyChests = 2;

    /// <summary>
    /// A day begins this many hours before its chest, so that a player who comes a little earlier than yesterday finds the next one.
    /// </summary>
    private const int DailyHeadStartHours = 4;

    public static RequestDailychestResult RequestDaily(PlayerRecord player)
    {
        if (!player.IsTutorialDone)
            throw new ScriptRefusedException("The tutorial comes first");
        var held = ChestChoice.Count(player, ChestData.ChestType.Daily);
        if (held >= MaxDailyChests)
            throw new ScriptRefusedException("There are enough daily chests already");
        // The stored origin lies 4 hours before the last grant, so the real pause is about 20
        // hours: a chest granted at 18:00 stores 14:00, and the next is due at 14:00 the next day.
        RequirePause(player, GameConfig.KO_CHEST_TIMER_ORIGIN, hours: 24);

        // With a daily chest still held, the counter stays, because its knock-outs count towards
        // opening that chest.
        if (held == 0)
            player.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 0);
        return new()
        {
            success = true,
            data = [ChestChoice.Grant(player, ChestData.ChestType.Daily)],
            newKoChestTimerOrigin = player.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, Clock.UtcNow.AddHours(-DailyHeadStartHours)),
            killsCounter = player.GetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY),
        };
    }

    /// <summary>The chest for watching an advert is opened at once.</summary>
    public static OpenChestResult GetAdReward(PlayerRecord player)
    {
        RequirePause(player, GameConfig.LAST_AD_RWRD_KEY, GameConfig.AD_CHEST_TIME_HOURS);
        player.SetDate(GameConfig.LAST_AD_RWRD_KEY, Clock.UtcNow);
        return ChestContents.Give(player, ChestChoice.Get(ChestData.ChestType.ad, player.GetStatistic(GameConfig.ARENA_LEVEL_KEY)));
    }

    /// <summary>
    /// Success is true even while another chest is counting down; only resultCode tells the two
    /// cases apart.
    /// </summary>
    public static OpenChestResult Unlock(PlayerRecord player, ItemInstanceData chest) =>
        GetDef(chest).Type == ChestData.ChestType.Battle
            ? new() { success = true, resultCode = Unlocking.Chests(player).Start(chest) }
            : throw new ScriptRefusedException("This chest needs no time");

    public static OpenChestResult Open(PlayerRecord player, ItemInstanceData chest, bool accelerate)
    {
        var def = GetDef(chest);
        // Finish throws while time is left that gems do not pay for, so it must run before the
        // chest is removed. Chests of other types have no countdown and cost no gems.
        var gemsPaid = def.Type == ChestData.ChestType.Battle ? Unlocking.Chests(player).Finish(chest, accelerate) : 0;
        if (def.Type == ChestData.ChestType.Daily)
            SpendKnockOuts(player, def.monstersToDefeat);
        player.Remove(chest);
        TutorialProgress.TryComplete(player, new TutorialStep.OpenChest(def.chestName));
        var result = ChestContents.Give(player, def);
        result.GemsPaid = gemsPaid;
        return result;
    }

    private static ChestDef GetDef(ItemInstanceData chest) =>
        GameDataManager.Instance.GetChestDef(chest.ItemId) ?? throw new ScriptRefusedException("This chest is not in the game any more");

    private static void RequirePause(PlayerRecord player, string key, int hours)
    {
        // A player without a stored date passes at once.
        if (player.GetDate(key) is { } last && last.AddHours(hours) - Unlocking.Tolerance > Clock.UtcNow)
            throw new ScriptRefusedException("It is too early for the next one");
    }

    private static void SpendKnockOuts(PlayerRecord player, int needed)
    {
        if (player.GetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY) < needed)
            throw new ScriptRefusedException("More knock-outs are needed", OpenChestResultCode.STILL_LOCKED);
        // The whole counter is spent, not just the needed part: with 10 needed and 13 counted, 0
        // remain.
        player.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 0);
    }
}
