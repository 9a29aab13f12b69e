using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Takes out of the shop what the game can't show: the server may sell goods that are newer than the tables.</summary>
internal static class KnownGoods
{
    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>
    /// Leaves out unknown goods, at every depth, and what that leaves empty. The received tree stays as it is: it is still compared with
    /// the next one.
    /// </summary>
    public static List<Element> FindIn(List<Element>? elements) => [.. (elements ?? []).Select(Reduce).OfType<Element>()];

    /// <returns>Null if nothing of it is known.</returns>
    private static Element? Reduce(Element element)
    {
        if (element is SmallItem or BigItem)
            return IsKnown((Item)element) ? element : null;
        var known = element.With(FindIn(element.Children));
        if (known is Offer offer)
            offer.Items = offer.Items.FindAll(IsKnown);
        // Any other item has no card.
        var isShownEmpty = element is not Item && IsEmpty(element);
        return IsEmpty(known) && !isShownEmpty ? null : known;
    }

    private static bool IsEmpty(Element element) => element is not (Offer { Items.Count: > 0 } or { Children.Count: > 0 });

    private static bool IsKnown(Item item)
    {
        var isKnown = HasPicture(item) || IsInTables(item);
        if (!isKnown)
            Log.Warning("[KnownGoods] - {0} can't be shown and is skipped", item.ItemId);
        return isKnown;
    }

    private static bool HasPicture(Item item) => !string.IsNullOrEmpty(item.ImageAsset) && Assets.Has<Sprite>(item.ImageAsset);

    private static bool IsInTables(Item item)
    {
        if (item.IsMonster())
            return item.FindDefinition() != null && Data.MonsterDefs.ContainsKey(item.GetRaceId());
        if (item.IsSkin())
            return item.FindSkinFamily() != null;
        if (item.IsChest())
            return item.FindChest() != null;
        if (item.IsExperience())
            return Data.MonsterDefs.ContainsKey(item.GetFedRaceId() ?? "");
        return item.FindDefinition() is { } definition
            && (definition.DisplayName is { Length: > 0 } || definition.ItemClass == UserData.BundleClass && HasAmountOrIcon(definition));
    }

    private static bool HasAmountOrIcon(ItemDefinition bundle) =>
        Currencies.All.Any(currency => bundle.GetBundledCurrency(currency) != 0)
        || GameDataManager.GetIconForBundle(bundle.ItemId) != null;
}
