using System.Globalization;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>A date with an offset becomes the same moment in UTC. One without stays as it is, and counts as UTC.</summary>
internal sealed class DateConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => (Nullable.GetUnderlyingType(type) ?? type) == typeof(DateTime);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        if (reader.Value is null or "")
        {
            if (Nullable.GetUnderlyingType(type) != null)
                return null;
            if (serializer.NullValueHandling == NullValueHandling.Ignore)
                return existing;
        }
        if (reader.Value is DateTime moment)
            return Clock.ToUtc(moment);
        // By way of local time, the least and the greatest date would become others.
        return DateTime.TryParse(reader.Value as string, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : throw new JsonSerializationException($"A date was expected at '{reader.Path}'.");
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
