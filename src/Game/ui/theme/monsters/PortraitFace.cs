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

    /// <summary>A trainer's outline with a question mark, to lie over the portrait of a player who has not chosen one.</summary>
    public static UIObject BuildSilhouette(Place place)
    {
        var side = place.GetFixedSize().Width;
        return Widgets.Shape(new() { Radius = 20, Top = Theme.Soft, Bottom = Theme.Calm }, place,
            Widgets.Picture("Art/Trainers/unknown", Place.Fill),
            Widgets.Heading(Caption.Plain("?"), Place.At(0, side * 0.1f, side, side * 0.7f), side * 0.42f, Color.White, Alignment.Middle,
                outlined: true)).With(new Mask { Radius = 20 });
    }
}
