/*
 * Reads and writes a vector by way of a float array, which the same serializer handles.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>A vector is an array of its three numbers.</summary>
internal sealed class Vector3Converter : JsonConverter<Vector3>
{
    /// <summary>
    /// A null gives no array and another count fails the pattern, so both throw.
    /// </summary>
    public override Vector3 ReadJson(JsonReader reader, Type type, Vector3 existing, bool hasExisting, JsonSerializer serializer) =>
        serializer.Deserialize<float[]>(reader) is { Length: 3 } parts
            ? new(parts)
            : throw new JsonSerializationException($"Three numbers were expected at '{reader.Path}'.");

    public override void WriteJson(JsonWriter writer, Vector3 value, JsonSerializer serializer) =>
        serializer.Serialize(writer, new[] { value.X, value.Y, value.Z });
}
