using MonsterFive.Engine;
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

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        var text = archive.IsReading ? "" : JsonConvert.SerializeObject(Shop, SerializationSettings);
        archive.Text(ref text);
        if (archive.IsReading)
            Shop = JsonConvert.DeserializeObject<Shop>(text, SerializationSettings) ?? new();
    }
}
