using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns the texts of the title data into the design tables.</summary>
public partial class GameDataManager
{
    /// <summary>Takes new texts into the cache and reads all tables. False if one is missing or damaged.</summary>
    internal bool ParseNewTitleData(IReadOnlyDictionary<string, string>? newData)
    {
        foreach (var (key, text) in newData ?? new Dictionary<string, string>())
            _cachedTitleData[key] = text;
        var complete = TryReadTables();
        // Without its manifest the cache counts as outdated, so that the next start fetches the damaged table again.
        if (!complete)
            _cachedTitleData.Remove(ManifestKey);
        if (newData != null || !complete)
            WriteCache();
        return complete;
    }

    private bool TryReadTables()
    {
        try
        {
            return ReadTables();
        }
        catch (Exception exception)
        {
            Log.Error("[GameDataManager] a table has a row that cannot be used, or an id twice");
            Log.Exception(exception);
            return false;
        }
    }

    // A list that cannot be read leaves its table empty; a keyed table keeps what it had.
    private bool ReadTables() =>
        (RankDefs = ReadNeededCsv<RankDef>(GameConfig.RANK_DEFS_TABLE)) != null
        && (SeasonEndDefs = ReadCsv<SeasonEndDef>(GameConfig.SEASON_END_DEFS_TABLE)) != null
        && (BattleStyleDefs = ReadCsv<BattleStyleDef>(GameConfig.BATTLE_STYLE_DEFS_TABLE)) != null
        && (StyleLearningDefs = ReadCsv<StyleLearningDef>(GameConfig.STYLE_LEARNING_DEFS_TABLE)) != null
        && (ChestDefs = ReadCsv<ChestDef>(GameConfig.CHEST_DEFS_TABLE)) != null
        && (BundleDefs = ReadCsv<BundleDef>(GameConfig.BUNDLE_DEFS_TABLE)) != null
        && (EggDefs = ReadCsv<EggDef>(GameConfig.EGG_DEFS_TABLE)) != null
        && (MonsterSkillDefs = ReadNeededCsv<MonsterSkillDef>(GameConfig.SKILL_REQUIREMENTS_TABLE)) != null
        && ReadMonsters()
        && ReadEvolutions()
        && (mGrowthCurves = ReadCurves(GameConfig.GROWTH_CURVES_TABLE)) != null
        && ReadSkills()
        && (MonsterLevelUpCurves = ReadCurves(GameConfig.LEVEL_UP_CURVES_TABLE)) != null
        && (AttributeLevelUpCostCurves = ReadCurves(GameConfig.ATTRIBUTE_LEVEL_UP_CURVES_TABLE)) != null
        && (TotalMonsterAttributePointsPerLevelCurves = ReadCurves(GameConfig.MONSTER_ATTRIBUTE_POINTS_CURVES_TABLE)) != null
        && ReadBuffs();

    private bool ReadMonsters()
    {
        if (ReadNeededCsv<MonsterDef>(GameConfig.MONSTER_DEFS_TABLE) is not { } races)
            return false;
        MonsterDefs = KeyById(races.FindAll(race => race.disabled == 0), race => race.monsterRaceID, race => race.name);
        return true;
    }

    private bool ReadEvolutions()
    {
        MonsterEvolutionDefs = ReadCsv<MonsterEvolutionDef>(GameConfig.MONSTER_EVOLUTIONS_TABLE);
        MonsterEvolutionDefs?.RemoveAll(
            row => !MonsterDefs.ContainsKey(row.monsterRaceID) || !MonsterDefs.ContainsKey(row.evoMonsterRaceID));
        return MonsterEvolutionDefs != null;
    }

    private bool ReadSkills()
    {
        var table = DataUtils.DeserializeFromTitleDataJSON<SkillDef>(GameConfig.SKILL_DEFS_TABLE, _cachedTitleData);
        if (RequireRows(GameConfig.SKILL_DEFS_TABLE, table) is not { } skills)
            return false;
        foreach (var skill in skills)
        {
            if (skill.ai.TryGetValue("tags", out var tags))
                skill.aiTags = DefParams.ToTexts(tags);
            skill.ProcessInterruptFlags();
        }
        SkillDefs = KeyById(skills, skill => skill.id, skill => skill.name);
        return true;
    }

    private bool ReadBuffs()
    {
        if (DataUtils.DeserializeFromTitleDataJSON<BuffDef>(GameConfig.BUFFS_TABLE, _cachedTitleData) is not { } buffs)
            return false;
        BuffDefs = KeyById(buffs, buff => buff.ID, buff => buff.name);
        return true;
    }

    private static Dictionary<TId, T> KeyById<TId, T>(List<T> rows, Func<T, TId> getId, Func<T, string> getName) where TId : notnull
    {
        var byId = new Dictionary<TId, T>(rows.Count);
        foreach (var row in rows)
        {
            var id = getId(row);
            if (!byId.TryAdd(id, row))
                throw new FormatException($"{getName(row)} has the same id as {getName(byId[id])}: {id}");
        }
        return byId;
    }

    private List<T> ReadCsv<T>(string key) where T : new() => DataUtils.DeserializeFromTitleDataCSV<T>(key, _cachedTitleData)!;

    private List<T> ReadNeededCsv<T>(string key) where T : new() => RequireRows(key, ReadCsv<T>(key))!;

    private List<CurveData> ReadCurves(string key) => RequireRows(
        key, DataUtils.DeserializeCurveFromTitleData(key, _cachedTitleData)?.FindAll(curve => curve.values.Count > 0))!;

    /// <summary>For a table without which nobody can play: one without rows counts as damaged. A game may well have no bundles, say.</summary>
    private static List<T>? RequireRows<T>(string key, List<T>? rows)
    {
        if (rows is not { Count: 0 })
            return rows;
        Log.Error("[GameDataManager] the table {0} has no rows", key);
        return null;
    }
}
