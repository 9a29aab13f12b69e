/*
 * Lays out a damage number with its icon at the left and the note above the top edge. Sizes follow
 * the place: at a height of 60 the amount gets a font size of 54.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class HitFace
{
    public static UIObject Build(Place place, out HitFace face)
    {
        var (width, height) = place.GetFixedSize();
        face = new HitFace();
        return new("Hit", place)
        {
            Components = [new GroupFader(), face],
            Children =
            [
                Widgets.Heading(
                    Caption.None, Place.At(0, -34, width, 36), out face._note, 32, Color.Hex("FF6B57"), Alignment.Middle, outlined: true),
                Widgets.Picture(Place.At(-4, height / 2 - 32, 64, 64), out face._icon),
                Widgets.Value(Place.At(74, 0, width - 74, height), out face._amount, height * 0.9f, Alignment.MiddleLeft),
            ],
        };
    }
}
