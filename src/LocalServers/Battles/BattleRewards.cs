using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>What players win and lose with a battle.</summary>
internal static class BattleRewards
{
    /// <summary>
    /// Saves the battle's outcome and answers what each side really got; null if nothing could be saved. Bots keep their place on the
    /// boards.
    /// </summary>
    /// <param name="knockOuts">How many monsters each side has beaten.</param>
    public static Battle.BattleRewardData[]? Save(Store store, Match match, Battle.BattleResult result, int[] knockOuts)
    {
        var rewards = Array.ConvertAll(knockOuts, count => new Battle.BattleRewardData { koCount = count });
        try
        {
            store.Run(transaction =>
            {
                var players = match.Contestants.Select(contestant => new PlayerRecord(transaction, contestant.Player.PlayerId)).ToArray();
                var movesFame = result != Battle.BattleResult.Draw && !match.IsFriendly;
                var change = movesFame ? GetFameChange(players[(int)result], players[1 - (int)result]) : 0;
                for (var side = 0; side < players.Length; side++)
                {
                    if (match.Contestants[side].Ticket != null)
                        Save(players[side], match, rewards[side], result == Battle.BattleResult.Draw ? null : side == (int)result, change);
                }
            });
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return null;
        }
        return rewards;
    }

    /// <summary>Beating somebody more famous counts more.</summary>
    private static int GetFameChange(PlayerRecord winner, PlayerRecord loser) =>
        Math.Clamp(25 + (loser.GetStatistic(GameConfig.FAME_KEY) - winner.GetStatistic(GameConfig.FAME_KEY)) / 20, 10, 40);

    /// <param name="hasWon">Null for a draw.</param>
    private static void Save(PlayerRecord player, Match match, Battle.BattleRewardData reward, bool? hasWon, int fameChange)
    {
        Add(player, GameConfig.DAILY_KILLS_COUNTER_KEY, reward.koCount);
        var fame = player.GetStatistic(GameConfig.FAME_KEY);
        if (hasWon == true)
        {
            Add(player, "Wins", 1);
            reward.gold = 30 + 10 * player.GetStatistic(GameConfig.ARENA_LEVEL_KEY);
            GrantChest(player, match, reward);
            player.Earn(Currencies.Gold, reward.gold);
            reward.famePoints = fameChange;
            player.SetFame(fame + reward.famePoints);
        }
        else if (hasWon == false)
        {
            Add(player, "Loses", 1);
            reward.famePoints = Math.Min(fame, fameChange / 2);
            player.SetFame(fame - reward.famePoints);
        }
        // The player may have begun another battle since.
        if (player.GetText(GameConfig.RECONNECTION_DATA)?.EndsWith(match.Id) == true)
            player.SetText(GameConfig.RECONNECTION_DATA, "");
    }

    private static void GrantChest(PlayerRecord player, Match match, Battle.BattleRewardData reward)
    {
        var item = match.Tutorial is { } step ? CompleteTutorialStep(player, step) : GrantBattleChest(player, reward);
        if (item == null)
            return;
        var chest = GameDataManager.Instance.GetChestDef(item.ItemId)!;
        reward.chestType = chest.chestType;
        reward.chestId = chest.id;
    }

    /// <summary>A chest that finds no room pays its gold.</summary>
    private static ItemInstanceData? GrantBattleChest(PlayerRecord player, Battle.BattleRewardData reward)
    {
        if (ChestChoice.Find(ChestData.ChestType.Battle, player.GetStatistic(GameConfig.ARENA_LEVEL_KEY)) is not { } chest)
            return null;
        if (ChestChoice.Count(player, ChestData.ChestType.Battle) < ChestData.MaxBattleChests)
            return player.Grant(ItemIds.ChestPrefix + chest.id);
        reward.gold += (chest.gold_Min + chest.gold_Max) / 2;
        return null;
    }

    /// <summary>Gives the step's chest, unless the player has won the step in another battle meanwhile.</summary>
    private static ItemInstanceData? CompleteTutorialStep(PlayerRecord player, TutorialStep.WinBattle step) =>
        TutorialProgress.TryComplete(player, step) ? player.Grant(ChestChoice.GetItemId(step.ChestName)) : null;

    private static void Add(PlayerRecord player, string statistic, int amount) =>
        player.SetStatistic(statistic, player.GetStatistic(statistic) + amount);
}
