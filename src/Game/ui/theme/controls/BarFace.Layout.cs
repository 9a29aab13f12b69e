/*
 * Builds a bar as a masked box with the trail at the back, the fill over it and the label on top.
 * Trail and fill start inactive; TrailEnd and Value turn them on once they are above 0.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class BarFace
{
    /// <param name="size">Of the text in its middle.</param>
    /// <param name="hasTrail">Puts a <see cref="UIBarDamageMarker"/> on the same object.</param>
    public static UIObject Build(Place place, out BarFace face, Color? color = null, float size = 26, bool hasTrail = false)
    {
        // Created before the tree, because the flash needs its fader. Alpha 0 hides the flash
        // until TrailFlash raises it.
        face = new BarFace { _trailFlash = new GroupFader { Alpha = 0 } };
        var flash = Widgets.Shape(Boxes.BarTrail with { Fill = Color.White }, Place.Fill).With(face._trailFlash);
        var item = new UIObject("Bar", place)
        {
            Components = [new Box(Boxes.Bar), new Mask(), face],
            Children =
            [
                face._trail = Widgets.Shape(Boxes.BarTrail, Place.Fill, flash).Inactive(),
                face._fill = Widgets.Shape(Boxes.BarFill, Place.Fill).With(new ShineEffect { Enabled = false, Radius = 8 }).Inactive(),
                Widgets.Value(Place.Fill, out face._label, size),
            ],
        };
        // Must follow the tree: the setter writes to the fill's box.
        face.Color = color ?? Theme.Health;
        return hasTrail ? item.With(new UIBarDamageMarker()) : item;
    }
}
