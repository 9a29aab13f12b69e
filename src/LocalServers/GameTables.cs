/*
 * Reads the title data once into Texts, from which Load parses the tables into the shared
 * GameDataManager, where other code such as Handicap looks its definitions up. Load therefore has
 * to run before anything that uses those definitions, and Export sets Files.DataFolder before it
 * touches this class, since reading leaves a cache there. The skins come from the assets instead.
 * The helpers at the end differ in the format that they parse; each turns a null result into an
 * exception that names the table.
 */
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The game's tables, in the very records that the client reads them into.</summary>
public static class GameTables
{
    /// <summary>The tables as title data, by the names under which the client asks for them.</summary>
    public static Dictionary<string, string> Texts { get; } = DataUtils.GetTitleDataDictionaryFromFiles(ignoreCache: true)!;

    /// <summary>Throws if a table or the skins cannot be read: no server could work without them.</summary>
    public static void Load()
    {
        var data = GameDataManager.Instance;
        data.RankDefs = Csv<RankDef>(GameConfig.RANK_DEFS_TABLE);
        data.SeasonEndDefs = Csv<SeasonEndDef>(GameConfig.SEASON_END_DEFS_TABLE);
        data.BattleStyleDefs = Csv<BattleStyleDef>(GameConfig.BATTLE_STYLE_DEFS_TABLE);
        data.StyleLearningDefs = Csv<StyleLearningDef>(GameConfig.STYLE_LEARNING_DEFS_TABLE);
        data.ChestDefs = Csv<ChestDef>(GameConfig.CHEST_DEFS_TABLE);
        data.BundleDefs = Csv<BundleDef>(GameConfig.BUNDLE_DEFS_TABLE);
        data.EggDefs = Csv<EggDef>(GameConfig.EGG_DEFS_TABLE);
        data.MonsterSkillDefs = Csv<MonsterSkillDef>(GameConfig.SKILL_REQUIREMENTS_TABLE);
        // Disabled races are left out, so a lookup by their id finds nothing. ToDictionary throws
        // on a repeated id, here and for skills and buffs, which ends Load just as an unreadable
        // table does.
        data.MonsterDefs = Csv<MonsterDef>(GameConfig.MONSTER_DEFS_TABLE).Where(race => race.disabled == 0).ToDictionary(race => race.monsterRaceID);
        data.MonsterEvolutionDefs = Csv<MonsterEvolutionDef>(GameConfig.MONSTER_EVOLUTIONS_TABLE);
        data.mGrowthCurves = Curves(GameConfig.GROWTH_CURVES_TABLE);
        data.SkillDefs = Rows<SkillDef>(GameConfig.SKILL_DEFS_TABLE).ToDictionary(skill => skill.id);
        data.MonsterLevelUpCurves = Curves(GameConfig.LEVEL_UP_CURVES_TABLE);
        data.AttributeLevelUpCostCurves = Curves(GameConfig.ATTRIBUTE_LEVEL_UP_CURVES_TABLE);
        data.TotalMonsterAttributePointsPerLevelCurves = Curves(GameConfig.MONSTER_ATTRIBUTE_POINTS_CURVES_TABLE);
        data.BuffDefs = Rows<BuffDef>(GameConfig.BUFFS_TABLE).ToDictionary(buff => buff.ID);
        data.MonsterSkinDefs = [.. Assets.GetAll<FamilySkinDef>("Visuals")];
    }

    /// <summary>
    /// Only null counts as unreadable: a table that parses to an empty list passes.
    /// </summary>
    private static List<T> Csv<T>(string table) where T : new() => DataUtils.DeserializeFromTitleDataCSV<T>(table, Texts) ?? throw Unreadable(table);

    private static List<T> Rows<T>(string table) => DataUtils.DeserializeFromTitleDataJSON<T>(table, Texts) ?? throw Unreadable(table);

    private static List<CurveData> Curves(string table) => DataUtils.DeserializeCurveFromTitleData(table, Texts) ?? throw Unreadable(table);

    private static InvalidDataException Unreadable(string table) => new($"The table {table} cannot be read.");
}
