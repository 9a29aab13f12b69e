/*
 * Counts opened daily chests in the player's stored koChestsOpened, and leaves the comparison with
 * the threshold to Count.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Completes when enough daily chests have been opened.</summary>
public sealed class N_KO_Chests_Opened(RateUsManager manager, string? args) : ShowRateUsPopupCriteria(manager)
{
    private readonly int _chestsNeeded = ReadThreshold(args, LogType.Log, "[N_KO_Chests_Opened] - error deserializing args");

    public override void OnCreate() => AnalyticsEvents.ChestOpened.Add(OnChestOpened);

    public override void OnDestroy() => AnalyticsEvents.ChestOpened.Remove(OnChestOpened);

    private void OnChestOpened(string chestType)
    {
        var isDaily = chestType.Equals(nameof(ChestData.ChestType.Daily), StringComparison.OrdinalIgnoreCase);
        // Other chest types pass through Count as well but store the number unchanged: with 2
        // stored, a daily chest gives 3 and another one 2.
        Count("ChestOpened", "koChestsOpened", _chestsNeeded, chests => isDaily ? chests + 1 : chests);
    }
}
