/*
 * Lays out an icon, the current value, an arrow and the coming value in one row. Build creates the
 * row and fills the face's fields, which Show then updates.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A value of a monster, and in green what it will be after the next level-up or evolution.</summary>
public sealed class GrowingValueFace : UIComponent
{
    private RichText _now;
    private RichText _next;
    private UIObject _arrow;

    public static UIObject Build(string icon, Place place, out GrowingValueFace face)
    {
        face = new GrowingValueFace();
        return new(icon, place)
        {
            Components = [new HorizontalLayout { Spacing = 10, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Fill }, face],
            Children =
            [
                Widgets.Icon(icon, Place.Fill).With(new LayoutElement { PreferredWidth = 56 }),
                Widgets.Heading(Caption.None, Place.Fill, out face._now, 42, Color.White),
                face._arrow = Widgets.Icon("forward", Place.Fill).With(new LayoutElement { PreferredWidth = 32 }),
                Widgets.Heading(Caption.None, Place.Fill, out face._next, 42, Theme.GoodNews),
            ],
        };
    }

    /// <param name="next">None at the last level.</param>
    public void Show(int now, int? next)
    {
        // The null check is needed because null != now is true. For example, 120 and 135 show both
        // numbers with the arrow, while 120 and 120, or 120 and null, show just 120.
        var changes = next != null && next != now;
        _now.Text = $"{now}";
        _next.Text = changes ? $"{next}" : "";
        _arrow.Active = changes;
    }
}
