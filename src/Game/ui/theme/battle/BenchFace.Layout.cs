/*
 * Builds a bench slot from two siblings that each cover it: the parts of a monster, and the sign
 * of an empty slot, which starts inactive. IsEmpty switches between the two, so Build creates both
 * before it hands out the face.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class BenchFace
{
    /// <summary>Only its own object takes hits, so that a drop finds the slot and none of its parts.</summary>
    public static UIObject Build(Place place, out BenchFace face)
    {
        var (width, height) = place.GetFixedSize();
        // The head is a square that leaves 66 for the margin and the bars: at a height of 200 its
        // side is 134 and it ends at 148, while the bars start at 150 and 169.
        var side = height - 66;
        var frame = Boxes.Frame with { Radius = 18, Border = 4, BorderColor = Theme.NightInk };
        face = new BenchFace();
        face._parts = new UIObject("Parts", Place.Fill)
        {
            Components = [new GraphicIgnoreRaycast()],
            Children =
            [
                new UIObject("Ground", Place.Fill) { Components = [face._ground] },
                HeadFace.BuildFramed(Place.At(14, 14, side, side), out face._head, frame),
                Widgets.Picture(Place.At(side + 18, 14, width - side - 30, 56), out face._style).With(face._greyStyle),
                Widgets.Picture(Place.At(side + 18, 74, width - side - 30, 52), out face._sign),
                BarFace.Build(Place.At(14, height - 50, width - 28, 20), out face._health),
                BarFace.Build(Place.At(14, height - 31, width - 28, 18), out face._energy, Theme.Energy),
            ],
        };
        face._emptySlot = Widgets.Shape(Boxes.Slot with { Radius = 30 }, Place.Fill).With(new GraphicIgnoreRaycast()).Inactive();
        return new("Bench", place) { Components = [new HitArea(), face], Children = [face._emptySlot, face._parts] };
    }
}
