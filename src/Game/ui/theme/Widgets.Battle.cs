/*
 * Builds the object trees for skills, buffs, energy, casts and hits. Each method works out its
 * children's places from the size of the given place, so most of them need one with a fixed size,
 * not one that stretches. Later children are drawn over earlier ones, which the filled shapes from
 * Ring rely on. The parts that change later go to a face component, or straight to the caller
 * through out parameters; the face is added to the tree, and the caller updates the display
 * through it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a battle shows, and the skills of a monster.</summary>
public static partial class Widgets
{
    /// <summary>A skill to press. The icon is as high as wide; the rest of the height is lip.</summary>
    public static UIObject Skill(Place place, out SkillFace face, Action? click = null)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // Ring, lip and mask all derive their radius from this one, so their curves stay parallel.
        // A width of 160 gives 40 here, 46 for the gold ring and 35 for the mask, which is inset
        // by 5.
        var corner = width / 4;
        var lip = new Box(SkillFace.Lip with { Radius = corner });
        var line = new Box(new());
        // The line is anchored to the cover's bottom edge, so it follows that edge when the
        // cover's height changes.
        var cover = new UIObject("Cover", new Place(new(0, 0), new(1, 1), new(0.5f), default, default))
        {
            Components = [new Image { Color = Theme.NightInk.WithAlpha(0.7f), TakesHits = false }],
            Children = [new UIObject("Line", new Place(new(0, 0), new(1, 0), new(0.5f, 0), default, new(0, 5))) { Components = [line] }],
        };
        // Its places count from the Covers object, which is inset by 5. At a width of 160 the icon
        // starts at 23, so its middle is 5 + 23 + 52 = 80, the centre of the picture; vertically
        // it sits 13 higher than the centre.
        var cross = new UIObject("Blocked", Place.Fill)
        {
            Components = [new Image { Color = Theme.NightInk.WithAlpha(0.6f), TakesHits = false }],
            Children = [Icon("cross", Place.At(width / 2 - 57, width / 2 - 70, 104, 104))],
        };
        var chip = new Box(Boxes.Chip with { BorderColor = Theme.NightInk, Fill = Theme.Energy });
        UIObject halo, ring;
        // The order matters: halo, ring and lip are filled shapes that show only where the picture
        // leaves them uncovered. With a size of 160 by 176 the lip spans 16 to 176 and the picture
        // 0 to 160, so 16 of lip stay visible. The two halo rings are translucent and overlap, so
        // the glow is stronger up to 14 from the edge and fainter from there to 22.
        var front = new UIObject("Front", Place.Fill)
        {
            Children =
            [
                halo = new UIObject("Halo", Place.Fill)
                {
                    Children = [Ring(14, corner, Theme.Waiting.WithAlpha(0.6f)), Ring(22, corner, Theme.Waiting.WithAlpha(0.35f))],
                },
                ring = Ring(6, corner, Theme.Gold),
                new UIObject("Lip", Place.At(2, height - width, width - 4, width)) { Components = [lip] },
                Picture(Place.At(0, 0, width, width), out var icon),
                new UIObject("Covers", Place.At(5, 5, width - 10, width - 10))
                {
                    Components = [new Mask { Radius = corner - 5 }],
                    Children = [cover, cross],
                },
                Picture(Place.At(-20, -18, 72, 72), out var style),
                new UIObject("Cost", Place.At(width / 2 - 46, height - 42, 92, 54))
                {
                    Components = [chip],
                    Children = [Icon("energy", Place.At(3, 2, 42, 42), out var energy), Value(Place.At(44, 0, 34, 46), out var cost, 36)],
                },
            ],
        };
        var button = new Button();
        if (click != null)
            button.Click.Bind(click);
        // Several arguments share a type, so swapping two of them would still compile.
        face = new SkillFace(front, halo, ring.Get<Box>()!, lip, cover, line, cross, chip, energy) { Icon = icon, Style = style, Cost = cost };
        // The hit area is on the outer object, so moving or scaling the front does not change
        // where presses land.
        return new("Skill", place) { Components = [new HitArea(), button, face], Children = [front] };
    }

    /// <summary>A skill in a list or a slot.</summary>
    public static UIObject SkillCell(Place place, out SkillCell cell)
    {
        // Only the width is used for the layout, so the place should be square.
        var side = place.Size.X;
        var corner = side / 4;
        UIObject turbo, equipped, locked;
        // The turbo rings reach out less the larger the cell is: a side of 200 gives 6 for ink and
        // 2 for gold. Ink comes first and is always 4 wider, which leaves it as an outline around
        // the gold.
        var item = new UIObject("Skill", place)
        {
            Children =
            [
                turbo = new UIObject("Turbo", Place.Fill)
                {
                    Children = [Ring(side * -0.02f + 10, corner, Theme.Ink), Ring(side * -0.02f + 6, corner, Theme.Gold)],
                },
                Picture(Place.Fill, out var icon),
                equipped = new UIObject("Equipped", Place.Fill)
                {
                    Children = [Veil(Place.Fill, Theme.PaperShade.WithAlpha(0.69f), corner), Tick(Place.At(side - 48, -12, 60, 60))],
                },
                locked = new UIObject("Locked", Place.Fill)
                {
                    Children = [Veil(Place.Fill, Theme.Night.WithAlpha(0.6f), corner), Icon("lock", Place.Top(0, 26, 68, 68))],
                },
                Value(Place.At(0, side - 68, side, 40), out var level, 36),
                Shape(Boxes.Chip, Place.At(side / 2 - 62, side - 36, 124, 54), Icon("gold", Place.At(3, 0, 46, 46)),
                    Heading(Caption.None, Place.At(50, 0, 60, 46), out var price, 32)),
            ],
        };
        item.Add(cell = new SkillCell(turbo, equipped, locked, price) { Icon = icon, Level = level });
        // The overlays are all part of the tree from the start, so a new cell is set to its plain
        // state here and the caller turns on what applies.
        cell.IsTurbo = cell.IsEquipped = cell.IsLocked = false;
        cell.Price = null;
        return item;
    }

    /// <summary>An empty place for a skill.</summary>
    public static UIObject SkillSlot(Place place) => Shape(Boxes.Well with { Radius = place.Size.X / 4 }, place);

    /// <summary>Something that works on a monster for a time. Its frame tells good from bad.</summary>
    public static UIObject Buff(Place place, out BuffFace buff)
    {
        var item = new UIObject("Buff", place)
        {
            Children =
            [
                Picture(Place.Fill, out var dark),
                Picture(Place.Fill, out var icon),
                Value(Place.At(0, place.Size.Y - 30, place.Size.X, 30), out var level, 30, Alignment.MiddleRight),
            ],
        };
        // The icon comes first here although dark is the first child; both are images, so the
        // compiler would not notice a swap.
        item.Add(buff = new BuffFace(icon, dark) { Level = level });
        return item;
    }

    /// <summary>One mark a point over a continuous fill.</summary>
    public static UIObject Energy(Place place, out EnergyBar bar, int points = 10)
    {
        var item = Shape(new() { Radius = 16, Border = 4, BorderColor = Theme.NightInk, Fill = Color.Hex("1A1734") }, place);
        item.Name = "Energy";
        // The 8 is the border of 4 on both sides. A bar 308 wide with 10 points gives 30 a point:
        // marks 24 wide with gaps of 6. The number of points must be above zero.
        var width = (place.Size.X - 8) / points;
        // Starts with no width and has its pivot on the left, so it grows to the right. It is
        // added before the marks to lie below them.
        var fill = Shape(new() { Radius = 9, Fill = Color.Hex("2A6FA8") }, Place.At(3, 3, 0, place.Size.Y - 14) with { Pivot = new(0, 0.5f) });
        fill.SetParent(item, keepPlace: false);
        var marks = new Box[points];
        for (var i = 0; i < points; i++)
        {
            var mark = new UIObject("Point", Place.At(i * width + 3, 3, width - 6, place.Size.Y - 14)) { Components = [marks[i] = new Box()] };
            mark.SetParent(item, keepPlace: false);
        }
        item.Add(bar = new EnergyBar(marks, fill, width));
        return item;
    }

    /// <summary>What a monster is about to do.</summary>
    public static UIObject Cast(Place place, out CastFace cast)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        var turbo = new UIObject("Turbo", Place.At(0, 0, height, height))
        {
            Children = [Ring(height * -0.02f + 10, height * 0.24f, Theme.Ink), Ring(height * -0.02f + 6, height * 0.24f, Theme.Gold)],
        };
        // At 400 by 100 the strip starts at 50, its square left corners hidden behind the icon.
        // The name runs from 114 to 334, just where the energy icon begins.
        var item = new UIObject("Cast", place)
        {
            Children =
            [
                Shape(Boxes.Cast, Place.At(height / 2, 3, width - height / 2, height - 6)),
                Heading(Caption.None, Place.At(height + 14, 4, width - height - 80, height / 2), out var name, 30, Color.White),
                Icon("energy", Place.At(width - 66, 6, 32, 32)),
                Heading(Caption.None, Place.At(width - 36, 6, 24, 32), out var cost, 28, Color.White),
                Bar(Place.At(height + 12, height - 30, width - height - 24, 22), out var progress, Theme.Press),
                turbo,
                Picture(Place.At(0, 0, height, height), out var icon),
                Picture(Place.At(-14, -14, 48, 48), out var style),
            ],
        };
        item.Add(cast = new CastFace(turbo) { Icon = icon, Style = style, Name = name, Cost = cost, Progress = progress });
        return item;
    }

    /// <summary>What a hit has done. <see cref="Motions.Damage"/> lets it fly up.</summary>
    /// <param name="note">Stands above the number.</param>
    public static UIObject Hit(Place place, out Image icon, out RichText amount, out RichText note)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The fader is there for the alpha of the damage clip. The note starts 34 above the place,
        // so it needs free room there.
        return new("Hit", place)
        {
            Components = [new GroupFader()],
            Children =
            [
                Heading(Caption.None, Place.At(0, -34, width, 36), out note, 32, Color.Hex("FF6B57"), Alignment.Middle, outlined: true),
                Picture(Place.At(-4, height / 2 - 32, 64, 64), out icon),
                Value(Place.At(74, 0, width - 74, height), out amount, height * 0.9f, Alignment.MiddleLeft),
            ],
        };
    }

    /// <summary>
    /// The negative inset makes the shape larger than its parent by the width on each side. It is
    /// filled, not hollow, so something must be drawn over its middle.
    /// </summary>
    private static UIObject Ring(float width, float corner, Color color) =>
        Shape(new() { Radius = corner + width, Fill = color }, Place.Inset(-width, -width, -width, -width));
}
