namespace MonsterFive.LocalServers;

/// <summary>The monsters that come to a battle.</summary>
internal static class BattleTeams
{
    private const int MaxNameLength = 100;

    /// <summary>The player's selected team. Its skills, styles, skins and points come from the game, so they are validated first.</summary>
    public static MonsterTeamInBattle Create(UserData user)
    {
        var saved = user.Teams[user.SelectedTeamIndex];
        var team = new MonsterTeamInBattle { name = Shorten(saved.name) };
        foreach (var (slot, entry) in saved.monsterEntries.Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM).Index())
        {
            var monster = user.GetCorrespondingPoolEntry(entry)!;
            monster.LoadTeamConfig(entry);
            monster.attributeLevels = monster.attributeLevels!
                .Where(pair => Enum.IsDefined(pair.Key) && pair.Value.baseValue >= 0)
                .ToDictionary();
            if (!user.OwnsSelectedSkin(monster))
                UserData.AssignBaseSkin(monster);
            UserData.ValidateLoadout(monster);
            team.SetMonster(slot, Equip(monster));
        }
        return team;
    }

    /// <summary>The team of a bot that matches a player's.</summary>
    /// <param name="arena">
    /// From 1. It sets their level, but each stays within 1 of its opposite, and in the last arena none is lower; without one they have the
    /// same.
    /// </param>
    /// <param name="fame">The player's. Without one the bot has no <see cref="Handicap"/>, and so as many monsters.</param>
    public static MonsterTeamInBattle CreateForBot(
        MonsterTeamInBattle opponent, int? arena = null, int? fame = null, Random? random = null)
    {
        random ??= Random.Shared;
        var members = new List<(string Race, int Level)>();
        var races = GameDataManager.Instance.GetAllNonEvolvedMonsters()!.ToArray();
        random.Shuffle(races);
        var lacksMonster = fame != null && Handicap.LacksMonster(fame.Value, random);
        var lastArena = GameDataManager.Instance.RankDefs.Max(rank => rank.arena);
        var size = lacksMonster ? Math.Max(1, opponent.NumMonsters - 1) : opponent.NumMonsters;
        for (var slot = 0; slot < size; slot++)
        {
            var level = opponent.GetMonster(slot)!.level;
            if (arena != null)
                level = Math.Clamp(Math.Max(1, 2 * arena.Value - 1), arena == lastArena ? level : level - 1, level + 1);
            var race = Evolve(races[slot % races.Length].monsterRaceID, level);
            members.Add((race, level));
        }
        return BotMonsters.CreateTeam(members, random);
    }

    /// <summary>The form that a monster has taken by this level.</summary>
    public static string Evolve(string race, int level)
    {
        while (GameDataManager.Instance.MonsterEvolutionDefs.Find(row => row.monsterRaceID == race && row.evoLevel < level) is { } next)
            race = next.evoMonsterRaceID;
        return race;
    }

    /// <summary>A name must fit into the messages that the opponent gets too.</summary>
    private static string Shorten(string? name) => name == null ? "" : name[..Math.Min(name.Length, MaxNameLength)];

    private static MonsterDataInBattle Equip(MonsterData owned)
    {
        var monster = GameDataManager.Instance.CreateMonster(owned)!;
        monster.GetValuesFrom(owned);
        monster.nickname = Shorten(owned.nickName);
        monster.MonsterSkinDataActive = owned.SelectedSkinData;
        return monster;
    }
}
