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
    public virtual void Serialize(BinaryWriter writer)
    {
        writer.Write((byte)type);
        writer.Write(id);
        writer.Write(success);
        writer.WriteText(CustomData);
        writer.Write(BinDataLen);
        writer.Write(BinData);
    }

    public virtual void Deserialize(BinaryReader reader)
    {
        type = (PlayerRequestTypes)reader.ReadByte();
        id = reader.ReadUInt32();
        success = reader.ReadBoolean();
        CustomData = reader.ReadString();
        BinData = reader.ReadBlock();
    }
}
