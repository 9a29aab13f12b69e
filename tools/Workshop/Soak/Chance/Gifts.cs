/*
 * Changes a player's record so that purchases, evolutions, chests and season rewards come within
 * reach of a short random game. ServerTrouble calls Give inside a store transaction after it has
 * killed the servers, and asks HasReceived whether a player still waits for the first gifts. The
 * first call for a player is always generous, while a later one may empty the purse instead.
 */
using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Writes into the store what days of play would bring, so that the random player can afford and open everything.</summary>
internal sealed class Gifts(Random random)
{
    /// <summary>Eggs with lower ids belong to the tutorial.</summary>
    private const int FirstEgg = 4;

    /// <summary>
    /// Lives as long as this object and is not stored, so a new instance treats each player as new.
    /// </summary>
    private readonly HashSet<string> _receivers = [];

    private static GameDataManager Data => GameDataManager.Instance;

    public bool HasReceived(string playerId) => _receivers.Contains(playerId);

    public void Give(PlayerRecord player)
    {
        var isFirst = _receivers.Add(player.Id);
        // Now and then a poor player, who has to be refused.
        if (!isFirst && random.OnceIn(4))
        {
            // Pays out the full amount of each currency, which leaves nothing to spend.
            foreach (var (currency, amount) in player.GetCurrencies())
                player.TryPay(currency, amount);
            return;
        }
        player.Earn(Currencies.Gold, 40_000);
        player.Earn(Currencies.Gems, 2_000);
        player.Earn(Currencies.RainbowStones, 30);
        GiveMonsters(player);
        LetTimePass(player);
        GiveContainers(player);
        if (random.OnceIn(2))
            EndSeason(player);
        // Set on the running game's manager, not in the player's record.
        RateUsManager.Instance.ShouldShowRateUsPopUp = true;
    }

    private static void LetTimePass(PlayerRecord player)
    {
        var yesterday = DateTime.UtcNow.AddDays(-1);
        foreach (var key in new[] { GameConfig.UNLOCKING_CHESTS_KEY, GameConfig.UNLOCKING_EGGS_KEY })
        {
            // The list is changed in memory and takes effect only when it is written back under
            // its key.
            var started = player.GetJson<List<UnlockingContainerData>>(key);
            started.ForEach(container => container.startUnlockingTime = yesterday);
            player.SetJson(key, started);
        }
        player.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, yesterday);
        player.SetDate(GameConfig.LAST_AD_RWRD_KEY, yesterday);
        player.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 9);
    }

    /// <summary>One may evolve at once, the other after a level-up.</summary>
    private void GiveMonsters(PlayerRecord player)
    {
        for (var i = 0; i < 2; i++)
        {
            var race = random.Pick(Data.GetAllNonEvolvedMonsters()!).monsterRaceID;
            var monster = NewPlayers.GrantMonster(player, race);
            // A race without an evolution, or with one at level 1 or below, keeps the level it was
            // granted with. This also keeps the level below from falling under 1.
            if (Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == race) is not { evoLevel: > 1 } evolution)
                continue;
            // With an evolution level of 16, the first monster gets 16 and the second 15.
            monster.CustomData!["Level"] = $"{evolution.evoLevel - i}";
            player.SaveCustomData(monster);
        }
        // Comes after the grants, so the new monsters get candy along with those the player
        // already had.
        player.AddCandy(player.GetItems(UserData.MonsterClass).ToDictionary(monster => monster.ItemInstanceId, _ => 3_000));
    }

    private void GiveContainers(PlayerRecord player)
    {
        // Fills only the free places: a player with all battle chests gets none. The loop ends
        // because each grant raises the count.
        while (ChestChoice.Count(player, ChestData.ChestType.Battle) < ChestData.MaxBattleChests)
            ChestChoice.Grant(player, ChestData.ChestType.Battle);
        player.Grant(ItemIds.EggPrefix + random.Pick(Data.EggDefs.FindAll(egg => egg.id >= FirstEgg)).id);
    }

    /// <summary>
    /// The upper bounds are exclusive: fame is 1 to 1599, position 1 to 39.
    /// </summary>
    private void EndSeason(PlayerRecord player) => Seasons.Reward(player, fame: random.Next(1, 1600), position: random.Next(1, 40));
}
