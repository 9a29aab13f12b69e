using MonsterFive.Engine;

namespace MonsterFive;

public partial class CandyBarFace
{
    /// <summary>The bar with the <see cref="UIAnimatedProgressBar"/> that drives it.</summary>
    /// <param name="size">Of the text in its middle.</param>
    /// <param name="iconPlace">From the bar's upper left; left out, the icon lies over the bar's left end.</param>
    public static UIObject Build(Place place, out UIAnimatedProgressBar bar, float size = 26, Place? iconPlace = null)
    {
        var height = place.GetFixedSize().Height;
        var candyPlace = iconPlace ?? Place.At(2 - height, -6, height + 12, height + 12);
        var face = new CandyBarFace { FullIcon = Widgets.GetIcon("levelup"), _iconRoom = Math.Max(0, -candyPlace.Position.X) };
        bar = new UIAnimatedProgressBar { Face = face };
        return new("Candy", place)
        {
            Components = [face._fader, face, bar],
            Children =
            [
                BarFace.Build(Place.Fill, out face._bar, Theme.Candy, size),
                Widgets.Icon("candy", candyPlace, out face._icon).With(face._jump),
            ],
        };
    }
}
