using MonsterFive.Engine;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>Turns the texts of the title data into the design tables.</summary>
public partial class GameDataManager
{
    /// <summary>Takes new texts into the cache and reads all tables. False if one is missing or damaged.</summary>
    internal bool ParseNewTitleData(IReadOnlyDictionary<string, string>? newData)
    {
        foreach (var (key, text) in newData ?? new Dictionary<string, string>())
            mCachedTitleData[key] = text;
        var complete = ReadTables();
        // Without its manifest the cache counts as outdated, so that the next start fetches the damaged table again.
        if (!complete)
            mCachedTitleData.Remove(ManifestKey);
        WriteCache();
        return complete;
    }

    // A list that cannot be read leaves its table empty; a keyed table keeps what it had.
    private bool ReadTables() =>
        (RankDefs = ReadCsv<RankDef>(GameConfig.RANK_DEFS_TABLE)) != null
        && (SeasonEndDefs = ReadCsv<SeasonEndDef>(GameConfig.SEASON_END_DEFS_TABLE)) != null
        && (BattleStyleDefs = ReadCsv<BattleStyleDef>(GameConfig.BATTLE_STYLE_DEFS_TABLE)) != null
        && (StyleLearningDefs = ReadCsv<StyleLearningDef>(GameConfig.STYLE_LEARNING_DEFS_TABLE)) != null
        && (ChestDefs = ReadCsv<ChestDef>(GameConfig.CHEST_DEFS_TABLE)) != null
        && (BundleDefs = ReadCsv<BundleDef>(GameConfig.BUNDLE_DEFS_TABLE)) != null
        && (EggDefs = ReadCsv<EggDef>(GameConfig.EGG_DEFS_TABLE)) != null
        && (MonsterSkillDefs = ReadCsv<MonsterSkillDef>(GameConfig.SKILL_REQUIREMENTS_TABLE)) != null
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
        var races = ReadCsv<MonsterDef>(GameConfig.MONSTER_DEFS_TABLE)?.FindAll(race => race.disabled == 0);
        if (ToMap(GameConfig.MONSTER_DEFS_TABLE, races, race => race.monsterRaceID) is not { } map)
            return false;
        MonsterDefs = map;
        return true;
    }

    private bool ReadEvolutions()
    {
        var rows = ReadCsv<MonsterEvolutionDef>(GameConfig.MONSTER_EVOLUTIONS_TABLE);
        rows?.RemoveAll(row => !MonsterDefs.ContainsKey(row.monsterRaceID) || !MonsterDefs.ContainsKey(row.evoMonsterRaceID));
        MonsterEvolutionDefs = rows!;
        return rows != null;
    }

    private bool ReadSkills()
    {
        var skills = DataUtils.DeserializeFromTitleDataJSON<SkillDef>(GameConfig.SKILL_DEFS_TABLE, mCachedTitleData);
        if (ToMap(GameConfig.SKILL_DEFS_TABLE, skills, skill => skill.id) is not { } map)
            return false;
        foreach (var skill in map.Values)
        {
            if (skill.ai.TryGetValue("tags", out var tags))
            {
                if (tags is not JArray)
                {
                    Log.Error("The tags of skill {0} are no list", skill.id);
                    return false;
                }
                skill.aiTags = Json.Read<List<string>>(tags)!;
            }
            skill.ProcessInterruptFlags();
        }
        SkillDefs = map;
        return true;
    }

    private bool ReadBuffs()
    {
        var buffs = DataUtils.DeserializeFromTitleDataJSON<BuffDef>(GameConfig.BUFFS_TABLE, mCachedTitleData);
        if (ToMap(GameConfig.BUFFS_TABLE, buffs, buff => buff.ID) is not { } map)
            return false;
        BuffDefs = map;
        return true;
    }

    private List<T> ReadCsv<T>(string key) where T : new() => DataUtils.DeserializeFromTitleDataCSV<T>(key, mCachedTitleData)!;

    private List<CurveData> ReadCurves(string key) => DataUtils.DeserializeCurveFromTitleData(key, mCachedTitleData)!;

    /// <summary>The records by their keys; null after logging a key that comes twice.</summary>
    private static Dictionary<TKey, T>? ToMap<TKey, T>(string table, List<T>? records, Func<T, TKey> keyOf) where TKey : notnull
    {
        if (records == null)
            return null;
        var map = new Dictionary<TKey, T>(records.Count);
        foreach (var record in records)
        {
            if (map.TryAdd(keyOf(record), record))
                continue;
            Log.Error("Table {0} has {1} twice", table, keyOf(record));
            return null;
        }
        return map;
    }
}
