using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A price that is struck out.</summary>
public static class FormerPriceFace
{
    private static readonly BoxStyle Line = new() { Fill = Theme.Danger, Radius = 3 };

    public static UIObject Build(Place place, out RichText label, float size) => new("FormerPrice", place)
    {
        Active = false,
        Children = [Widgets.Value(Place.Fill, out label, size), Widgets.Shape(Line, Place.Centre(size * 1.7f, size / 8))],
    };
}
