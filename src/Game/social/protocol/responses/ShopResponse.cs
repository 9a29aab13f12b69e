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
        ContractResolver = Json.Serializer.ContractResolver,
        TypeNameHandling = TypeNameHandling.Auto,
        SerializationBinder = new ShopTypeBinder(),
        ReferenceResolverProvider = () => new NoReferences(),
        NullValueHandling = NullValueHandling.Ignore,
        DateParseHandling = DateParseHandling.None,
    };

    /// <summary>Reads the tree without the nodes that it can't read.</summary>
    internal static JsonSerializer Reader { get; } = JsonSerializer.Create(new(SerializationSettings)
    {
        CheckAdditionalContent = true,
        Converters = { new ShopNodesConverter<Element>(), new ShopNodesConverter<OfferItem>() },
    });

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        var text = archive.IsReading ? "" : JsonConvert.SerializeObject(Shop, SerializationSettings);
        archive.Text(ref text);
        if (!archive.IsReading)
            return;
        using var reader = new JsonTextReader(new StringReader(text));
        Shop = Reader.Deserialize<Shop>(reader) ?? new();
    }
}
