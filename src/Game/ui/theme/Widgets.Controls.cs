using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Input fields, sliders, switches and scrolling lists. Code scrolls a list by the
/// <see cref="ScrollView"/> in the parents of its content.
/// </summary>
public static partial class Widgets
{
    private const int ListMargin = 12;

    /// <param name="hint">Shows while there is no text.</param>
    public static UIObject Input(Caption hint, Place place, out InputField field, float size = 32, bool isMultiline = false)
    {
        var align = isMultiline ? Alignment.UpperLeft : Alignment.MiddleLeft;
        var label = Text(Caption.None, Place.Fill, out var letters, size, align: align, wraps: isMultiline);
        var placeholder = Text(hint, Place.Fill, size, Theme.Dim, align, wraps: isMultiline);
        letters.AutoSize = false;
        field = new InputField { Label = letters, Placeholder = placeholder, IsMultiline = isMultiline, CaretColor = Theme.Press };
        var view = new UIObject("View", isMultiline ? Place.Inset(19, 14, 19, 8) : Place.Inset(19, 4, 19, 0))
        {
            Components = [new Mask()],
            Children = [placeholder, label],
        };
        return new(hint.Text, place) { Components = [new Box(Boxes.Input), field], Children = [view] };
    }

    /// <summary>A value from 0 to 1 to drag.</summary>
    public static UIObject Slider(Place place, out Slider slider)
    {
        var knob = Knob(side: 56, x: 0);
        var fill = Shape(Boxes.BarFill with { Fill = Theme.Press }, Place.Fill);
        var view = new UIObject("View", Place.Fill) { Components = [new Mask { Radius = Corners.Round }], Children = [fill] };
        slider = new() { Fill = fill, Knob = knob };
        return new("Slider", place) { Components = [new HitArea(), slider], Children = [Shape(Boxes.Bar, Place.Fill, view), knob] };
    }

    public static UIObject Switch(Place place, out Switch @switch)
    {
        var side = place.GetFixedSize().Height;
        var knob = Knob(side, x: side / 2);
        var light = Shape(Boxes.SwitchGround with { Fill = Theme.Yes }, Place.Fill);
        @switch = new() { Knob = knob, Light = light.Get<Box>() };
        return new("Switch", place)
        {
            Components = [new HitArea(), @switch],
            Children = [Shape(Boxes.SwitchGround, Place.Fill), light, knob],
        };
    }

    /// <summary>A scrolling column of rows. What is added to its content goes below the others.</summary>
    public static UIObject List(Place place, out UIObject content, float spacing = 12, params SceneObject[] rows) =>
        Scrolled(place, out content, new VerticalLayout { Padding = ListMargin, Spacing = spacing, ChildWidth = ChildSize.Fill }, rows);

    /// <summary>A scrolling grid of cells.</summary>
    public static UIObject Grid(Place place, out UIObject content, float cellWidth, float cellHeight, float spacing = 16,
        params SceneObject[] cells)
    {
        var layout = new GridLayout { Padding = ListMargin, CellSize = new(cellWidth, cellHeight), Spacing = new(spacing) };
        return Scrolled(place, out content, layout, cells);
    }

    /// <summary>A horizontally scrolling row of items of any width.</summary>
    public static UIObject Strip(Place place, out UIObject content, float spacing = 24, params SceneObject[] items) =>
        Scrolled(place, out content, new HorizontalLayout { Padding = ListMargin, Spacing = spacing }, items, isSideways: true);

    /// <summary>A bare scroll view, whose content has no layout: add a <see cref="RecyclingList"/> to it.</summary>
    public static UIObject Scroller(Place place, out UIObject content, bool isSideways = false)
    {
        var upperLeft = Vector2.UnitY;
        var alongTop = Place.At(0, 0) with { AnchorMax = Vector2.One, Pivot = upperLeft };
        var alongLeft = Place.At(0, 0) with { AnchorMin = Vector2.Zero, Pivot = upperLeft };
        content = new("Content", isSideways ? alongLeft : alongTop);
        return new("View", place)
        {
            Components = [new HitArea(), new Mask(), new ScrollView { Content = content, Horizontal = isSideways, Vertical = !isSideways }],
            Children = [content],
        };
    }

    /// <param name="x">Of its middle, from its parent's left edge.</param>
    private static UIObject Knob(float side, float x)
    {
        var middleLeft = new Vector2(0, 0.5f);
        return Shape(Boxes.Knob, Place.Centre(x, 0, side, side) with { AnchorMin = middleLeft, AnchorMax = middleLeft });
    }

    /// <summary>The view is a little larger than its place, so that it cuts off neither badges nor what swells below the pointer.</summary>
    private static UIObject Scrolled(Place place, out UIObject content, LayoutGroup layout, SceneObject[] items, bool isSideways = false)
    {
        var view = Scroller(Place.Inset(-ListMargin, -ListMargin, -ListMargin, -ListMargin), out content, isSideways);
        content.With(layout, isSideways ? new ContentFitter { Width = Fit.Preferred } : new ContentFitter { Height = Fit.Preferred });
        foreach (var item in items)
            item.SetParent(content, keepPlace: false);
        return new("List", place) { Children = [view] };
    }
}
