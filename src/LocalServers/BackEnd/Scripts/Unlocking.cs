using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The countdowns of a player's chests, or those of the eggs.</summary>
/// <param name="getSeconds">None for a container whose definition has left the tables. It stays owned, and holds up no other.</param>
public sealed class Unlocking(PlayerRecord player, string key, Func<ItemInstanceData, int?> getSeconds)
{
    /// <summary>The game's own countdown is not exactly in step with the servers', so a container may be opened this much early.</summary>
    public static readonly TimeSpan Tolerance = TimeSpan.FromSeconds(1);

    private readonly List<UnlockingContainerData> _started = player.GetJson<List<UnlockingContainerData>>(key);

    public static Unlocking Chests(PlayerRecord player) =>
        new(player, GameConfig.UNLOCKING_CHESTS_KEY, chest => GameDataManager.Instance.GetChestDef(chest.ItemId)?.unlockTimeInSeconds);

    public static Unlocking Eggs(PlayerRecord player) =>
        new(player, GameConfig.UNLOCKING_EGGS_KEY, egg => GameDataManager.Instance.GetEggDef(egg.ItemId)?.unlockTimeInSeconds);

    public bool IsAnyStarted =>
        _started.Exists(entry => player.FindItem(entry.containerItemInstanceId) is { } container && getSeconds(container) != null);

    /// <summary>Starts the countdown unless it was started. While another one runs, nothing happens.</summary>
    public OpenChestResultCode Start(ItemInstanceData container)
    {
        if (_started.Exists(entry => entry.containerItemInstanceId == container.ItemInstanceId))
            return OpenChestResultCode.NOW_UNLOCKING;
        if (_started.Exists(entry => player.FindItem(entry.containerItemInstanceId) is { } other && GetTimeLeft(other) > TimeSpan.Zero))
            return OpenChestResultCode.OTHER_CHEST_UNLOCKING;
        _started.Add(new() { containerItemInstanceId = container.ItemInstanceId, startUnlockingTime = Clock.UtcNow });
        Save();
        return OpenChestResultCode.NOW_UNLOCKING;
    }

    /// <summary>Lets the container be opened if its countdown is over, or once gems have paid for the rest of it.</summary>
    /// <returns>The gems that were paid.</returns>
    public int Finish(ItemInstanceData container, bool accelerate)
    {
        var left = GetTimeLeft(container);
        var price = left > TimeSpan.Zero ? GameDataManager.GetAccelerationPrice(left, getSeconds(container) ?? 0) : 0;
        if (price > 0 && !(accelerate && player.TryPay(Currencies.Gems, price)))
            throw new ScriptRefusedException(accelerate ? "Not enough gems" : "Its time is not over yet", OpenChestResultCode.STILL_LOCKED);
        if (_started.RemoveAll(entry => entry.containerItemInstanceId == container.ItemInstanceId) > 0)
            Save();
        return price;
    }

    private TimeSpan GetTimeLeft(ItemInstanceData container)
    {
        var time = TimeSpan.FromSeconds(getSeconds(container) ?? 0);
        var start = _started.Find(entry => entry.containerItemInstanceId == container.ItemInstanceId)?.startUnlockingTime;
        return start == null ? time : start.Value + time - Tolerance - Clock.UtcNow;
    }

    private void Save() => player.SetJson(key, _started);
}
