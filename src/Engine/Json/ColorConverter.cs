/*
 * Reads a colour from its hex text and writes it back as the text that ToHex returns.
 */
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>A colour is the text "#RRGGBBAA".</summary>
internal sealed class ColorConverter : JsonConverter<Color>
{
    /// <summary>
    /// A null or a number fails the pattern too, and throws just as a text that does not parse.
    /// </summary>
    public override Color ReadJson(JsonReader reader, Type type, Color existing, bool hasExisting, JsonSerializer serializer) =>
        reader.Value is string text && Color.TryParse(text, out var color)
            ? color
            : throw new JsonSerializationException($"A colour was expected at '{reader.Path}'.");

    public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) => writer.WriteValue(value.ToHex());
}
