namespace MonsterFive.TestKit;

/// <summary>The values of a player that a battle changes.</summary>
internal sealed record Standing(int Gold, int Fame, int KnockOuts, int BattleChests, int Battles)
{
    public static Standing Of(UserData player) => new(
        player.Gold,
        player.Fame,
        player.DailyKillsCount,
        player.Chests.Count(chest => chest.Type == ChestData.ChestType.Battle),
        player.TotalBattles);

    /// <summary>The values after a battle that has just ended, once its reward is saved.</summary>
    public Standing After(Battle battle)
    {
        var reward = battle.receivedReward ?? throw new InvalidOperationException("The battle ended without a reward");
        var hasWon = (int)battle.CurrentBattleResult == Player.LocalPlayerTeam;
        return new(
            Gold + reward.gold,
            Fame + (hasWon ? reward.famePoints : -reward.famePoints),
            KnockOuts + reward.koCount,
            BattleChests + (reward.ContainsChest() ? 1 : 0),
            Battles + (battle.CurrentBattleResult == Battle.BattleResult.Draw ? 0 : 1));
    }
}
