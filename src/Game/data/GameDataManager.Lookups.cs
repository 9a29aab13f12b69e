namespace MonsterFive;

public partial class GameDataManager
{
    private const float StartEnergy = 2;

    private List<MonsterDef>? _allBaseMonstersCached;

    /// <summary>The arena that a player reaches with this fame; 0 below the first one.</summary>
    public int GetArenaForFame(int fame)
    {
        RankDef? reached = null;
        foreach (var rank in RankDefs)
        {
            if (rank.minRankPoints <= fame && (reached == null || rank.minRankPoints >= reached.minRankPoints))
                reached = rank;
        }
        return reached?.arena ?? 0;
    }

    /// <summary>Null when no skill has this name.</summary>
    public SkillDef? FindSkillByName(string name) => SkillDefs.Values.FirstOrDefault(skill => skill.name == name);

    /// <summary>The skill that the monster's next levels bring first; -1 when there is none left.</summary>
    public int GetNextSkillToLearn(MonsterData monster) => MonsterSkillDefs
        .Where(row => row.MonsterRaceID == monster.monsterRaceID && row.MinLevel > monster.level)
        .MinBy(row => row.MinLevel)?.SkillId ?? -1;

    /// <summary>The style that the monster's next levels bring first; -1 when there is none left.</summary>
    public int GetNextStyleToLearn(MonsterData monster) => StyleLearningDefs
        .Where(row => row.MonsterRaceID == monster.monsterRaceID && row.MinLevel > monster.level)
        .MinBy(row => row.MinLevel)?.StyleId ?? -1;

    /// <summary>All attribute points of a monster of this race and level, spent or not.</summary>
    public int GetTotalAttributePoints(MonsterDef race, int level) =>
        (int)GetCurve(TotalMonsterAttributePointsPerLevelCurves, race.attributePointsCurve)[level];

    public int GetMaxHealth(MonsterDef race, int level) => (int)GetCurve(mGrowthCurves, race.hpGrowthCurve)[level];

    /// <summary>A race's curve, or the first one if the table lacks it.</summary>
    internal static CurveData GetCurve(List<CurveData> curves, int position) => curves.ElementAtOrDefault(position) ?? curves[0];

    /// <summary>The attribute points that the monster has spent, also noted in the monster.</summary>
    public int GetAssignedAttributePoints(MonsterData monster)
    {
        var race = MonsterDefs[monster.monsterRaceID];
        var points = 0;
        foreach (var (attribute, stat) in monster.attributeLevels)
        {
            if (stat.baseValue != 0)
                points += (int)GetAttributeCostCurve(race, attribute)[stat.baseValue];
        }
        return monster.assignedAttributePoints = points;
    }

    /// <summary>Total points for each level of an attribute; a race's main attributes are cheaper.</summary>
    internal CurveData GetAttributeCostCurve(MonsterDef race, MonsterDef.Attribute attribute) =>
        GetCurve(AttributeLevelUpCostCurves, (int)attribute == race.mainAttribute1 || (int)attribute == race.mainAttribute2 ? 1 : 0);

    /// <summary>The races that no other race evolves into; null until the tables are read.</summary>
    public List<MonsterDef>? GetAllNonEvolvedMonsters()
    {
        if (MonsterDefs == null || MonsterEvolutionDefs == null)
            return null;
        return _allBaseMonstersCached ??= MonsterDefs.Values
            .Where(race => race.disabled == 0 && !MonsterEvolutionDefs.Exists(row => row.evoMonsterRaceID == race.monsterRaceID))
            .ToList();
    }

    /// <summary>The kind of an owned chest, whose id may be "10" or "Chest_10".</summary>
    public ChestDef? GetChestDef(string? chestId) =>
        ItemIds.TryGetNumber(chestId, ItemIds.ChestPrefix, out var id) ? ChestDefs.Find(def => def.id == id) : null;

    /// <summary>The kind of an owned egg, whose id may be "4" or "Egg_4".</summary>
    public EggDef? GetEggDef(string? eggId) =>
        ItemIds.TryGetNumber(eggId, ItemIds.EggPrefix, out var id) ? EggDefs.Find(def => def.id == id) : null;

    /// <summary>Gives a monster the maxima of its race and level, full hit points and the energy that a battle starts with.</summary>
    public void UpdateMonsterStats(MonsterDataInBattle monster)
    {
        var race = MonsterDefs[monster.monsterRaceID];
        monster.maxHP = GetMaxHealth(race, monster.level);
        monster.maxMP = (int)GetCurve(mGrowthCurves, race.mpGrowthCurve)[monster.level];
        monster.energyRecover = GetCurve(mGrowthCurves, race.energyRecoverGrowthCurve)[monster.level];
        monster.curHP = monster.maxHP;
        monster.curMP = StartEnergy;
    }

    public MonsterDataInBattle? CreateMonster(MonsterData monster) => CreateMonster(monster.monsterRaceID, monster.level);

    /// <summary>A monster ready for battle with the first skills of its race; null for an unknown race.</summary>
    public MonsterDataInBattle? CreateMonster(string raceId, int level)
    {
        if (!MonsterDefs.TryGetValue(raceId, out var race))
            return null;
        var monster = new MonsterDataInBattle(race);
        var skills = MonsterSkillDefs.Where(row => row.MonsterRaceID == raceId && row.MinLevel <= level).Take(MonsterData.SkillSlots);
        foreach (var (slot, row) in skills.Index())
            monster.SetSkill(slot, row.SkillId);

        var levels = MonsterLevelUpCurves.ElementAtOrDefault(race.levelUpCurve)?.values.Count ?? 1;
        monster.level = Math.Max(1, Math.Min(level, levels));
        UpdateMonsterStats(monster);
        return monster;
    }
}
