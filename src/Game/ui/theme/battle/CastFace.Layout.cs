using MonsterFive.Engine;

namespace MonsterFive;

public partial class CastFace
{
    public static UIObject Build(Place place, out CastFace face)
    {
        var (width, height) = place.GetFixedSize();
        var iconPlace = Place.At(0, 0, height, height);
        face = new CastFace();
        return new("Cast", place)
        {
            Components = [face],
            Children =
            [
                Widgets.Shape(Boxes.Cast, Place.At(height / 2, 3, width - height / 2, height - 6)),
                Widgets.Heading(Caption.None, Place.At(height + 14, 4, width - height - 80, height / 2), out face._name, 30, Color.White),
                Widgets.Icon("energy", Place.At(width - 66, 6, 32, 32)),
                Widgets.Heading(Caption.None, Place.At(width - 36, 6, 24, 32), out face._cost, 28, Color.White),
                BarFace.Build(Place.At(height + 12, height - 30, width - height - 24, 22), out face._progress, Theme.Press),
                face._turboRing = Widgets.TurboRing(iconPlace, height, height * 0.24f).Inactive(),
                Widgets.Picture(iconPlace, out face._icon),
                Widgets.Picture(Place.At(-14, -14, 48, 48), out face._style),
            ],
        };
    }
}
