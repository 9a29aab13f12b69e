using MonsterFive.Engine;

namespace MonsterFive;

public partial class BuffFace
{
    public static UIObject Build(Place place, out BuffFace face)
    {
        var (width, height) = place.GetFixedSize();
        face = new BuffFace();
        var item = new UIObject("Buff", place)
        {
            Components = [face],
            Children =
            [
                Widgets.Picture(Place.Fill, out face._darkIcon),
                Widgets.Picture(Place.Fill, out face._icon),
                Widgets.Value(Place.At(0, height - 30, width, 30), out face._level, height * 0.375f, Alignment.MiddleRight),
                Widgets.Value(Place.At(-5, height, width + 10, 24), out face._caption, 24),
            ],
        };
        face._darkIcon.Color = new(0.45f, 0.45f, 0.45f);
        face._icon.Type = ImageType.Filled;
        face._icon.FillMethod = FillMethod.Vertical;
        return item;
    }
}
