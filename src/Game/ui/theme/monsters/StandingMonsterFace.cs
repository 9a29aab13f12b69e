using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A whole monster on its soft shadow, feet on the lower edge.</summary>
public static class StandingMonsterFace
{
    /// <summary>
    /// The picture of a <see cref="MonsterViewRenderController"/>, named "Preview", so large that its drawing fills the place.
    /// </summary>
    public static UIObject BuildPreview(Place place, Texture? preview)
    {
        // The drawing takes the middle two thirds of the picture, which is scaled about the feet.
        var side = place.GetFixedSize().Height * 1.5f;
        var picture = new UIObject("Preview", Place.Centre(side, side) with { Pivot = new(0.5f, 1 / 6f) })
        {
            Components = [new RawImage { Texture = preview, TakesHits = false }],
        };
        return new("Monster", place) { Children = [BuildShadow(place), picture] };
    }

    /// <summary>The shadow alone, as a child of what has the place.</summary>
    public static UIObject BuildShadow(Place place)
    {
        var (width, height) = place.GetFixedSize();
        var diameter = width * 0.76f;
        var shadow = Widgets.Shape(Boxes.Shadow, Place.At((width - diameter) / 2, height * 0.99f - diameter / 2, diameter, diameter));
        shadow.LocalScale = new(1, height * 0.12f / diameter, 1);
        return shadow;
    }
}
