using Newtonsoft.Json;

namespace MonsterFive;

public class ShopResponse : PlayerResponseBase
{
    public Shop Shop = new();

    public ShopResponse() => type = PlayerRequestTypes.GetShop;

    /// <summary>The JSON form of the shop tree. A "$type" can name the classes of <see cref="ShopTypeBinder"/> and no others.</summary>
    public static JsonSerializerSettings SerializationSettings { get; } = new()
    {
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new ShopTypeBinder(),
        ReferenceResolverProvider = () => new NoReferences(),
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
    };

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write(JsonConvert.SerializeObject(Shop, SerializationSettings));
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        Shop = JsonConvert.DeserializeObject<Shop>(reader.ReadString(), SerializationSettings) ?? new();
    }
}
