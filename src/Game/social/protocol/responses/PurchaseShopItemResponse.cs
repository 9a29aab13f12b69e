using MonsterFive.Engine;
using SocialServer.Common;

namespace MonsterFive;

public class PurchaseShopItemResponse : PlayerResponseBase
{
    public PurchaseResultData purchaseResultData = new();

    public PurchaseShopItemResponse() => type = PlayerRequestTypes.Purchase;

    public override void Serialize(BinaryWriter writer)
    {
        base.Serialize(writer);
        writer.Write(Json.Write(purchaseResultData));
    }

    public override void Deserialize(BinaryReader reader)
    {
        base.Deserialize(reader);
        purchaseResultData = Json.Read<PurchaseResultData>(reader.ReadString()) ?? new();
    }
}
