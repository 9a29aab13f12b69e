namespace MonsterFive;

/// <summary>The members by which a purchase request names what it buys. It carries one of them.</summary>
public static class PurchaseKeys
{
    /// <summary>The <c>UID</c> of an item or offer.</summary>
    public const string Uid = "UID";

    /// <summary>The <c>ItemId</c> of an item whose type contains "_FIXED".</summary>
    public const string FixedItemId = "Fixed_ItemID";
}
