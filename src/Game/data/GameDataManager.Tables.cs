using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns the texts of the title data into the design tables.</summary>
public partial class GameDataManager
{
    /// <summary>
    /// Takes new texts into the cache and reads all tables. If one is missing or damaged, the former texts stay in use. False if there
    /// are none that can be read.
    /// </summary>
    internal bool ParseNewTitleData(IReadOnlyDictionary<string, string>? newData)
    {
        var former = _cachedTitleData;
        _cachedTitleData = new(former);
        foreach (var (key, text) in newData ?? new Dictionary<string, string>())
            _cachedTitleData[key] = text;
        if (TryReadTables())
        {
            if (newData != null)
                WriteCache();
            return true;
        }
        // Only tables that could be read have a manifest. It is the former one, so the next retrieval asks for the new texts again.
        if (newData != null && former.ContainsKey(ManifestKey))
        {
            Log.Warning("[GameDataManager] the new title data cannot be used: the former stays");
            _cachedTitleData = former;
            if (TryReadTables())
                return true;
        }
        // Without its manifest the cache counts as outdated, so that the next start fetches the damaged table again.
        _cachedTitleData.Remove(ManifestKey);
        WriteCache();
        return false;
    }

    private bool TryReadTables()
    {
        try
        {
            return ReadTables();
        }
        catch (Exception exception)
        {
            Log.Error("[GameDataManager] a table cannot be used");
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
        && (ChestDefs = ReadChests()!) != null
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

    private List<ChestDef>? ReadChests() => ReadCsv<ChestDef>(GameConfig.CHEST_DEFS_TABLE)?.ConvertUsable(
        GameConfig.CHEST_DEFS_TABLE,
        chest => chest.Type != null ? chest : throw new FormatException($"{chest.chestName} has the unknown type {chest.chestType}"));

    private bool ReadMonsters()
    {
        var enabled = ReadCsv<MonsterDef>(GameConfig.MONSTER_DEFS_TABLE)?.FindAll(race => race.disabled == 0);
        var races = KeyById(GameConfig.MONSTER_DEFS_TABLE, enabled, race => race.monsterRaceID, race => race.name);
        if (RequireRows(GameConfig.MONSTER_DEFS_TABLE, races) == null)
            return false;
        MonsterDefs = races!;
        return true;
    }

    private bool ReadEvolutions()
    {
        MonsterEvolutionDefs = ReadCsv<MonsterEvolutionDef>(GameConfig.MONSTER_EVOLUTIONS_TABLE)?.ConvertRows(
            GameConfig.MONSTER_EVOLUTIONS_TABLE,
            row => row is { monsterRaceID: not null, evoMonsterRaceID: not null } ? row : throw new FormatException("It names no races"))!;
        MonsterEvolutionDefs?.RemoveAll(
            row => !MonsterDefs.ContainsKey(row.monsterRaceID) || !MonsterDefs.ContainsKey(row.evoMonsterRaceID));
        return MonsterEvolutionDefs != null;
    }

    private bool ReadSkills()
    {
        var rows = ReadJson<SkillDef>(GameConfig.SKILL_DEFS_TABLE);
        var complete = rows?.ConvertUsable(GameConfig.SKILL_DEFS_TABLE, Complete);
        var skills = KeyById(GameConfig.SKILL_DEFS_TABLE, complete, skill => skill.id, skill => skill.name);
        if (RequireRows(GameConfig.SKILL_DEFS_TABLE, skills) == null)
            return false;
        SkillDefs = skills!;
        return true;

        static SkillDef Complete(SkillDef skill)
        {
            if (skill.ai.TryGetValue("tags", out var tags))
                skill.aiTags = DefParams.ToTexts(tags);
            skill.ProcessInterruptFlags();
            return skill;
        }
    }

    private bool ReadBuffs()
    {
        var rows = ReadJson<BuffDef>(GameConfig.BUFFS_TABLE);
        if (KeyById(GameConfig.BUFFS_TABLE, rows, buff => buff.ID, buff => buff.name) is not { } buffs)
            return false;
        BuffDefs = buffs;
        return true;
    }

    /// <summary>Of several rows with one id, the first counts.</summary>
    private static Dictionary<TId, T>? KeyById<TId, T>(string table, List<T>? rows, Func<T, TId> getId, Func<T, string> getName)
        where TId : notnull
    {
        if (rows == null)
            return null;
        var byId = new Dictionary<TId, T>(rows.Count);
        rows.ConvertRows(table, row => byId.TryAdd(getId(row), row)
            ? row
            : throw new FormatException($"{getName(row)} has the same id as {getName(byId[getId(row)])}: {getId(row)}"));
        return byId;
    }

    private List<T> ReadCsv<T>(string key) where T : new() =>
        DataUtils.Deserialize(key, _cachedTitleData, text => CSVreader.ReadObjectData<T>(text, key))!;

    private List<T>? ReadJson<T>(string key) => DataUtils.Deserialize(key, _cachedTitleData, text => UsableEntries.Read<T>(text, key));

    private List<T> ReadNeededCsv<T>(string key) where T : new() => RequireRows(key, ReadCsv<T>(key))!;

    private List<CurveData> ReadCurves(string key) => RequireRows(
        key,
        DataUtils.Deserialize(key, _cachedTitleData, text => CSVreader.ReadCurveData(text, key))?.FindAll(curve => curve.values.Count > 0))!;

    /// <summary>For a table without which nobody can play: one without rows counts as damaged. A game may well have no bundles, say.</summary>
    private static T? RequireRows<T>(string key, T? rows) where T : class, ICollection
    {
        if (rows is not { Count: 0 })
            return rows;
        Log.Error("[GameDataManager] the table {0} has no rows", key);
        return null;
    }
}
