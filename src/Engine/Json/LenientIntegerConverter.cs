/*
 * Converts numbers and texts to the integer types by way of Convert, and turns what does not fit
 * into a JsonSerializationException that names the path. Writing is left to the serializer's
 * default.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>Takes fractions where an integer is wanted and rounds them, halves to the even neighbour.</summary>
internal sealed class LenientIntegerConverter : JsonConverter
{
    private static readonly HashSet<Type> Integers =
        [typeof(int), typeof(long), typeof(short), typeof(sbyte), typeof(uint), typeof(ulong), typeof(ushort), typeof(byte)];

    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => Integers.Contains(Nullable.GetUnderlyingType(type) ?? type);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        // Null when the type is a plain integer; a null token then passes the next check and ends
        // at the last throw.
        var integer = Nullable.GetUnderlyingType(type);
        if (reader.TokenType == JsonToken.Null && integer != null)
            return null;
        try
        {
            // 2.5 becomes 2 and 3.5 becomes 4; 300 overflows a byte, and the text "2.5" is a
            // FormatException for an int.
            if (reader.TokenType is JsonToken.Integer or JsonToken.Float or JsonToken.String)
                return Convert.ChangeType(reader.Value, integer ?? type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
        {
            throw new JsonSerializationException($"'{reader.Value}' at '{reader.Path}' is no {type.Name}.", exception);
        }
        throw new JsonSerializationException($"An integer was expected at '{reader.Path}'.");
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
