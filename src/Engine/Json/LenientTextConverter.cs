/*
 * Turns a single JSON value into a string and rejects objects and arrays. Writing stays with the
 * serializer's default.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>Takes numbers and booleans where a text is wanted; a boolean becomes "True" or "False".</summary>
internal sealed class LenientTextConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type == typeof(string);

    /// <summary>
    /// Numbers have been parsed by then, so 1.50 becomes "1.5"; the invariant culture keeps the
    /// decimal point whatever the machine's settings.
    /// </summary>
    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) => reader.TokenType switch
    {
        JsonToken.StartObject or JsonToken.StartArray => throw new JsonSerializationException($"A text was expected at '{reader.Path}'."),
        JsonToken.Null => null,
        _ => Convert.ToString(reader.Value, CultureInfo.InvariantCulture),
    };

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
