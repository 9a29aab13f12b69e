namespace MonsterFive;

/// <summary>One item that a player owns.</summary>
public class ItemInstanceData
{
    public string CatalogVersion;
    /// <summary>What makes this one special: a monster's level, skills and colours.</summary>
    public Dictionary<string, string>? CustomData;
    public string DisplayName;
    /// <summary>"Monster", "Chest", "Egg", "MonsterSkin" or "Ticket".</summary>
    public string ItemClass;
    public string ItemId;
    public string ItemInstanceId;
    public DateTime? PurchaseDate;
}
