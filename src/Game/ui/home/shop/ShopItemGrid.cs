using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What an offer or a purchase holds: in one row, or in two if that is too long. Its object takes the size that the cards need.
/// </summary>
internal sealed class ShopItemGrid : GridLayout
{
    public const int LongestRow = 4;

    public ShopItemGrid(float gap)
    {
        Spacing = new(gap);
        Constraint = GridConstraint.FixedColumnCount;
    }

    /// <summary>Adds the items' cards.</summary>
    public List<UIItem> Fill(IEnumerable<Item> items, Vector2 cardSize)
    {
        var cards = items.Select(item => UIItem.Create(item, ItemPanelType.OfferItem, cardSize, Object)).ToList();
        var rows = cards.Count > LongestRow ? 2 : 1;
        ConstraintCount = (cards.Count + rows - 1) / rows;
        CellSize = cardSize;
        Object.Size = new Vector2(ConstraintCount, rows) * (cardSize + Spacing) - Spacing;
        return cards;
    }
}
