/*
 * Reads the game's tables and JSON assets into rows, each paired with a place that a test can name
 * in a fault. The properties are filled while an instance is created, so one unreadable file makes
 * the creation throw. They all go through Read, which puts the file's name before the error. Csv,
 * Curves and JsonRows differ in how they parse and in what they use as the place: a line, a column
 * or a name.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json;

namespace MonsterFive.Game.Tests;

/// <summary>All of Assets, read as the game reads it, with the place of every row.</summary>
public sealed class GameContent
{
    /// <summary>A misspelt member would silently keep its default, so here it is an error.</summary>
    private static readonly JsonSerializerSettings Strict = new()
    {
        ContractResolver = Json.Serializer.ContractResolver,
        MissingMemberHandling = MissingMemberHandling.Error,
    };

    public List<ContentRow<RankDef>> Ranks { get; } = Csv<RankDef>(GameConfig.RANK_DEFS_CSV_PATH);
    public List<ContentRow<SeasonEndDef>> SeasonEnds { get; } = Csv<SeasonEndDef>(GameConfig.SEASON_END_DEFS_CSV_PATH);
    public List<ContentRow<BattleStyleDef>> Styles { get; } = Csv<BattleStyleDef>(GameConfig.BATTLESTYLEDEFS_CSV_PATH);
    public List<ContentRow<StyleLearningDef>> StylesOfRaces { get; } = Csv<StyleLearningDef>(GameConfig.STYLELEARNING_DEFS_CSV_PATH);
    public List<ContentRow<ChestDef>> Chests { get; } = Csv<ChestDef>(GameConfig.CHESTDEFS_CSV_PATH);
    public List<ContentRow<BundleDef>> Bundles { get; } = Csv<BundleDef>(GameConfig.BUNDLEDEFS_CSV_PATH);
    public List<ContentRow<EggDef>> Eggs { get; } = Csv<EggDef>(GameConfig.EGGDEFS_CSV_PATH);
    public List<ContentRow<ShopDef>> ShopItems { get; } = Csv<ShopDef>(GameTables.ShopFile);
    public List<ContentRow<MonsterSkillDef>> SkillsOfRaces { get; } = Csv<MonsterSkillDef>(GameConfig.SKILLREQS_CSV_PATH);
    public List<ContentRow<MonsterDef>> Monsters { get; } = Csv<MonsterDef>(GameConfig.MONSTERDEFS_CSV_PATH);
    public List<ContentRow<MonsterEvolutionDef>> Evolutions { get; } = Csv<MonsterEvolutionDef>(GameConfig.MONSTER_EVOLUTIONS_CSV_PATH);
    /// <summary>
    /// The constant speaks of CSV, but the file is parsed as a JSON list.
    /// </summary>
    public List<ContentRow<SkillDef>> Skills { get; } = JsonRows<SkillDef>(GameConfig.SKILLDEFS_CSV_PATH, skill => skill.name);
    public List<ContentRow<BuffDef>> Buffs { get; } = JsonRows<BuffDef>(GameConfig.BUFF_DEFS_JSON_PATH, buff => buff.name);
    public List<ContentRow<CurveData>> GrowthCurves { get; } = Curves(GameConfig.GROWTH_CURVES_CSV_PATH);
    public List<ContentRow<CurveData>> LevelUpCurves { get; } = Curves(GameConfig.LEVEL_UP_CURVES_CSV_PATH);
    public List<ContentRow<CurveData>> AttributeCostCurves { get; } = Curves(GameConfig.ATTRIBUTE_LEVEL_UP_CURVES_CSV_PATH);
    public List<ContentRow<CurveData>> AttributePointCurves { get; } = Curves(GameConfig.MONSTER_ATTRIBUTE_POINTS_CURVES_CSV_PATH);
    /// <summary>
    /// Each file holds one definition, so the path alone is the place of the row.
    /// </summary>
    public List<ContentRow<FamilySkinDef>> SkinFamilies { get; } = FilesIn("Assets/Visuals")
        .Select(file => new ContentRow<FamilySkinDef>(file, Read(file, Strictly<FamilySkinDef>))).ToList();
    public List<ContentRow<MovementDef>> Movements { get; } = FilesIn("Assets/EntityMovementDefs")
        .Select(file => new ContentRow<MovementDef>(file, Read(file, Strictly<MovementDef>))).ToList();
    /// <summary>
    /// This and the trainers go through Json.Read, so the Strict settings do not apply to them.
    /// </summary>
    public BattleStageDefs Stages { get; } = Read("Assets/BattleStageDefs.json", Json.Read<BattleStageDefs>)!;
    public TrainerDefaults Trainers { get; } = Read("Assets/trainerDefaults.json", Json.Read<TrainerDefaults>)!;
    public List<LanguageTexts> Languages { get; } = FilesIn("Assets/Localization").Select(LanguageTexts.Read).ToList();

    /// <summary>
    /// The parser runs inside the try, so its own complaints get the file's name too, as does a
    /// failure to open the file. The first exception is kept as the inner one.
    /// </summary>
    public static T Read<T>(string file, Func<string, T> parse)
    {
        try
        {
            return parse(Files.ReadText(file));
        }
        catch (Exception exception)
        {
            throw new FormatException($"{file} cannot be read: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// GetFiles promises no order, so the ordinal sort keeps rows and faults in the same order on
    /// every machine. The paths are rebuilt from the folder as given, and subfolders are not
    /// searched.
    /// </summary>
    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.GetFiles(Files.FullPath(folder), "*.json")
            .Order(StringComparer.Ordinal)
            .Select(path => $"{folder}/{Path.GetFileName(path)}");

    private static List<ContentRow<T>> Csv<T>(string file) where T : new() => Read(file, text =>
    {
        // Only '\n' separates lines here. With "\r\n" the last column's name would keep its '\r'
        // and be reported as unknown.
        var columns = text.Split('\n')[0].Split(',');
        // GetField finds public fields by their exact spelling, so a column named after a property
        // counts as unknown.
        var unknown = columns.FirstOrDefault(column => typeof(T).GetField(column) == null);
        if (unknown != null)
            throw new FormatException($"nothing reads the column \"{unknown}\"");
        // The next check drops the piece after the last '\n', which would be a real row if the
        // final line break were absent. Empty lines would also upset the line numbers below.
        if (!text.EndsWith('\n') || text.Contains("\n\n"))
            throw new FormatException("each row needs a line of its own, the last one too");
        // Every comma separates cells, even one within quotes. With 3 columns, the row "a,b" has 2
        // cells and is reported.
        if (text.Split('\n')[..^1].FirstOrDefault(row => row.Split(',').Length != columns.Length) is { } uneven)
            throw new FormatException($"a row needs {columns.Length} cells: {uneven}");
        return CSVreader.ReadObjectData<T>(text).Select((value, i) => new ContentRow<T>($"{file}:{i + 2}", value)).ToList();
    });

    private static List<ContentRow<CurveData>> Curves(string file) =>
        Read(file, CSVreader.ReadCurveData).ConvertAll(curve => new ContentRow<CurveData>($"{file}, column {curve.name}", curve));

    /// <summary>
    /// The name comes from the parsed value, so two entries of one name share a place.
    /// </summary>
    private static List<ContentRow<T>> JsonRows<T>(string file, Func<T, string> name) =>
        Read(file, Strictly<List<T>>).ConvertAll(value => new ContentRow<T>($"{file}, {name(value)}", value));

    private static T Strictly<T>(string text) => JsonConvert.DeserializeObject<T>(text, Strict)!;
}
