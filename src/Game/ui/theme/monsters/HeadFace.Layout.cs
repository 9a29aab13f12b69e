using MonsterFive.Engine;

namespace MonsterFive;

public partial class HeadFace
{
    /// <summary>The share of the cropped part of a head's picture that lies above it.</summary>
    private const float CutAbove = 0.12f;

    /// <summary>A head over its background. It fills its place, and is cropped to it.</summary>
    public static UIObject Build(Place place, out HeadFace face)
    {
        var (width, height) = place.GetFixedSize();
        var side = Math.Max(width, height);
        face = new HeadFace();
        var item = new UIObject("Head", place)
        {
            Components = [face._ground, face],
            Children =
            [
                Widgets.Picture(Place.At((width - side) / 2, (height - side) * CutAbove, side, side), out face._image).With(face._grey),
                face._veil = Widgets.Veil(Theme.NightRaised.WithAlpha(0.72f), 0).Inactive(),
            ],
        };
        return width == height ? item : item.With(new Mask { Radius = 0 });
    }

    /// <summary>A head in a rounded frame.</summary>
    public static UIObject BuildFramed(Place place, out HeadFace face, BoxStyle? frame = null)
    {
        var (width, height) = place.GetFixedSize();
        frame ??= Boxes.Frame with { Border = width > 200 ? 7 : 5 };
        var inside = Place.At(0, 0, width - 2 * frame.Border, height - 2 * frame.Border);
        return Widgets.Shape(frame, place, Build(inside, out face)).With(new Mask());
    }
}
