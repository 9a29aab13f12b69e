using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A titled section of the shop, as large as its cards need.</summary>
public sealed class UIContainer : UIComponent
{
    private const float Margin = 20;
    private const float HeaderHeight = 80;
    private const float LeastWidth = 440;

    private readonly UIContentAwareGridLayout _grid = new() { spacing = new(Margin) };
    private RichText _nameLabel;
    private RichText _timerLabel;

    /// <summary>The parent of the cards.</summary>
    public UIObject content { get; private set; }

    /// <summary>Big cards and offers take the page's whole height, and so does what stands beside them.</summary>
    public float CardHeight { get; private set; }

    public static UIObject Build()
    {
        var container = new UIContainer();
        container.content = new UIObject("Cards", Place.At(Margin, HeaderHeight) with { Pivot = Vector2.UnitY }).With(container._grid);
        return Widgets.Shape(Boxes.Glass, Place.At(0, 0, LeastWidth, HeaderHeight),
            Widgets.Heading(Caption.None, Place.At(32, 12, 400, 60), out container._nameLabel, 38, Color.White),
            Widgets.Timer(Place.TopRight(20, 18, 210, 48), out container._timerLabel, 30),
            container.content).With(container);
    }

    public void Initialize(Container containerDescription)
    {
        _nameLabel.Text = ShopGoods.GetHeading(containerDescription.Name);
        ShopCountdown.Start(Object, _timerLabel, containerDescription, () => LogExpiry(containerDescription));

        var hasOnlySmallCards = containerDescription.Children?.TrueForAll(card => card is SmallItem) != false;
        CardHeight = hasOnlySmallCards ? UIItem.SmallSize.Y : UIItem.BigSize.Y;
        _grid.rows = Math.Clamp(containerDescription.Rows, 1, hasOnlySmallCards ? 2 : 1);
    }

    /// <summary>Gives the cards their places, once all are there. Each keeps its width.</summary>
    public void Arrange()
    {
        content.Height = _grid.rows * (CardHeight + Margin) - Margin;
        Layout.RebuildNow(content);
        Object.SizeDelta = new(Math.Max(LeastWidth, content.Width + 2 * Margin), HeaderHeight + content.Height + Margin);
    }

    private static void LogExpiry(Container container) => Log.Info(
        "[UIContainer] - {0} executing ElementExpiredEvent: endDate = {1}, DateTime.MinValue = {2}, DateTimeHelper.UtcNow = {3}",
        container.Name, container.EndDate, DateTime.MinValue, DateTimeHelper.UtcNow);
}
