using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive;

/// <summary>Reads a list of shop nodes. One that the game can't read, as of a kind that it doesn't know, is skipped.</summary>
internal sealed class ShopNodesConverter<T> : JsonConverter<List<T>> where T : Element
{
    public override bool CanWrite => false;

    public override List<T> ReadJson(JsonReader reader, Type type, List<T>? existing, bool hasExisting, JsonSerializer serializer) =>
        JArray.Load(reader).ConvertUsable("Shop", node => node.ToObject<T>(ShopResponse.Reader) ?? throw new FormatException("It is null"));

    public override void WriteJson(JsonWriter writer, List<T>? value, JsonSerializer serializer) => throw new NotSupportedException();
}
