/*
 * Adds one to the player's stored eggsOpened for each egg opened after the tutorial, and lets
 * Count compare the total with the threshold from the arguments.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Completes when enough eggs have been opened.</summary>
public sealed class N_Egg_After_Tutorial(RateUsManager manager, string? args) : ShowRateUsPopupCriteria(manager)
{
    /// <summary>
    /// Field initialisers run before the base constructor, which calls OnCreate, so the threshold
    /// is set before the first event can arrive.
    /// </summary>
    private readonly int _eggsNeeded = ReadThreshold(args, LogType.Error, "[N_Egg_After_Tutorial] - error deserializing args");

    public override void OnCreate() => AnalyticsEvents.EggOpened.Add(OnEggOpened);

    public override void OnDestroy() => AnalyticsEvents.EggOpened.Remove(OnEggOpened);

    private void OnEggOpened() => Count("EggOpened", "eggsOpened", _eggsNeeded, eggs => eggs + 1);
}
