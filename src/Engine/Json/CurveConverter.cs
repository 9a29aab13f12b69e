using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>A curve is an array of its keys; a slope that is left out is 0.</summary>
internal sealed class CurveConverter : JsonConverter<Curve>
{
    public override bool CanWrite => false;

    public override Curve? ReadJson(JsonReader reader, Type type, Curve? existing, bool hasExisting, JsonSerializer serializer) =>
        serializer.Deserialize<Curve.Key[]>(reader) is { } keys ? new Curve(keys) : null;

    public override void WriteJson(JsonWriter writer, Curve? value, JsonSerializer serializer) => throw new NotSupportedException();
}
