using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Reads the design tables, which travel as texts, compressed or not, and other JSON. Formats some values for screens.</summary>
public static partial class DataUtils
{
    /// <summary>Every compressed text begins so: the first bytes of gzip in Base64.</summary>
    private const string CompressedPrefix = "H4sI";

    /// <summary>Gzip in Base64; the encoding is UTF-16 unless another is given.</summary>
    public static string Compress(string text, Encoding? encoding = null) =>
        Convert.ToBase64String(Compression.Zip(text, encoding ?? Encoding.Unicode));

    /// <exception cref="FormatException">The text is no Base64.</exception>
    /// <exception cref="InvalidDataException">The compressed bytes are damaged, cut off or unpack to too long a text.</exception>
    public static string Decompress(string text, Encoding? encoding = null, int maxLength = Compression.MaxTextLength) =>
        Compression.Unzip(Convert.FromBase64String(text), encoding ?? Encoding.Unicode, maxLength);

    /// <summary>The text itself, decompressed when it begins like a compressed one.</summary>
    /// <exception cref="InvalidDataException">It is longer than allowed, or the compressed bytes are damaged.</exception>
    public static string DecompressIfNeeded(string text, int maxLength = Compression.MaxTextLength)
    {
        text = text.TrimStart(Files.ByteOrderMark);
        if (text.StartsWith(CompressedPrefix, StringComparison.Ordinal))
            return Decompress(text, maxLength: maxLength);
        return text.Length <= maxLength ? text : throw new InvalidDataException("The text is too long.");
    }

    /// <summary>Null for a text that is missing or empty, and, with a line in the log, for one that cannot be read.</summary>
    /// <param name="name">The text's name, for the log.</param>
    public static T? ReadJson<T>(string? text, string name, Func<string, T?> read) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : read(text);
        }
        catch (Exception exception)
        {
            Log.Warning("[DataUtils] {0} cannot be read: {1}", name, Json.Describe(exception));
            return null;
        }
    }

    /// <summary>The records of a CSV table, or null after logging what is wrong.</summary>
    public static List<T>? DeserializeFromTitleDataCSV<T>(string key, IReadOnlyDictionary<string, string>? titleData) where T : new() =>
        Deserialize(key, titleData, CSVreader.ReadObjectData<T>);

    /// <summary>The records of a JSON table, or null after logging what is wrong.</summary>
    public static List<T>? DeserializeFromTitleDataJSON<T>(string key, IReadOnlyDictionary<string, string>? titleData) =>
        Deserialize(key, titleData, text => Json.Read<List<T>>(text) ?? throw new FormatException("The table is empty"));

    /// <summary>The curves of a table, or null after logging what is wrong.</summary>
    public static List<CurveData>? DeserializeCurveFromTitleData(string key, IReadOnlyDictionary<string, string>? titleData) =>
        Deserialize(key, titleData, CSVreader.ReadCurveData);

    /// <summary>Names of the tables whose remote version is newer than the local one.</summary>
    public static List<string> DiffManifests(List<ManifestEntry>? local, List<ManifestEntry>? remote)
    {
        return (remote ?? []).Where(IsNewer).Select(entry => entry.DataName).ToList();

        bool IsNewer(ManifestEntry entry) =>
            local?.Find(mine => mine.DataName == entry.DataName) is not { } known || known.Version < entry.Version;
    }

    /// <summary>A remaining time by its largest unit and the next smaller one: "1d 5h", "2h", "5m 7s".</summary>
    public static string FormatRushTime(TimeSpan span) => span switch
    {
        { Days: not 0 } => FormatUnits(span.Days, 'd', span.Hours, 'h'),
        { Hours: not 0 } => FormatUnits(span.Hours, 'h', span.Minutes, 'm'),
        { Minutes: not 0 } => FormatUnits(span.Minutes, 'm', span.Seconds, 's'),
        _ => $"{span.Seconds}s",
    };

    /// <summary>Fills in the arguments; a broken format gives "FORMAT_ERROR" on screen and a line in the log.</summary>
    public static string SafeFormatDescription(string format, params object?[] arguments)
    {
        try
        {
            return string.Format(CultureInfo.CurrentCulture, format, arguments);
        }
        catch (Exception exception) when (exception is FormatException or ArgumentNullException)
        {
            Log.Error(exception.Message);
            return "FORMAT_ERROR";
        }
    }

    public static string CalculateMD5Hash(string? text) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(text ?? "")));

    /// <summary>What a reader makes of a table's text, or null after logging what is wrong.</summary>
    internal static List<T>? Deserialize<T>(string key, IReadOnlyDictionary<string, string>? titleData, Func<string, List<T>> read)
    {
        if (titleData == null || !titleData.TryGetValue(key, out var text))
        {
            Log.Error("Error. Key ({0}) not found in title data.", key);
            return null;
        }
        try
        {
            return read(DecompressIfNeeded(text));
        }
        catch (Exception exception)
        {
            Log.Error(typeof(T) == typeof(CurveData) ? "Error deserializing curve data ({0}). " : "Error deserializing data ({0}). ", key);
            Log.Exception(exception);
            return null;
        }
    }

    private static string FormatUnits(int large, char largeUnit, int small, char smallUnit) =>
        small == 0 ? $"{large}{largeUnit}" : $"{large}{largeUnit} {Math.Abs(small)}{smallUnit}";
}
