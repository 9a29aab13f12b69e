using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The social server's answer to a request. Derived records append their fields, also to a refusal.</summary>
public class PlayerResponseBase
{
    public PlayerRequestTypes type;
    public uint id;
    public bool success;
    public string CustomData = "";
    public byte[] BinData = [];

    public int BinDataLen => BinData.Length;

    /// <summary>An empty record of the kind that answers this type of request.</summary>
    public static PlayerResponseBase Create(PlayerRequestTypes type) => type switch
    {
        PlayerRequestTypes.Authenticate => new AuthenticateResponse(),
        PlayerRequestTypes.Challenge => new ChallengeResponse(),
        PlayerRequestTypes.AddFriend => new AddFriendResponse(),
        PlayerRequestTypes.AcceptFriend => new AcceptFriendResponse(),
        PlayerRequestTypes.GetShop => new ShopResponse(),
        PlayerRequestTypes.Purchase => new PurchaseShopItemResponse(),
        PlayerRequestTypes.ChangeDisplayName => new ChangeNameResponse(),
        _ => new PlayerResponseBase { type = type },
    };

    /// <summary>An empty record of the kind that the reader stands before. The reader stays where it is.</summary>
    public static PlayerResponseBase CreateFor(BinaryReader reader)
    {
        var type = (PlayerRequestTypes)reader.ReadByte();
        reader.BaseStream.Position--;
        return Create(type);
    }

    /// <summary>Writes the record without the leading <see cref="NetMessageTypes"/>.</summary>
    public void Serialize(BinaryWriter writer) => ExchangeFields(new SocialWriter(writer));

    public void Deserialize(BinaryReader reader) => ExchangeFields(new SocialReader(reader));

    /// <summary>Shows the archive each field, in the order in which they travel.</summary>
    protected virtual void ExchangeFields(IArchive archive)
    {
        archive.Enum(ref type);
        archive.UInt(ref id);
        archive.Bool(ref success);
        archive.Text(ref CustomData);
        archive.Bytes(ref BinData);
    }
}
