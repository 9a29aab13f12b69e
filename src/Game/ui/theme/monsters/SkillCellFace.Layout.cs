using MonsterFive.Engine;

namespace MonsterFive;

public partial class SkillCellFace
{
    public static UIObject Build(Place place, out SkillCellFace face)
    {
        var side = place.GetFixedSize().Width;
        var corner = side / 4;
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
                    Children = [Widgets.Veil(Theme.PaperShade.WithAlpha(0.69f), corner), Widgets.Tick(Place.At(side - 48, -12, 60, 60))],
                },
                face._locked = new UIObject("Locked", Place.Fill)
                {
                    Active = false,
                    Children = [Widgets.Veil(Theme.Night.WithAlpha(0.6f), corner), Widgets.Icon("lock", Place.Top(0, 26, 68, 68))],
                },
                Widgets.Value(Place.At(0, side - 68, side, 40), out face._level, 36),
                face._priceChip = Widgets.Shape(Boxes.Chip, Place.At(side / 2 - 62, side - 36, 124, 54),
                    Widgets.Icon("gold", Place.At(3, 0, 46, 46)),
                    Widgets.Heading(Caption.None, Place.At(50, 0, 60, 46), out face._price, 32)).Inactive(),
            ],
        };
    }

    /// <summary>An empty place for a skill.</summary>
    public static UIObject BuildSlot(Place place) => Widgets.Shape(Boxes.Well with { Radius = place.GetFixedSize().Width / 4 }, place).Named("Slot");
}
