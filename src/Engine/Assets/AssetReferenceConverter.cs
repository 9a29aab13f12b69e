using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>Reads and writes a reference, or one of its derived types, as its address.</summary>
internal sealed class AssetReferenceConverter : JsonConverter
{
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(AssetReference));

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) =>
        Activator.CreateInstance(type, serializer.Deserialize<string>(reader));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(((AssetReference?)value)?.Address);
}
