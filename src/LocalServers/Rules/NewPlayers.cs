using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Creates new players with their starting items, and the bots' accounts.</summary>
public static class NewPlayers
{
    public const string TutorialDone = "100";
    private const int StartCandy = 10;
    private const int BotFameStep = 40;
    private const int TriesPerNameLength = 20;

    private static readonly string[] StartRaces = ["1", "4", "7", "10", "11"];

    /// <param name="progress">The tutorial's step. Who starts behind it owns a team and a first chest.</param>
    public static PlayerRecord Create(StoreTransaction transaction, string progress)
    {
        var player = Accounts.Create(transaction, FindFreeName(transaction));
        Describe(player, avatar: 0, fame: 0);
        player.Earn(Currencies.Gold, 500);
        player.Earn(Currencies.Gems, 50);
        player.Earn(Currencies.RainbowStones, 3);
        player.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, progress);
        player.SetText(GameConfig.ABLE_TO_IGNORE_BOTS_KEY, bool.TrueString);
        if (progress == TutorialDone)
        {
            var monsters = RaceStandIn.FindAll(StartRaces).ConvertAll(race => GrantMonster(player, race).ItemInstanceId);
            player.AddCandy(monsters.ToDictionary(monster => monster, _ => StartCandy));
            player.Grant(ItemIds.ChestPrefix + ChestChoice.Get(ChestData.ChestType.Battle, arena: 1).id);
        }
        return player;
    }

    public static ItemInstanceData GrantMonster(PlayerRecord player, string race) =>
        player.Grant(GameConfig.MONSTER_ID_PREFIX + race, new() { ["Level"] = "1" });

    /// <summary>
    /// Makes the bots in a new store. Their fame spreads over all arenas, and none has the avatar that players start with.
    /// </summary>
    public static void SeedBots(StoreTransaction transaction)
    {
        if (transaction.Value<int>($"SELECT count(*) FROM players WHERE is_bot") > 0)
            return;
        var otherAvatars = GameDataManager.Instance.GetTrainersCount() - 1;
        foreach (var (number, name) in Json.Read<List<string>>(Files.ReadText("Assets/Data/botNames.json"))!.Index())
            Describe(Accounts.Create(transaction, name, isBot: true), avatar: 1 + number % otherAvatars, fame: number * BotFameStep);
    }

    private static void Describe(PlayerRecord player, int avatar, int fame)
    {
        player.SetText(GameConfig.TRAINER_SKIN_ID_KEY, avatar.ToString(), readOnly: false);
        player.SetFame(fame);
        foreach (var name in new[] { "Wins", "Loses", "Trophies", GameConfig.DAILY_KILLS_COUNTER_KEY })
            player.SetStatistic(name, 0);
    }

    /// <summary>Four digits tell new players apart; a further digit comes in whenever the shorter numbers are nearly used up.</summary>
    private static string FindFreeName(StoreTransaction transaction)
    {
        for (var lowest = 1_000L; ; lowest *= 10)
        {
            for (var tries = 0; tries < TriesPerNameLength; tries++)
            {
                var name = "Player" + Random.Shared.NextInt64(lowest, lowest * 10);
                if (Accounts.FindByName(transaction, name) == null)
                    return name;
            }
        }
    }
}
