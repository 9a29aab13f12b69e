/*
 * Lays out an arena's header row from right-aligned offsets, so that only the name's width grows
 * with the row.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class ArenaRowFace
{
    public static UIObject Build(Place place, out ArenaRowFace face)
    {
        var (width, height) = place.GetFixedSize();
        // It must exist before the children are built, since they write their texts straight into
        // its fields. In a row 800 wide the name ends at 528 and the icon starts at 552.
        face = new ArenaRowFace();
        return new("Arena", place)
        {
            Components = [face],
            Children =
            [
                Widgets.Shape(Boxes.Arena, Place.Fill),
                Widgets.Value(Place.At(28, 0, width - 300, height), out face._name, 32, Alignment.MiddleLeft),
                Widgets.Icon("fame", Place.At(width - 248, height / 2 - 22, 44, 44)),
                Widgets.Value(Place.At(width - 196, 0, 170, height), out face._fameRange, 30, Alignment.MiddleRight),
            ],
        };
    }
}
