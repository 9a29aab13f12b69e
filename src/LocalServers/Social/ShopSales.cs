/*
 * Sell resolves a request to an item or an offer of ShopStock, which also supplies the price and
 * currency; the request only names the goods. SellItem and SellOffer refuse what was already
 * bought or claimed, and Exchange then takes the payment and hands out each item. Nothing is
 * changed before the payment succeeds.
 */
using MonsterFive.Engine;
using SocialServer.Common;

namespace MonsterFive.LocalServers;

/// <summary>Takes the price of a purchase and hands out the goods, within one transaction.</summary>
internal static class ShopSales
{
    /// <param name="request">A JSON map with one of the <see cref="PurchaseKeys"/>.</param>
    /// <returns>Null for a refusal, which has changed nothing.</returns>
    public static PurchaseResultData? Sell(PlayerRecord player, string request)
    {
        if (!player.IsTutorialDone)
            return null;
        // A JSON null becomes an empty map and is refused below. If both keys are present, the
        // fixed item id wins.
        var keys = DataUtils.ReadJson(request, "A purchase", Json.Read<Dictionary<string, string?>>) ?? [];
        if (keys.GetValueOrDefault(PurchaseKeys.FixedItemId) is { } itemId)
            return SellItem(player, ShopStock.FindFixedItem(itemId));
        if (keys.GetValueOrDefault(PurchaseKeys.Uid) is not { } uid)
            return null;
        return ShopStock.FindOffer(uid) is { } offer ? SellOffer(player, offer) : SellItem(player, ShopStock.FindItem(player, uid));
    }

    /// <summary>
    /// The pattern also fails for null, so an unknown id is refused like candy already sold today
    /// or a skin already owned.
    /// </summary>
    private static PurchaseResultData? SellItem(PlayerRecord player, Item? item) =>
        item is { Bought: false } ? Exchange(player, item.Currency!, (int)item.Price, [item]) : null;

    private static PurchaseResultData? SellOffer(PlayerRecord player, Offer offer)
    {
        // The claim is checked first, as Exchange already takes the money.
        if (player.HasClaimed(offer.UID!) || Exchange(player, offer.Currency!, (int)offer.Price, offer.Items) is not { } result)
            return null;
        // Claimed only after payment, so a player who could not pay can still buy the offer later.
        player.TryClaim(offer.UID!);
        return result;
    }

    private static PurchaseResultData? Exchange(PlayerRecord player, string currency, int price, IEnumerable<Item> goods)
    {
        // The only refusal in here, and it comes before any goods are given.
        if (!player.TryPay(currency, price))
            return null;
        var result = new PurchaseResultData { currencySpent = new() { [currency] = price }, grantedItems = [], experienceGained = [] };
        foreach (var item in goods)
        {
            // Candy goes to a monster and is reported as experience; everything else is looked up
            // in the catalogue.
            if (item.ItemType == ShopStock.ExperienceType)
                GiveCandy(player, item, result.experienceGained);
            else
                result.grantedItems.Add(Grant(player, Catalogue.Find(item.ItemId!)!));
        }
        return result;
    }

    private static void GiveCandy(PlayerRecord player, Item item, Dictionary<string, int> gained)
    {
        var race = item.CustomData![ShopStock.RaceKey];
        // The item id is the prefix followed by the bundle's id, so the bundle is found by
        // rebuilding it.
        var candy = GameDataManager.Instance.BundleDefs.First(bundle => ItemIds.BundlePrefix + bundle.id == item.ItemId).candiesReward;
        // Not null for items from ShopStock.FindItem, which describes candy only for monsters that
        // this same lookup returns.
        var monster = player.ReadUserData().FindMonsterOfFamily(race)!;
        player.AddCandy(new Dictionary<string, int> { [monster.monsterUID] = candy });
        // Marks this bundle as bought until the next UTC day, whichever monster it fed.
        ShopStock.NoteCandySale(player, item);
        // Reported by race, although the candy itself is booked by the monster's UID.
        gained[race] = candy;
    }

    /// <summary>A bundle is unpacked at once and never enters the inventory.</summary>
    private static global::SocialServer.Common.ItemInstanceData Grant(PlayerRecord player, CatalogItem item)
    {
        // Without a bundle the loop runs over nothing, and the item enters the inventory below.
        foreach (var (currency, amount) in item.Bundle?.BundledVirtualCurrencies ?? [])
            player.Earn(currency, (int)amount);
        // An unpacked bundle has no inventory entry to point to, hence its empty instance id.
        return new()
        {
            ItemInstanceId = item.Bundle == null ? player.Grant(item.ItemId).ItemInstanceId : "",
            ItemId = item.ItemId,
            ItemClass = item.ItemClass,
            DisplayName = item.DisplayName ?? "",
            CatalogVersion = GameConfig.CATALOG_VERSION,
            PurchaseDate = Clock.UtcNow,
        };
    }
}
