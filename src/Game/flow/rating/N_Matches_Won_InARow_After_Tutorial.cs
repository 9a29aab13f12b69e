/*
 * Keeps the current winning streak in the player's stored matchesWonInARow, so it carries on after
 * a restart of the game.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Completes when enough battles have been won without a loss between them.</summary>
public sealed class N_Matches_Won_InARow_After_Tutorial(RateUsManager manager, string? args) : ShowRateUsPopupCriteria(manager)
{
    private readonly int _matchesNeeded = ReadThreshold(args, LogType.Error, "[N_Matches_Won] - error deserializing args");

    public override void OnCreate() => AnalyticsEvents.BattleFinished.Add(OnBattleFinished);

    public override void OnDestroy() => AnalyticsEvents.BattleFinished.Remove(OnBattleFinished);

    /// <summary>
    /// A loss stores 0. With a threshold of 3, win, win, loss, win gives 1, 2, 0, 1 and completes
    /// nothing.
    /// </summary>
    private void OnBattleFinished(bool won) => Count("BattleFinished", "matchesWonInARow", _matchesNeeded, streak => won ? streak + 1 : 0);
}
