/*
 * Stacks two pictures of a buff's icon, with its level and caption in a centred row below.
 */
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
                new UIObject("Below", Place.At(-5, height - 1, width + 10, 24))
                {
                    Components = [Widgets.CentredRow(0)],
                    Children = [Widgets.Value(Place.Fill, out face._level, 22), Widgets.Value(Place.Fill, out face._caption, 22)],
                },
            ],
        };
        // The dark picture comes first and stays whole, while TimeLeft sets the fill of the one
        // over it: at 0.25 a quarter of the bright icon remains.
        face._darkIcon.Color = new(0.45f, 0.45f, 0.45f);
        face._icon.Type = ImageType.Filled;
        face._icon.FillMethod = FillMethod.Vertical;
        return item;
    }
}
