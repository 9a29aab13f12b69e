/*
 * Describes a catalogue item in the form the game uses. From builds it out of the exported entry,
 * and the other methods answer questions about its price and bundle without failing where those
 * are missing.
 */
namespace MonsterFive;

/// <summary>One item of the catalogue.</summary>
public class ItemDefinition
{
    public string ItemId;
    /// <summary>A JSON text.</summary>
    public string? CustomData;
    public string? Description;
    public string? DisplayName;
    public string ItemClass;
    public bool IsTradable;
    public bool IsStackable;
    public string? CatalogVersion;
    /// <summary>Price by currency code.</summary>
    public Dictionary<string, uint>? VirtualCurrencyPrices;
    public ConsumableDefinition? Consumable;
    public ItemBundleInfo? Bundle;

    /// <summary>
    /// Price dictionary and bundle lists are shared with the exported item, not copied, so a change
    /// to one shows in the other. A missing bundle stays null.
    /// </summary>
    public static ItemDefinition From(CatalogItem item) => new()
    {
        ItemId = item.ItemId,
        CustomData = item.CustomData,
        Description = item.Description,
        DisplayName = item.DisplayName,
        ItemClass = item.ItemClass,
        IsTradable = item.IsTradable,
        IsStackable = item.IsStackable,
        VirtualCurrencyPrices = item.VirtualCurrencyPrices,
        Bundle = item.Bundle == null ? null : new ItemBundleInfo
        {
            BundledItems = item.Bundle.BundledItems,
            BundledResultTables = item.Bundle.BundledResultTables,
            BundledVirtualCurrencies = item.Bundle.BundledVirtualCurrencies,
        },
    };

    /// <summary>True when it costs neither gold nor gems.</summary>
    public bool IsFree() => !Costs(Currencies.Gold) && !Costs(Currencies.Gems);

    /// <summary>
    /// No price list, no entry for the currency and a price of 0 all count as costing nothing.
    /// </summary>
    private bool Costs(string currency) => VirtualCurrencyPrices != null && VirtualCurrencyPrices.GetValueOrDefault(currency) != 0;

    /// <summary>
    /// Gives 0 if there is no bundle, if it has no currencies or if the code is not among them.
    /// </summary>
    public uint GetBundledCurrency(string currencyCode) => Bundle?.BundledVirtualCurrencies?.GetValueOrDefault(currencyCode) ?? 0;
}
