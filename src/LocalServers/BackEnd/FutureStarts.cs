using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Waits that began while this machine's clock ran ahead.</summary>
internal static class FutureStarts
{
    private static readonly string[] Dates = [GameConfig.KO_CHEST_TIMER_ORIGIN, GameConfig.LAST_AD_RWRD_KEY];
    private static readonly string[] Containers = [GameConfig.UNLOCKING_CHESTS_KEY, GameConfig.UNLOCKING_EGGS_KEY];

    /// <summary>They begin now. Otherwise no chest would be granted or unlocked until the clock has caught up with that time.</summary>
    public static void MoveToNow(PlayerRecord player)
    {
        var now = Clock.UtcNow;
        foreach (var key in Dates)
        {
            if (player.GetDate(key) > now)
                player.SetDate(key, now);
        }
        foreach (var key in Containers)
        {
            var started = player.GetJson<List<UnlockingContainerData>>(key);
            var future = started.FindAll(container => container.startUnlockingTime > now);
            future.ForEach(container => container.startUnlockingTime = now);
            if (future.Count > 0)
                player.SetJson(key, started);
        }
    }
}
