using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A titled section of the shop, as large as its cards need.</summary>
public sealed class UIContainer : UIComponent
{
    private const float Margin = 20;
    private const float HeaderHeight = 80;
    private const float LeastWidth = 440;
    private const float HeadingLeft = 32;
    private const float HeadingWidth = 400;
    private const float TimerWidth = 210;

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
            Widgets.Heading(Caption.None, Place.At(HeadingLeft, 12, HeadingWidth, 60), out container._nameLabel, 38, Color.White),
            Widgets.Timer(Place.TopRight(Margin, 18, TimerWidth, 48), out container._timerLabel, 30),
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

    /// <summary>Gives the cards their places, once all are there. Each keeps its width; a single one stands in the middle.</summary>
    public void Arrange()
    {
        content.Height = _grid.rows * (CardHeight + Margin) - Margin;
        Layout.RebuildNow(content);
        var width = Math.Max(GetHeaderWidth(), content.Width + 2 * Margin);
        content.AnchoredPosition = content.AnchoredPosition with { X = MathF.Floor((width - content.Width) / 2) };
        Object.SizeDelta = new(width, HeaderHeight + content.Height + Margin);
    }

    /// <summary>The time stands beside the heading, and must not cover it.</summary>
    private float GetHeaderWidth()
    {
        if (!_timerLabel.Object.Parent!.Active)
            return LeastWidth;
        var heading = Math.Min(MathF.Ceiling(_nameLabel.PreferredWidth), HeadingWidth);
        return Math.Max(LeastWidth, HeadingLeft + heading + Margin + TimerWidth + Margin);
    }

    private static void LogExpiry(Container container) => Log.Info(
        "[UIContainer] - {0} executing ElementExpiredEvent: endDate = {1}, DateTime.MinValue = {2}, DateTimeHelper.UtcNow = {3}",
        container.Name, container.EndDate, DateTime.MinValue, DateTimeHelper.UtcNow);
}
