namespace MonsterFive;

/// <summary>What a catalogue item grants.</summary>
public class ItemBundleInfo
{
    public List<string>? BundledItems;
    /// <summary>Ids of drop tables.</summary>
    public List<string>? BundledResultTables;
    public Dictionary<string, uint>? BundledVirtualCurrencies;
}
