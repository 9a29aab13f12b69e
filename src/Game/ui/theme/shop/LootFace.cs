/*
 * Builds reward cards, either with a plain picture or with a monster's framed head and a candy
 * icon. Both public methods only choose what goes on the card, and BuildCard sets it above a
 * centred row with the caption.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A card in a list of rewards.</summary>
public static class LootFace
{
    /// <summary>Without a caption the picture is larger.</summary>
    public static UIObject Build(Caption caption, Place place, out Image picture)
    {
        // With a caption the picture ends at 176 and the label starts 72 above the lower edge, so
        // the two stay apart on cards at least 248 high. The larger picture ends at 220 and may
        // reach into the row, which then holds only an empty heading.
        var picturePlace = caption == Caption.None ? Place.Top(0, 20, 200, 200) : Place.Top(0, 24, 152, 152);
        return BuildCard(caption, place, Widgets.Picture(picturePlace, out picture));
    }

    /// <summary>Candy for a monster.</summary>
    public static UIObject BuildForMonster(Caption caption, Place place, out HeadFace head) => BuildCard(caption, place,
        HeadFace.BuildFramed(Place.Top(0, 18, 160, 160), out head),
        Widgets.Icon("candy", Place.Fill).With(new LayoutElement { PreferredWidth = 64 }));

    /// <param name="icons">Stand before the caption.</param>
    private static UIObject BuildCard(Caption caption, Place place, UIObject picture, params UIObject[] icons)
    {
        var (width, height) = place.GetFixedSize();
        var label = new UIObject("Label", Place.At(0, height - 72, width - 8, 56))
        {
            Components = [Widgets.CentredRow(10)],
            Children = [.. icons, Widgets.Heading(caption, Place.Fill, 44, align: Alignment.Middle)],
        };
        return Widgets.Shape(Boxes.Card, place, picture, label).Named("Loot");
    }
}
