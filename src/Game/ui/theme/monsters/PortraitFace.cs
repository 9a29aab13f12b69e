using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A trainer's framed picture.</summary>
public static class PortraitFace
{
    /// <summary>The address of Professor Chalk's portrait.</summary>
    public const string TutorialOpponent = "Art/Tutorial/chalk_portrait";

    public static UIObject Build(Place place, out Image image, Color? frame = null)
    {
        var style = Boxes.Frame with { BorderColor = frame ?? Boxes.Frame.BorderColor };
        return Widgets.Shape(style, place, Widgets.Picture(Place.Fill, out image)).With(new Mask()).Named("Portrait");
    }

    /// <summary>A dark figure with a question mark, to lie over the portrait of a player who has not chosen a trainer.</summary>
    public static UIObject BuildSilhouette(Place place)
    {
        var unit = place.GetFixedSize().Width / 404;
        return Widgets.Shape(new() { Radius = 20, Top = Theme.Soft, Bottom = Theme.Calm }, place,
            Widgets.Shape(new() { Radius = new(55 * unit, 55 * unit, 0, 0), Fill = Theme.NightInk }, Place.At(62 * unit, 294 * unit, 280 * unit, 110 * unit)),
            Widgets.Shape(new() { Radius = Corners.Round, Fill = Theme.NightInk }, Place.At(77 * unit, 56 * unit, 250 * unit, 250 * unit),
                Widgets.Heading(Caption.Plain("?"), Place.Fill, 170 * unit, Theme.Soft, Alignment.Middle)));
    }
}
