/*
 * Builds the object tree of a skill's button and returns it with the component that later drives
 * it. Build creates the SkillFace and its boxes first, because the tree refers to them, and fills
 * the other fields while the nested initialisers run; BuildCovers does the same for the covers.
 * The setters in SkillFace write straight to these fields, so a face is usable only once Build has
 * returned.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class SkillFace
{
    /// <summary>A skill's button. Its owner adds the tap's handler. The icon is square, and the rest of the height is the lip.</summary>
    public static UIObject Build(Place place, out SkillFace face)
    {
        // A place of 180 by 210 gives a square icon of 180 and a corner of 45. The lip starts 30
        // down and is 180 high, so it ends at 210 and shows 30 below the icon.
        var (width, height) = place.GetFixedSize();
        var corner = width / 4;
        face = new SkillFace
        {
            _lip = new Box(new() { Radius = corner, Border = 5, BorderColor = Theme.Ink, Fill = Theme.Press }),
            _chip = new Box(Boxes.Chip with { BorderColor = Theme.NightInk, Fill = Theme.Energy }),
            _coverEdge = new Box(new()),
        };
        face._front = new UIObject("Front", Place.Fill)
        {
            Children =
            [
                new UIObject("Halo", Place.Fill)
                {
                    // One fader over both rings dims them together and keeps the ratio of their
                    // own alphas.
                    Components = [face._halo = new GroupFader()],
                    Children =
                    [
                        Widgets.Ring(14, corner, Theme.Waiting.WithAlpha(0.6f)),
                        Widgets.Ring(22, corner, Theme.Waiting.WithAlpha(0.35f)),
                    ],
                }.Inactive(),
                face._ring = Widgets.Ring(6, corner, Theme.Gold),
                new UIObject("Lip", Place.At(2, height - width, width - 4, width)) { Components = [face._lip] },
                Widgets.Picture(Place.At(0, 0, width, width), out face._icon).With(face._greyIcon),
                face.BuildCovers(width, corner),
                Widgets.Picture(Place.At(-20, -18, 72, 72), out face._style).With(face._greyStyle),
                new UIObject("Cost", Place.At(width / 2 - 46, height - 42, 92, 54))
                {
                    Components = [face._chip],
                    Children =
                    [
                        Widgets.Icon("energy", Place.At(3, 2, 42, 42)).With(face._greyEnergy),
                        Widgets.Value(Place.At(44, 0, 34, 46), out face._cost, 36),
                    ],
                },
            ],
        };
        // It is a sibling of the front, not its child, so that IsEmpty can show one and hide the
        // other.
        face._emptySlot = Widgets.Shape(Boxes.Slot with { Radius = corner }, Place.At(0, 0, width, width)).Inactive();
        // The hit area sits on the outer object. Swell and Press scale only the front, so the area
        // that takes taps keeps its size.
        return new("Skill", place) { Components = [new HitArea(), face], Children = [face._emptySlot, face._front] };
    }

    /// <summary>
    /// The covers are inset by 5 on each side, and the mask's radius shrinks by the same 5 to
    /// follow the icon's corner: width 180 and corner 45 give a square of 170 with radius 40.
    /// </summary>
    private UIObject BuildCovers(float width, float corner)
    {
        // Offsets count from the inset parent: at width 180 the tick spans 45 to 125, whose
        // middle, 85, is half of 170.
        var tick = Widgets.Icon("check", Place.At(width / 2 - 45, width / 2 - 45, 80, 80)).With(new GroupFader { Alpha = 0.5f });
        // Anchored to the cover's own lower side, so the edge rises with it when Charge moves the
        // cover.
        var lowerEdge = Place.Bottom(0, 0, 0, 5) with { AnchorMin = new(0, 0), AnchorMax = new(1, 0) };
        return new("Covers", Place.At(5, 5, width - 10, width - 10))
        {
            Components = [new Mask { Radius = corner - 5 }],
            Children =
            [
                _cover = new UIObject("Cover", Place.Fill)
                {
                    Components = [new Image { Color = Theme.NightInk.WithAlpha(0.7f), TakesHits = false }],
                    Children = [new UIObject("Edge", lowerEdge) { Components = [_coverEdge] }],
                },
                _cross = new UIObject("Blocked", Place.Fill)
                {
                    Components = [new Image { Color = Theme.NightInk.WithAlpha(0.6f), TakesHits = false }],
                    Children = [Widgets.Icon("cross", Place.At(width / 2 - 57, width / 2 - 70, 104, 104))],
                },
                _spentMark = new UIObject("Spent", Place.Fill)
                {
                    Components = [new Image { Color = Theme.NightInk.WithAlpha(0.8f), TakesHits = false }],
                    Children = [tick],
                },
            ],
        };
    }
}
