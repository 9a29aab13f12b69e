using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A titled section of the shop, as large as its cards need.</summary>
public sealed class UIContainer : UIComponent
{
    private const float Margin = 20;
    private const float HeaderHeight = 80;
    private const float LeastWidth = 440;

    private readonly GridLayout _grid = new() { Spacing = new(Margin), Constraint = GridConstraint.FixedRowCount, FillsColumns = true };
    private RichText _nameLabel;
    private RichText _timerLabel;

    /// <summary>The parent of the cards.</summary>
    public UIObject content { get; private set; }

    public static UIObject Build()
    {
        var container = new UIContainer();
        container.content = new UIObject("Cards", Place.Inset(Margin, HeaderHeight, Margin, Margin)).With(container._grid);
        return Widgets.Shape(Boxes.Glass, Place.At(0, 0, LeastWidth, HeaderHeight),
            Widgets.Heading(Caption.None, Place.At(32, 12, 400, 60), out container._nameLabel, 38, Color.White),
            Widgets.Timer(Place.TopRight(20, 18, 210, 48), out container._timerLabel, 30),
            container.content).With(container);
    }

    public void Initialize(Container containerDescription)
    {
        _nameLabel.Text = ShopGoods.GetHeading(containerDescription.Name);
        ShopCountdown.Start(Object, _timerLabel, containerDescription, () => LogExpiry(containerDescription));

        var cards = containerDescription.Children ?? [];
        var rows = Math.Max(1, containerDescription.Rows);
        var columns = (cards.Count + rows - 1) / rows;
        var cell = cards.Exists(card => card is BigItem) ? UIItem.BigSize : UIItem.SmallSize;
        _grid.ConstraintCount = rows;
        _grid.CellSize = cell;
        Object.SizeDelta = new(Math.Max(LeastWidth, Margin + columns * (cell.X + Margin)), HeaderHeight + rows * (cell.Y + Margin));
    }

    private static void LogExpiry(Container container) => Log.Info(
        "[UIContainer] - {0} executing ElementExpiredEvent: endDate = {1}, DateTime.MinValue = {2}, DateTimeHelper.UtcNow = {3}",
        container.Name, container.EndDate, DateTime.MinValue, DateTimeHelper.UtcNow);
}
