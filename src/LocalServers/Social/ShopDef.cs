namespace MonsterFive.LocalServers;

/// <summary>One thing for sale in the shop.</summary>
public class ShopDef
{
    /// <summary>The name of its section, or of the offer that it is a part of. An offer costs as much as its parts together.</summary>
    public string section = "";

    /// <summary>Its id in the catalogue.</summary>
    public string itemId = "";
    public int price;
    public string currency = "";
}
