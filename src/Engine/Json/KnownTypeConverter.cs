/*
 * Buffers a JSON object, picks the type to make by its "$type" and populates a new instance from
 * the buffer.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Engine;

/// <summary>Makes the derived type that a "$type" names, if <see cref="Json.KnownTypes"/> has it; any other name is ignored.</summary>
internal sealed class KnownTypeConverter : JsonConverter
{
    public override bool CanWrite => false;

    /// <summary>
    /// Takes only types from which another known type derives; object is left out, since every type
    /// would fit it.
    /// </summary>
    public override bool CanConvert(Type type) =>
        type != typeof(object) && Json.KnownTypes.Values.Any(known => known != type && known.IsAssignableTo(type));

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        // Loading the object whole lets "$type" stand anywhere among its members.
        var members = JObject.Load(reader);
        var named = members["$type"] is JValue { Value: string name } ? Json.KnownTypes.GetValueOrDefault(name) : null;
        var wanted = named?.IsAssignableTo(type) == true ? named : type;
        if (wanted.IsAbstract)
            throw new JsonSerializationException($"'{reader.Path}' needs a known \"$type\".");
        var value = Activator.CreateInstance(wanted)!;
        // Populate fills the instance without asking this converter for it, whereas Deserialize to
        // the same type could come back here endlessly.
        serializer.Populate(members.CreateReader(), value);
        return value;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
