/*
 * Sorts goods into kinds, resolves them to catalogue entries and the player's monsters, and
 * decides how a price looks. Lookups read GameDataManager and the current UserData at each call
 * and keep no state here, so a repeated call can give a new answer after the player's data
 * changes. The item cards, the offers and the confirmation popup share CanPay and ShowPrice, which
 * makes them agree on what is affordable.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the shop's cards and popups share about goods and prices.</summary>
internal static class ShopGoods
{
    private const string MonsterKey = "monsterUID";
    private const string RaceKey = "monsterRaceId";

    public static bool IsChest(this Item item) => item.ItemType is "BOX" or "BOX_FIXED" or "Chest";

    public static bool IsMonster(this Item item) => item.ItemType is "MONSTER" or "Monster";

    public static bool IsSkin(this Item item) => item.ItemType is "SKIN" or "MonsterSkin";

    public static bool IsExperience(this Item item) => item.ItemType == "EXP";

    /// <summary>
    /// Ignores case, so ids from the server and the catalogue may differ in it; IsMonster and its
    /// siblings compare exactly.
    /// </summary>
    public static bool HasId(this Item item, string id) => string.Equals(item.ItemId, id, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// An item without an id gives an empty race, which callers then fail to find among the
    /// definitions.
    /// </summary>
    public static string GetRaceId(this Item item) => (item.ItemId ?? "").Replace(GameConfig.MONSTER_ID_PREFIX, "");

    /// <summary>Null after logging that there is none.</summary>
    public static FamilySkinDef? FindSkinFamily(this Item item)
    {
        var skinId = item.ItemId?.Replace(ItemIds.MonsterSkinPrefix, "");
        var family = GameDataManager.Instance.MonsterSkinDefs.Find(def => def.Id == skinId);
        if (family == null)
            Log.Error("[UIItem] - no familySkindef found for skin " + skinId);
        return family;
    }

    /// <summary>The monster that candy is for, also after it has evolved.</summary>
    public static MonsterData? FindFedMonster(this Item item)
    {
        var user = GameManager.Instance.UserData;
        // The uid names one monster and wins; the race is tried when the uid is missing or the
        // player has no such monster.
        if (item.CustomData?.GetValueOrDefault(MonsterKey) is { } uid && user.FindMonster(uid) is { } monster)
            return monster;
        return item.CustomData?.GetValueOrDefault(RaceKey) is { } race ? user.FindMonsterOfFamily(race) : null;
    }

    /// <summary>The race that candy is for.</summary>
    public static string? GetFedRaceId(this Item item) =>
        item.FindFedMonster()?.monsterRaceID ?? item.CustomData?.GetValueOrDefault(RaceKey);

    public static ItemDefinition? FindDefinition(this Item item) =>
        GameDataManager.Instance.Catalog.Find(entry => item.HasId(entry.ItemId));

    /// <inheritdoc cref="FindSkinFamily"/>
    public static ChestDef? FindChest(this Item item)
    {
        // The prefix must match in exact case, and a missing id counts as no chest, so GetChestDef
        // receives an id that has the prefix.
        var isChest = item.ItemId?.StartsWith(ItemIds.ChestPrefix, StringComparison.Ordinal) == true;
        var chest = isChest ? GameDataManager.Instance.GetChestDef(item.ItemId!) : null;
        if (chest == null)
            Log.Error("UIShopItem - Unknown chest " + item.ItemId);
        return chest;
    }

    /// <summary>The text for what the server calls something; empty if it has no name.</summary>
    public static string GetHeading(string? name) => string.IsNullOrEmpty(name) ? "" : LocalizationManager.GetLocalizedValue(name);

    public static bool IsKnownCurrency(string? currency) => currency is Currencies.Gold or Currencies.Gems;

    /// <summary>The catalogue's price, in gems if it has both; without one what the server says.</summary>
    public static float GetRegularPrice(this Item item)
    {
        var prices = item.FindDefinition()?.VirtualCurrencyPrices ?? [];
        // A missing price reads as 0 and falls through. With gems 50 and gold 1000 the result is
        // 50; with gold 1000 alone it is 1000; with neither it is the item's StandardPrice.
        if (prices.GetValueOrDefault(Currencies.Gems) is > 0 and var gems)
            return gems;
        return prices.GetValueOrDefault(Currencies.Gold) is > 0 and var gold ? gold : item.StandardPrice;
    }

    /// <summary>
    /// An unknown currency counts as payable, since the purse is asked about gold and gems alone.
    /// </summary>
    public static bool CanPay(string? currency, float price) => !IsKnownCurrency(currency) || Purse.CanPay(currency, price);

    public static void ExplainLackOf(string? currency)
    {
        if (currency == Currencies.Gold)
            Refusals.ExplainGold();
        else if (currency == Currencies.Gems)
            Refusals.ExplainGems();
    }

    public static void ShowPrice(this PriceFace face, string? currency, float price)
    {
        var icon = currency switch
        {
            Currencies.Gold => "gold",
            Currencies.Gems => "gems",
            _ => null,
        };
        // Free goods show a word without an icon and skip the affordability check.
        if (price == 0)
            face.Show(LocalizationManager.GetLocalizedValue("free"), icon: null);
        else
            face.Show(CounterFace.Format(price), icon, CanPay(currency, price));
    }

    /// <summary>Shows a <see cref="FormerPriceFace"/> if there is a discount.</summary>
    public static void ShowFormerPrice(RichText label, float regularPrice, float price)
    {
        label.Text = CounterFace.Format(regularPrice);
        // The parent holds the label and its decoration, so it is switched as a whole. 100 before
        // and 80 now shows it; a 0 on either side hides it, which UIItem uses by passing 0 as the
        // regular price.
        label.Object.Parent!.Active = price != 0 && regularPrice != 0 && regularPrice != price;
    }
}
