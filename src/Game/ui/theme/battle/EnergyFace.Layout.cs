/*
 * Builds the energy bar and keeps one mark for each point. Setting Points calls PlaceMarks, which
 * adds missing marks and spreads the active ones evenly, before the value is fitted to them.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class EnergyFace
{
    /// <summary>The gap on each side of a mark.</summary>
    private const float Gap = 3;

    private static readonly BoxStyle Ground = new() { Radius = 16, Border = 4, BorderColor = Theme.NightInk, Fill = Theme.NightSunken };
    private static readonly BoxStyle Filling = new() { Radius = 9, Fill = Color.Hex("2A6FA8") };
    private static readonly BoxStyle Unlit = new() { Radius = 9, Fill = Color.White.WithAlpha(0.08f) };

    private static readonly BoxStyle Lit = new()
    {
        Radius = 9, Top = Color.Hex("A6E0FF"), Bottom = Theme.Energy, GradientEnd = 0.6f, Lip = 5, LipColor = Color.Hex("1767B0"),
    };

    public static UIObject Build(Place place, out EnergyFace face, int points = 10)
    {
        // The fill must exist before Points is set, because that setter also sets Value, which
        // resizes the fill.
        face = new EnergyFace { _fill = Widgets.Shape(Filling, Place.Inset(Gap, Gap, 0, Gap)) };
        var item = new UIObject("Energy", place) { Components = [new Box(Ground), face], Children = [face._fill] };
        // Set only now that the face belongs to an object, to which AddMark attaches the marks.
        face.Points = points;
        return item;
    }

    private void PlaceMarks()
    {
        // Marks are added but not removed; surplus ones are deactivated below and serve again when
        // Points grows.
        while (_lights.Count < Points)
            AddMark();
        foreach (var (index, light) in _lights.Index())
        {
            var mark = (UIObject)light.Object.Parent!;
            mark.Active = index < Points;
            if (!mark.Active)
                continue;
            // With 10 points, the mark at index 3 spans 0.3 to 0.4. At 0 points no mark gets here,
            // so nothing is divided by zero.
            mark.AnchorMin = new((float)index / Points, 0);
            mark.AnchorMax = new((index + 1f) / Points, 1);
        }
    }

    private void AddMark()
    {
        var light = new GroupFader { Alpha = 0 };
        _lights.Add(light);
        Widgets.Shape(Unlit, Place.Inset(Gap, Gap, Gap, Gap), Widgets.Shape(Lit, Place.Fill).With(light))
            .SetParent(Object, keepPlace: false);
    }
}
