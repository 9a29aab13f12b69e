/*
 * Builds a glass strip with an icon at its left and a centred text; the radius is half the height,
 * so a strip 52 high has corners of 26.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A line over the arena that tells what to do.</summary>
public static class HintFace
{
    public static UIObject Build(Caption caption, string icon, Place place)
    {
        var height = place.GetFixedSize().Height;
        return Widgets.Shape(Boxes.Glass with { Radius = height / 2 }, place,
                Widgets.Icon(icon, Place.At(16, 6, height - 12, height - 12)),
                Widgets.Text(caption, Place.Inset(height + 12, 0, 24, 0), 28, Color.White, Alignment.Middle))
            .Named("Hint")
            .With(new GraphicIgnoreRaycast());
    }
}
