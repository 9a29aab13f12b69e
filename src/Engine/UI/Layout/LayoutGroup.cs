using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Places the active children of its object. A group that does all its work in <see cref="MeasureWidth"/> leaves the other
/// passes empty.
/// </summary>
public abstract class LayoutGroup : UIComponent, ILayoutElement, ILayoutController
{
    private readonly List<UIObject> _children = [];
    private Vector2 _minimum = new(-1);
    private Vector2 _preferred = new(-1);

    public Padding Padding { get; set => ChangeLayout(ref field, value); }

    public Alignment Alignment { get; set => ChangeLayout(ref field, value); }

    public Vector2 MinimumSize => _minimum;

    public Vector2 PreferredSize => _preferred;

    /// <summary>The active children that take part, in order.</summary>
    protected IReadOnlyList<UIObject> LaidOut => _children;

    /// <summary>The room that it spreads its children in, padding included.</summary>
    protected Vector2 InnerSize => Object.InnerRect.Size;

    void ILayoutController.Measure(Axis axis)
    {
        if (axis == Axis.Horizontal)
        {
            Gather();
            MeasureWidth();
        }
        else
        {
            MeasureHeight();
        }
    }

    void ILayoutController.Place(Axis axis)
    {
        if (axis == Axis.Horizontal)
            PlaceHorizontally();
        else
            PlaceVertically();
    }

    protected virtual void MeasureWidth() { }

    protected virtual void PlaceHorizontally() { }

    /// <summary>The widths of all children are final by now.</summary>
    protected virtual void MeasureHeight() { }

    protected virtual void PlaceVertically() { }

    protected override void OnEnable() => MarkLayout();

    protected override void OnDisable() => MarkLayout();

    protected override void OnSizeChanged() => MarkLayout();

    /// <summary>Sets how much room the group asks of the layout above.</summary>
    protected void SetPreferred(Axis axis, float minimum, float preferred)
    {
        _minimum[(int)axis] = minimum;
        _preferred[(int)axis] = preferred;
    }

    /// <summary>Places a child at a distance from the left or upper edge, which becomes its anchor.</summary>
    protected static void PlaceChild(UIObject child, Axis axis, float position) => child.PlaceFromCorner(axis, position, null);

    protected static void PlaceChild(UIObject child, Axis axis, float position, float size) => child.PlaceFromCorner(axis, position, size);

    /// <summary>Where something of this length begins along an axis, by padding and alignment.</summary>
    protected float GetStart(Axis axis, float length)
    {
        var free = InnerSize[(int)axis] - Padding.Along(axis) - length;
        return Padding.Before(axis) + free * Alignment.Share()[(int)axis];
    }

    private static bool IsIgnored(UIObject child) => child.Get<LayoutElement>() is { Enabled: true, IsIgnored: true };

    private void Gather()
    {
        _children.Clear();
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Object.Children[i] is UIObject { Active: true } child && !IsIgnored(child))
                _children.Add(child);
        }
    }
}
