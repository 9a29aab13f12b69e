/*
 * Answers a purchase with its result as JSON behind the binary common fields, so the result needs
 * no ExchangeFields of its own.
 */
using MonsterFive.Engine;
using SocialServer.Common;

namespace MonsterFive;

public class PurchaseShopItemResponse : PlayerResponseBase
{
    public PurchaseResultData purchaseResultData = new();

    public PurchaseShopItemResponse() => type = PlayerRequestTypes.Purchase;

    protected override void ExchangeFields(IArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Json(ref purchaseResultData);
    }
}
