using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A trainer's framed picture.</summary>
public static class PortraitFace
{
    public static UIObject Build(Place place, out Image image, Color? frame = null)
    {
        var style = Boxes.Frame with { BorderColor = frame ?? Boxes.Frame.BorderColor };
        return Widgets.Shape(style, place, Widgets.Picture(Place.Fill, out image)).With(new Mask()).Named("Portrait");
    }
}
