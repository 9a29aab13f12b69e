/*
 * Lists what a catalogue bundle contains: items, drop tables and currency amounts by code.
 */
namespace MonsterFive;

public class CatalogItemBundleInfo
{
    public List<string>? BundledItems;
    public List<string>? BundledResultTables;
    public Dictionary<string, uint>? BundledVirtualCurrencies;
}
