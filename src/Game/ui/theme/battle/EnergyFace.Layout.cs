using MonsterFive.Engine;

namespace MonsterFive;

public partial class EnergyFace
{
    /// <summary>Free on each side of a mark.</summary>
    private const float Gap = 3;

    private static readonly BoxStyle Ground = new() { Radius = 16, Border = 4, BorderColor = Theme.NightInk, Fill = Color.Hex("1A1734") };
    private static readonly BoxStyle Filling = new() { Radius = 9, Fill = Color.Hex("2A6FA8") };

    public static UIObject Build(Place place, out EnergyFace face, int points = 10)
    {
        var (width, height) = place.GetFixedSize();
        var pointWidth = (width - 2 * Ground.Border) / points;
        var markHeight = height - 2 * (Ground.Border + Gap);
        face = new EnergyFace
        {
            _pointWidth = pointWidth,
            _marks = [.. Enumerable.Range(0, points).Select(_ => new Box(Unlit))],
            _fill = Widgets.Shape(Filling, Place.At(Gap, Gap, 0, markHeight) with { Pivot = new(0, 0.5f) }),
        };
        return new("Energy", place) { Components = [new Box(Ground), face], Children = [face._fill, .. face._marks.Select(BuildMark)] };

        UIObject BuildMark(Box mark, int i) => new("Point", Place.At(i * pointWidth + Gap, Gap, pointWidth - 2 * Gap, markHeight)) { Components = [mark] };
    }
}
