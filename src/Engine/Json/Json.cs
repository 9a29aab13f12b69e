using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Engine;

/// <summary>
/// JSON as the game's data needs it: names in any case, unknown members ignored, missing ones left at their defaults,
/// enumerations and map keys by name or number, maps in the order of the text. Numbers and booleans may stand where a
/// text is wanted, fractions where an integer is. A date with an offset becomes UTC. What is read into <c>object</c> or
/// <c>dynamic</c> is a <see cref="JToken"/>, a text, a number or a boolean; texts that look like dates stay texts. A colour is
/// "#RRGGBBAA", a vector [x, y, z].
/// </summary>
public static class Json
{
    /// <summary>The one serializer with these rules, for streams and tokens.</summary>
    public static JsonSerializer Serializer { get; } = JsonSerializer.Create(Settings(NullValueHandling.Include));

    private static readonly JsonSerializer SerializerWithoutNulls = JsonSerializer.Create(Settings(NullValueHandling.Ignore));

    /// <summary>Throws a <see cref="JsonException"/> for a text that is no JSON or does not fit.</summary>
    public static T? Read<T>(string text) => Read<T>(text, withNulls: true);

    /// <param name="withNulls">Without them, a member that is null in the text keeps its default.</param>
    public static T? Read<T>(string text, bool withNulls) => (T?)Read(text, typeof(T), withNulls);

    public static object? Read(string text, Type type, bool withNulls = true)
    {
        using var reader = new JsonTextReader(new StringReader(text.TrimStart(Files.ByteOrderMark))) { ArrayPool = JsonBuffers.Shared };
        return (withNulls ? Serializer : SerializerWithoutNulls).Deserialize(reader, type);
    }

    public static T? Read<T>(JToken token) => token.ToObject<T>(Serializer);

    public static string Write(object? value, bool indented = false, bool withNulls = true)
    {
        using var text = new StringWriter(System.Globalization.CultureInfo.InvariantCulture) { NewLine = "\n" };
        using (var writer = new JsonTextWriter(text) { Formatting = indented ? Formatting.Indented : Formatting.None })
            (withNulls ? Serializer : SerializerWithoutNulls).Serialize(writer, value);
        return text.ToString();
    }

    /// <summary>Why a text could not be read, fit for a log: a JSON error's own message would quote the text.</summary>
    public static string Describe(Exception error) => error switch
    {
        JsonReaderException reading => $"unreadable JSON at line {reading.LineNumber}, position {reading.LinePosition}",
        JsonSerializationException fitting => $"unexpected JSON at line {fitting.LineNumber}, position {fitting.LinePosition}",
        _ => error.GetType().Name,
    };

    private static JsonSerializerSettings Settings(NullValueHandling nulls) => new()
    {
        CheckAdditionalContent = true,
        ContractResolver = new LenientContractResolver(),
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
        NullValueHandling = nulls,
        TypeNameHandling = TypeNameHandling.None,
    };
}
