/*
 * Builds the object tree of a skill cell and fills the fields of its SkillCellFace while doing so,
 * so that the properties of that component can later switch the parts. The sizes come from the
 * width of the place, which therefore has to be a fixed one. Ring, tick, lock and price chip start
 * inactive, in line with a face that is neither locked nor priced. BuildSlot makes only the bare
 * well, without a component.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class SkillCellFace
{
    /// <summary>
    /// From this width on the signs have their full size. A cell of 132 would give 0.75, which is
    /// clamped to 0.8, so its tick measures 48 instead of 60.
    /// </summary>
    private const float FullSignsSide = 176;

    public static UIObject Build(Place place, out SkillCellFace face)
    {
        var side = place.GetFixedSize().Width;
        // The ring and both veils share this rounding, and BuildSlot repeats the same quarter of
        // the width, so a change here belongs there too.
        var corner = side / 4;
        // The signs shrink with a small cell, but only as far as they stay legible.
        var scale = Math.Clamp(side / FullSignsSide, 0.8f, 1);
        // Has to exist before the tree, whose initializers write its fields and attach its grey
        // effect to the icon.
        face = new SkillCellFace();
        return new("Skill", place)
        {
            Components = [new HitArea(), face],
            Children =
            [
                face._turboRing = Widgets.TurboRing(Place.Fill, side, corner).Inactive(),
                Widgets.Picture(Place.Fill, out face._icon).With(face._grey),
                face._equipped = new UIObject("Equipped", Place.Fill)
                {
                    Active = false,
                    Children =
                    [
                        Widgets.Veil(Theme.PaperShade.WithAlpha(0.69f), corner),
                        Widgets.Tick(Place.TopRight(-12 * scale, -12 * scale, 60 * scale, 60 * scale)),
                    ],
                },
                face._locked = new UIObject("Locked", Place.Fill)
                {
                    Active = false,
                    Children =
                    [
                        Widgets.Veil(Theme.Night.WithAlpha(0.6f), corner),
                        Widgets.Icon("lock", Place.Top(0, side * 0.14f, 68 * scale, 68 * scale)),
                    ],
                },
                Widgets.Value(Place.At(0, side * 0.61f, side, 40 * scale), out face._level, 36 * scale),
                face._priceChip = Widgets.Shape(Boxes.Chip, Place.Bottom(0, -18 * scale * scale, 124 * scale, 54 * scale),
                    Widgets.Icon("gold", Place.At(3, 0, 54 * scale - 8, 54 * scale - 8)),
                    Widgets.Heading(Caption.None, Place.Inset(54 * scale - 4, 0, 6, 0), out face._price, 32 * scale)).Inactive(),
            ],
        };
    }

    /// <summary>An empty place for a skill.</summary>
    public static UIObject BuildSlot(Place place, bool isDashed = false) =>
        Widgets.Shape(Boxes.Well with { Radius = place.GetFixedSize().Width / 4, IsDashed = isDashed }, place).Named("Slot");
}
