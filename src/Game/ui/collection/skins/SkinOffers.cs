namespace MonsterFive;

/// <summary>What skins are called, and what they and their colours cost.</summary>
internal static class SkinOffers
{
    /// <summary>The race's own name for the skin, or else the family's.</summary>
    public static string GetNameKey(this FamilySkinDef family, string raceId) =>
        family.SkinDefs.GetValueOrDefault(raceId)?.LocalizedName is { Length: > 0 } key ? key : family.LocalizedName;

    public static ItemDefinition? FindItem(this FamilySkinDef family) => GameDataManager.Instance.Catalog.Find(
        item => string.Equals(item.ItemId, ItemIds.MonsterSkinPrefix + family.Id, StringComparison.InvariantCultureIgnoreCase));

    /// <summary>0 for an item without a price in gems.</summary>
    public static int GetGemPrice(this ItemDefinition item) => (int)(item.VirtualCurrencyPrices?.GetValueOrDefault(Currencies.Gems) ?? 0);

    public static bool CanPayReRoll(this FamilySkinDef family) => Purse.CanPay(Currencies.RainbowStones, family.ColorReRollPrice);

    /// <summary>As <see cref="CanPayReRoll"/>, and tells the player if not.</summary>
    public static bool CheckReRollPrice(this FamilySkinDef family)
    {
        if (family.CanPayReRoll())
            return true;
        Refusals.ExplainStones();
        return false;
    }

    public static void ShowReRollPrice(this PriceFace face, FamilySkinDef family, bool isAffordable)
    {
        if (family.ColorReRollPrice == 0)
            face.Show(LocalizationManager.GetLocalizedValue("free"), icon: null);
        else
            face.Show(CounterFace.Format(family.ColorReRollPrice), "stones", isAffordable);
    }
}
