/*
 * Lays out a ranking row on the face's own card: position, name, fame icon and fame. In a row 600
 * wide the name ends at 348, the icon covers 390 to 440 and the fame 450 to 568.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class RankRowFace
{
    public static UIObject Build(Place place, out RankRowFace face)
    {
        var (width, height) = place.GetFixedSize();
        var lineHeight = height - 12;
        face = new RankRowFace();
        // The card comes from the face, so that IsOwn can restyle this very box later.
        return new("Rank", place)
        {
            Components = [face._card, face],
            Children =
            [
                Widgets.Heading(Caption.None, Place.At(24, 0, 96, lineHeight), out face._position, 38, Theme.Dim),
                Widgets.Heading(Caption.None, Place.At(128, 0, width - 380, lineHeight), out face._name, 38),
                Widgets.Icon("fame", Place.At(width - 210, height / 2 - 30, 50, 50)),
                Widgets.Heading(Caption.None, Place.At(width - 150, 0, 118, lineHeight), out face._fame, 38, align: Alignment.MiddleRight),
            ],
        };
    }
}
