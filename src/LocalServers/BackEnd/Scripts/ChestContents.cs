namespace MonsterFive.LocalServers;

/// <summary>Draws what a chest holds, and gives it to the player.</summary>
public static class ChestContents
{
    private const int CandyMonsters = 3;
    private const int ChestsForAnEgg = 6;
    private const int FirstTutorialChestWithEgg = 2;
    private const int FirstEgg = 4;

    /// <summary>Chances of the eggs from <see cref="FirstEgg"/> on, in percent.</summary>
    private static readonly int[] EggChances = [50, 28, 17, 5];

    public static OpenChestResult Give(PlayerRecord player, ChestDef chest)
    {
        var result = new OpenChestResult
        {
            success = true,
            Gold = Draw(chest.gold_Min, chest.gold_Max),
            Gems = Happens(chest.gems_Prob) ? Draw(chest.gems_Min, chest.gems_Max) : 0,
            RainbowStones = Happens(chest.stones_Prob) ? Draw(chest.stones_Min, chest.stones_Max) : 0,
            Candy = Share(Draw(chest.candy_Min, chest.candy_Max), player.ReadUserData()),
            Egg = DrawEgg(chest) is { } egg ? player.Grant(ItemIds.EggPrefix + egg) : null,
        };
        player.Earn(Currencies.Gold, result.Gold);
        player.Earn(Currencies.Gems, result.Gems);
        player.Earn(Currencies.RainbowStones, result.RainbowStones);
        player.AddCandy(result.Candy);
        if (result.Egg != null && Unlocking.Eggs(player) is { IsAnyStarted: false } eggs)
            eggs.Start(result.Egg);
        return result;
    }

    /// <summary>Splits the candy between a few monsters. Once one of them has enough, the rest is split anew.</summary>
    private static Dictionary<string, int> Share(int candy, UserData user)
    {
        var shares = new Dictionary<string, int>();
        var lucky = ChooseGrowing(user);
        for (; candy > 0 && lucky.Length > 0; candy--)
        {
            var monster = lucky[candy % lucky.Length];
            monster.totalCandy++;
            shares[monster.monsterUID] = shares.GetValueOrDefault(monster.monsterUID) + 1;
            if (GameDataUtils.MonsterHasExperienceToMaxLevel(monster))
                lucky = ChooseGrowing(user);
        }
        return shares;
    }

    /// <summary>Some monsters that can still use candy: of the selected team, or of the others if the team needs none.</summary>
    private static MonsterData[] ChooseGrowing(UserData user)
    {
        var growing = user.MonsterPool.FindAll(monster => !GameDataUtils.MonsterHasExperienceToMaxLevel(monster));
        var team = user.Teams[user.SelectedTeamIndex].monsterEntries.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM).ToList();
        var growingTeam = growing.FindAll(monster => team.Exists(entry => entry.MonsterUID == monster.monsterUID));
        var candidates = (growingTeam.Count > 0 ? growingTeam : growing).ToArray();
        Random.Shared.Shuffle(candidates);
        return candidates[..Math.Min(CandyMonsters, candidates.Length)];
    }

    /// <summary>Chests of the tutorial hold the eggs that its steps need; some battle chests hold another one.</summary>
    private static int? DrawEgg(ChestDef chest)
    {
        if (ChestChoice.IsOfTutorial(chest))
            return chest.id >= FirstTutorialChestWithEgg ? chest.id - FirstTutorialChestWithEgg : null;
        if (chest.Type != ChestData.ChestType.Battle)
            return null;
        if (Random.Shared.Next(ChestsForAnEgg) > 0)
            return null;
        var egg = 0;
        for (var number = Random.Shared.Next(100); number >= EggChances[egg]; egg++)
            number -= EggChances[egg];
        return FirstEgg + egg;
    }

    private static int Draw(int least, int most) => Random.Shared.Next(least, most + 1);

    private static bool Happens(int percent) => Random.Shared.Next(100) < percent;
}
