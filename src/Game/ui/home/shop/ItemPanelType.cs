namespace MonsterFive;

public enum ItemPanelType
{
    /// <summary>A copy that only shows what an offer or a purchase holds.</summary>
    OfferItem,
    SmallItem,
    BigItem,
}
