/*
 * Turns the game's definitions of monsters, chests, eggs, bundles and skins into catalogue items.
 * Build makes them through Item, which sets what all share, and adds contents to bundles and
 * prices to skins. Items and Find read one table, built on first use and then kept.
 */
namespace MonsterFive.LocalServers;

/// <summary>All items there are: one for each definition.</summary>
public static class Catalogue
{
    /// <summary>
    /// GameDataManager must hold its tables, skins included, before the first access: later changes
    /// do not show here. Of equal ids the first definition wins, and lookups ignore case.
    /// </summary>
    private static readonly Lazy<Dictionary<string, CatalogItem>> ById = new(() =>
        Build().DistinctBy(item => item.ItemId).ToDictionary(item => item.ItemId, StringComparer.OrdinalIgnoreCase));

    public static IReadOnlyCollection<CatalogItem> Items => ById.Value.Values;

    public static CatalogItem? Find(string itemId) => ById.Value.GetValueOrDefault(itemId);

    private static IEnumerable<CatalogItem> Build()
    {
        var data = GameDataManager.Instance;
        foreach (var race in data.MonsterDefs.Values)
            yield return Item(UserData.MonsterClass, race.monsterRaceID, race.name);
        foreach (var chest in data.ChestDefs)
            yield return Item(UserData.ChestClass, chest.id, chest.chestName);
        foreach (var egg in data.EggDefs)
            yield return Item(UserData.EggClass, egg.id, egg.Name);
        foreach (var bundle in data.BundleDefs)
        {
            var item = Item(UserData.BundleClass, bundle.id, bundle.bundleName);
            item.Bundle = new() { BundledVirtualCurrencies = GetRewards(bundle) };
            yield return item;
        }
        foreach (var family in data.MonsterSkinDefs)
        {
            var item = Item(UserData.MonsterSkinClass, family.Id, family.LocalizedName);
            // A family without a positive price gets no price entry at all.
            if (family.GemsPrice > 0)
                item.VirtualCurrencyPrices = new() { [Currencies.Gems] = (uint)family.GemsPrice };
            yield return item;
        }
    }

    private static Dictionary<string, uint> GetRewards(BundleDef bundle)
    {
        (string Currency, int Amount)[] rewards =
        [
            (Currencies.Gold, bundle.goldReward),
            (Currencies.Gems, bundle.gemsReward),
            (Currencies.RainbowStones, bundle.stonesReward),
        ];
        // Dropping amounts of zero or less also keeps negatives from wrapping in the cast. Gold 0,
        // gems 50 and stones 0 give a single entry, gems 50.
        return rewards.Where(reward => reward.Amount > 0).ToDictionary(reward => reward.Currency, reward => (uint)reward.Amount);
    }

    /// <summary>
    /// The id joins class and definition, so equal numbers in two tables stay apart: 7 becomes the
    /// class followed by "_7".
    /// </summary>
    private static CatalogItem Item(string itemClass, object id, string name) => new()
    {
        ItemId = $"{itemClass}_{id}",
        ItemClass = itemClass,
        DisplayName = name,
        CatalogVersion = GameConfig.CATALOG_VERSION,
    };
}
