namespace MonsterFive.LocalServers;

/// <summary>Makes a bot's monsters, with loadouts that vary but can always fight.</summary>
internal static class BotMonsters
{
    /// <summary>Below this level a monster keeps its default skills, which a new player knows.</summary>
    private const int FirstVariedLevel = 2;

    /// <summary>Damage for an energy. Attacks that do less are there for what else they do.</summary>
    private const float MainAttackWorth = 8.5f;

    /// <summary>The share of monsters whose third skill is chosen to answer strong casts, if their race knows such a skill.</summary>
    private const float AnsweringShare = 0.7f;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <param name="required">A skill that every monster has, unless it would have nobody to borrow from.</param>
    public static MonsterTeamInBattle CreateTeam(IEnumerable<(string Race, int Level)> members, Random random, SkillDef? required = null)
    {
        var team = new MonsterTeamInBattle { name = "" };
        var hasLender = false;
        // From the back, since a monster borrows from the one behind it.
        foreach (var (slot, member) in members.Index().Reverse())
        {
            var monster = Create(member.Race, member.Level, random, required, hasLender);
            team.SetMonster(slot, monster);
            hasLender = SkillBorrow.FindTurboToLend(monster) != null;
        }
        return team;
    }

    /// <param name="required">A skill that it has if it can use it.</param>
    /// <param name="hasLender">The next monster of its team has a turbo of its own.</param>
    public static MonsterDataInBattle Create(string race, int level, Random random, SkillDef? required = null, bool hasLender = false) =>
        Create(race, level, monster =>
        {
            if (level >= FirstVariedLevel)
                ChooseSkills(monster, random, required, hasLender);
        });

    /// <summary>A monster with the default skills of its race, its first style, and attribute points that follow the skills.</summary>
    /// <param name="choose">Changes the skills, or spends points, before the rest is filled in.</param>
    public static MonsterDataInBattle Create(string race, int level, Action<MonsterData>? choose = null)
    {
        var monster = Data.CreateMonster(race, level)!;
        monster.monsterUID = Guid.NewGuid().ToString("N");
        UserData.AssignDefaultSkills(monster);
        choose?.Invoke(monster);
        UserData.ValidateStyle(monster, assignDefault: true);
        UserData.AutoAssignAttributePoints(monster);
        UserData.AssignBaseSkin(monster);
        monster.MonsterSkinDataActive = monster.SelectedSkinData;
        return monster;
    }

    /// <summary>All that a race can know at a level, bought or not.</summary>
    public static SkillDef[] GetLearnableSkills(string race, int level) => Data.MonsterSkillDefs
        .Where(row => row.MonsterRaceID == race && row.MinLevel <= level)
        .Select(row => Data.SkillDefs.GetValueOrDefault(row.SkillId))
        .OfType<SkillDef>()
        .ToArray();

    /// <summary>Spends as many points as possible on one attribute.</summary>
    public static void Specialise(MonsterData monster, MonsterDef.Attribute attribute)
    {
        var race = Data.MonsterDefs[monster.monsterRaceID];
        UserData.TryToLevelUpAttribute(Data.GetTotalAttributePoints(race, monster.level), attribute, race, monster);
    }

    private static bool IsBorrowing(SkillDef skill) => skill.auxControllerScript == nameof(SkillBorrow);

    /// <summary>
    /// An attack that always makes sense, another one of its attribute if there is any, a third skill that mostly dodges or interrupts,
    /// and a turbo. The points go to the attribute of the attacks first.
    /// </summary>
    private static void ChooseSkills(MonsterData monster, Random random, SkillDef? required, bool hasLender)
    {
        var skills = GetLearnableSkills(monster.monsterRaceID, monster.level).Where(skill => hasLender || !IsBorrowing(skill)).ToArray();
        if (!skills.Contains(required))
            required = null;
        random.Shuffle(skills);
        var unused = skills.Where(skill => skill != required).ToList();
        if (required != null)
            monster.SetSkill(required.isTurbo ? MonsterData.TurboSlot : 2, required.id);
        var main = Fill(0, skill => skill.HasAITag("attack") && !skill.ai.ContainsKey("conditions")
            && SkillWorth.GetDamagePerEnergy(skill) >= MainAttackWorth, skill => skill.HasAITag("attack"));
        Fill(1, skill => skill.HasAITag("attack") && skill.attribute == main?.attribute, skill => skill.HasAITag("attack"));
        if (required is not { isTurbo: false })
        {
            var isAnswering = random.NextSingle() < AnsweringShare;
            Fill(2, skill => isAnswering && SkillAnswer.IsAnswer(skill));
        }
        if (required is not { isTurbo: true })
            Fill(MonsterData.TurboSlot);
        if (main != null)
            Specialise(monster, main.attribute);

        SkillDef? Fill(int slot, params Func<SkillDef, bool>[] preferences)
        {
            var fitting = unused.FindAll(skill => skill.isTurbo == (slot == MonsterData.TurboSlot));
            var choice = preferences.Select(fitting.FirstOrDefault).FirstOrDefault(skill => skill != null) ?? fitting.FirstOrDefault();
            monster.SetSkill(slot, choice?.id ?? -1);
            unused.RemoveAll(skill => skill == choice);
            return choice;
        }
    }
}
