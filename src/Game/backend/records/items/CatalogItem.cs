/*
 * Mirrors one entry of the exported catalogue, so that ReadCatalog can fill it from JSON.
 * ItemDefinition.From then copies the part the game works with. The field names serve as JSON
 * keys, so a renamed field no longer receives its value.
 */
namespace MonsterFive;

/// <summary>A catalogue item as the hosted back end writes it.</summary>
public class CatalogItem
{
    public CatalogItemBundleInfo? Bundle;
    public bool CanBecomeCharacter;
    public string? CatalogVersion;
    public CatalogItemConsumableInfo? Consumable;
    public CatalogItemContainerInfo? Container;
    public string? CustomData;
    public string? Description;
    public string? DisplayName;
    public int InitialLimitedEditionCount;
    public bool IsLimitedEdition;
    public bool IsStackable;
    public bool IsTradable;
    public string ItemClass;
    public string ItemId;
    public string? ItemImageUrl;
    public Dictionary<string, uint>? RealCurrencyPrices;
    public List<string>? Tags;
    public Dictionary<string, uint>? VirtualCurrencyPrices;
}
