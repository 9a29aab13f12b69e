using System.Globalization;
using System.Reflection;
using MonsterFive.Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>The design tables as files: what the offline back end serves, and conversions for whoever edits them.</summary>
public static partial class DataUtils
{
    private const string ExportedTitleData = @"Assets\BackendData\SyncedData\titleData.json";
    private const string ExportedInternalTitleData = @"Assets\BackendData\SyncedData\internalTitleData.json";

    /// <summary>The whole text of a file; empty, with a log line, when it cannot be read.</summary>
    public static string ReadFileContents(string path)
    {
        try
        {
            return Files.ReadText(path);
        }
        catch (Exception exception)
        {
            Log.Error(exception.Message);
            return "";
        }
    }

    /// <summary>Writes a file below the player's data folder. False, with a log line, when it cannot be written.</summary>
    public static bool WriteToFile(string path, string text)
    {
        try
        {
            Files.WriteText(Path.Combine(Files.DataFolder, path), text);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error(exception.Message);
            return false;
        }
    }

    /// <summary>The exported title data, or with <paramref name="ignoreCache"/> the same made from the tables themselves.</summary>
    public static Dictionary<string, string>? GetTitleDataDictionaryFromFiles(bool ignoreCache = false) => !ignoreCache
        ? ReadDictionary(ExportedTitleData)
        : new Dictionary<string, string>
        {
            [GameConfig.MONSTER_DEFS_TABLE] = ReadFileContents(GameConfig.MONSTERDEFS_CSV_PATH),
            [GameConfig.EGG_DEFS_TABLE] = Compress(ReadFileContents(GameConfig.EGGDEFS_CSV_PATH)),
            [GameConfig.CHEST_DEFS_TABLE] = Compress(ReadFileContents(GameConfig.CHESTDEFS_CSV_PATH)),
            [GameConfig.BUNDLE_DEFS_TABLE] = Compress(ReadFileContents(GameConfig.BUNDLEDEFS_CSV_PATH)),
            [GameConfig.MONSTER_EVOLUTIONS_TABLE] = ReadFileContents(GameConfig.MONSTER_EVOLUTIONS_CSV_PATH),
            [GameConfig.SKILL_DEFS_TABLE] = Compress(Minify(ReadFileContents(GameConfig.SKILLDEFS_CSV_PATH))),
            [GameConfig.BUFFS_TABLE] = Compress(Minify(ReadFileContents(GameConfig.BUFF_DEFS_JSON_PATH))),
            [GameConfig.BATTLE_STYLE_DEFS_TABLE] = Compress(ReadFileContents(GameConfig.BATTLESTYLEDEFS_CSV_PATH)),
            [GameConfig.STYLE_LEARNING_DEFS_TABLE] = Compress(ReadFileContents(GameConfig.STYLELEARNING_DEFS_CSV_PATH)),
            [GameConfig.SKILL_REQUIREMENTS_TABLE] = ReadFileContents(GameConfig.SKILLREQS_CSV_PATH),
            [GameConfig.GROWTH_CURVES_TABLE] = Compress(ReadFileContents(GameConfig.GROWTH_CURVES_CSV_PATH)),
            [GameConfig.RANK_DEFS_TABLE] = ReadFileContents(GameConfig.RANK_DEFS_CSV_PATH),
            [GameConfig.SEASON_END_DEFS_TABLE] = ReadFileContents(GameConfig.SEASON_END_DEFS_CSV_PATH),
            [GameConfig.LEVEL_UP_CURVES_TABLE] = ReadFileContents(GameConfig.LEVEL_UP_CURVES_CSV_PATH),
            [GameConfig.ATTRIBUTE_LEVEL_UP_CURVES_TABLE] = Compress(ReadFileContents(GameConfig.ATTRIBUTE_LEVEL_UP_CURVES_CSV_PATH)),
            [GameConfig.MONSTER_ATTRIBUTE_POINTS_CURVES_TABLE] =
                Compress(ReadFileContents(GameConfig.MONSTER_ATTRIBUTE_POINTS_CURVES_CSV_PATH)),
        };

    public static Dictionary<string, string>? GetTitleInternalDataDictionaryFromFiles(bool ignoreCache = false) =>
        ignoreCache ? [] : ReadDictionary(ExportedInternalTitleData);

    public static string CSVtoJSON<T>(string path) where T : new() => Json.Write(CSVreader.ReadObjectData<T>(ReadFileContents(path)));

    public static string CurveCSVtoJSON(string path) => Json.Write(CSVreader.ReadCurveData(ReadFileContents(path)));

    /// <summary>Writes records as a table. A relative name starts in the folder that holds "Assets".</summary>
    public static void ExportCsv<T>(List<T> list, string fileName)
    {
        var fields = typeof(T).GetFields(BindingFlags.Public | BindingFlags.Instance);
        var lines = list.Select(record => fields.Select(field => field.GetValue(record))).Prepend(fields.Select(field => field.Name));
        Files.WriteText(fileName, string.Concat(lines.Select(line => JoinCells(line) + Environment.NewLine)));
    }

    public static string SerializeToCSV<T>(List<T> list) => JoinCells(list.Cast<object?>());

    private static string JoinCells(IEnumerable<object?> cells) =>
        string.Join(',', cells.Select(cell => Convert.ToString(cell, CultureInfo.InvariantCulture)));

    private static Dictionary<string, string>? ReadDictionary(string path) =>
        ReadJson(ReadFileContents(path), path, Json.Read<Dictionary<string, string>>);

    /// <summary>A damaged text stays as it is, for whoever reads the table to complain about.</summary>
    private static string Minify(string json)
    {
        try
        {
            return Json.Write(Json.Read<JToken>(json));
        }
        catch (JsonException)
        {
            return json;
        }
    }
}
