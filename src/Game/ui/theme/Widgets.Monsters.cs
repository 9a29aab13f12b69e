/*
 * Builds the framed heads, full figures and cards that show monsters and trainers. Head is the
 * core: Face, Cell and Bench wrap it in a frame and pass on its MonsterHead. Callers receive the
 * parts to fill through out parameters, and the compound ones are collected in MonsterCell or
 * BenchFace. Positions are worked out once from place.Size while building, so the place must
 * already carry its real size, and the computed numbers do not follow a later resize. Later
 * siblings are drawn on top, so the order of children matters.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Monsters and trainers. <see cref="GameDataUtils.SetImageWithMonsterHead"/> fills the images of heads.</summary>
public static partial class Widgets
{
    /// <summary>Share of what is cut off a head's picture that lies above it.</summary>
    private const float HeadTop = 0.12f;

    /// <summary>A trainer's framed picture.</summary>
    public static UIObject Portrait(Place place, out Image image, Color? frame = null)
    {
        // Without a frame colour the border keeps the one of Boxes.Frame. The with expression
        // makes a changed copy, so the shared style stays as it is for other users.
        var item = Shape(frame is { } color ? Boxes.Frame with { BorderColor = color } : Boxes.Frame, place, Picture(Place.Fill, out image));
        item.Add(new Mask());
        return item;
    }

    /// <summary>A monster's head over its ground. It covers its place, which cuts it off.</summary>
    public static UIObject Head(Place place, out MonsterHead head)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The picture is a square as long as the longer side, so it covers the place without
        // distortion. At 200 x 120 the side is 200 and the top lies at (120 - 200) * 0.12 = -9.6:
        // 9.6 pixels are lost above and 70.4 below. In a tall place the surplus is split evenly
        // between left and right.
        var side = Math.Max(width, height);
        var ground = new Box(MonsterGround.Locked);
        var item = new UIObject("Head", place)
        {
            Components = [ground],
            Children =
            [
                Picture(Place.At((width - side) / 2, (height - side) * HeadTop, side, side), out var image),
                Veil(Place.Fill, Theme.NightRaised.WithAlpha(0.72f), 0),
            ],
        };
        // In a square place the picture fits exactly and nothing sticks out, so the mask is left
        // out.
        if (width != height)
            item.Add(new Mask { Radius = 0 });
        // Children[1] is the veil, found by its position in the list above. A child put in before
        // it would hand MonsterHead the wrong object.
        item.Add(head = new MonsterHead(ground, image, item.Children[1]));
        return item;
    }

    /// <summary>A monster's framed head.</summary>
    public static UIObject Face(Place place, out MonsterHead head)
    {
        // A width of exactly 200 still gets the thin border. The border takes its share on both
        // sides, so a face of 160 holds a head of 150.
        var border = place.Size.X > 200 ? 7 : 5;
        var item = Shape(Boxes.Frame with { Border = border }, place,
            Head(Place.At(0, 0, place.Size.X - 2 * border, place.Size.Y - 2 * border), out head));
        item.Add(new Mask());
        return item;
    }

    /// <summary>A whole monster on its soft shadow, feet on the lower edge. The pictures lie in "FrontSprites".</summary>
    public static UIObject Monster(Place place, out Image image)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The shadow starts as a square and is then squashed to 12% of the height. At 200 x 300 it
        // is 152 wide, its middle lies at y = 297, and the scale 36 / 152 makes it 36 high.
        var shadowWidth = width * 0.76f;
        var shadow = Shape(Boxes.Shadow, Place.At((width - shadowWidth) / 2, height * 0.99f - shadowWidth / 2, shadowWidth, shadowWidth));
        shadow.LocalScale = new(1, height * 0.12f / shadowWidth, 1);
        return new("Monster", place) { Children = [shadow, Picture(Place.Fill, out image)] };
    }

    /// <summary>A monster of the player's: tall in a team, wide in the collection.</summary>
    public static UIObject Cell(Place place, out MonsterCell cell)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // A square place counts as tall. A tall cell keeps a strip of 104 below the head for level
        // and candy; a wide one puts them to the right of a square head. At 400 x 160 the head is
        // 150 x 150 and middle is 275, the centre of the space beside it; only the wide layout
        // uses middle.
        var isWide = width > height;
        var foot = isWide ? 0 : 104;
        var headWidth = isWide ? height - 10 : width - 10;
        var headHeight = height - foot - 10;
        var middle = headWidth + (width - headWidth) / 2;

        var card = Shape(Boxes.Cell, Place.Fill, Head(Place.At(0, 0, headWidth, headHeight), out var head));
        // Only the card is masked. Details, padlock, tick and arrow are its siblings, so the arrow
        // can stick out 18 pixels above the cell.
        card.Add(new Mask());
        // Declared ahead because either branch below sets them as out arguments. A branch that
        // left one unset would not compile.
        RichText level;
        ProgressBar candy;
        UIObject shown, padlock, tick, arrow;
        // In the tall layout the candy icon comes after its bar, since it overlaps the bar's left
        // end by 14 pixels and has to lie on top.
        UIObject[] details = isWide
            ?
            [
                Heading(Caption.None, Place.At(headWidth + 6, 18, width - headWidth - 12, 36), out level, 28, Color.White, Alignment.Middle),
                Icon("candy", Place.At(middle - 28, 58, 56, 56)),
                Bar(Place.At(headWidth + 14, height - 58, width - headWidth - 28, 40), out candy, Theme.Candy),
            ]
            :
            [
                Heading(Caption.None, Place.At(0, height - foot + 4, width, 42), out level, 36, Color.White, Alignment.Middle),
                Bar(Place.At(60, height - foot + 48, width - 80, 44), out candy, Theme.Candy, 32),
                Icon("candy", Place.At(18, height - foot + 42, 56, 56)),
            ];
        var item = new UIObject("Cell", place)
        {
            Children =
            [
                card,
                shown = new UIObject("Details", Place.Fill) { Children = details },
                padlock = Icon("lock", isWide ? Place.At(middle - 34, height / 2 - 34, 68, 68) : Place.At(width / 2 - 34, height - 90, 68, 68)),
                tick = new UIObject("InTeam", Place.At(5, 5, headWidth, headHeight))
                {
                    Children =
                    [
                        Veil(Place.Fill, Theme.Night.WithAlpha(0.55f), isWide ? new(20, 0, 0, 20) : new(20, 20, 0, 0)),
                        Tick(Place.Centre(70, 70)),
                    ],
                },
                arrow = Icon("levelup", Place.At(isWide ? headWidth - 48 : width - 60, -18, 72, 72)),
            ],
        };
        item.Add(cell = new MonsterCell(shown, padlock, tick, arrow) { Head = head, Level = level, Candy = candy });
        // A new cell starts as unlocked, outside the team and without a level up; the caller then
        // sets what applies to its monster.
        cell.IsLocked = cell.IsInTeam = cell.CanLevelUp = false;
        return item;
    }

    /// <summary>Where a monster can be put.</summary>
    public static UIObject Slot(Place place)
    {
        var item = Shape(Boxes.Slot, place, Icon("plus", Place.Centre(80, 80), out var plus));
        plus.Color = Color.White.WithAlpha(0.5f);
        return item;
    }

    /// <summary>Waits beside the arena; drag it in.</summary>
    public static UIObject Bench(Place place, out BenchFace face)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        // The square portrait leaves 14 above and 52 below, where the two bars go. At a height of
        // 160 it is 94 and ends at y = 108, and the health bar starts at 110. The head inside is 8
        // smaller, twice the border of 4.
        var side = height - 66;
        var ground = new Box(BenchFace.Ready);
        var frame = Boxes.Frame with { Radius = 18, Border = 4, BorderColor = Theme.NightInk };
        var portrait = Shape(frame, Place.At(14, 14, side, side), Head(Place.At(0, 0, side - 8, side - 8), out var head));
        portrait.Add(new Mask());
        var item = new UIObject("Bench", place)
        {
            Children =
            [
                new UIObject("Ground", Place.Fill) { Components = [ground] },
                portrait,
                Picture(Place.At(side + 18, 14, width - side - 30, 56), out var style),
                Picture(Place.At(side + 18, 74, width - side - 30, 52), out var sign),
                Bar(Place.At(14, height - 50, width - 28, 20), out var health),
                Bar(Place.At(14, height - 31, width - 28, 18), out var energy, Theme.Energy),
            ],
        };
        // The face gets the same Box that lies in the tree as "Ground", not one of its own, so it
        // can recolour what is on the screen.
        item.Add(face = new BenchFace(ground, sign) { Head = head, Style = style, Health = health, Energy = energy });
        return item;
    }

    private static UIObject Tick(Place place) => Shape(Boxes.Disc, place, Icon("check", Place.Inset(6, 6, 6, 6)));

    private static UIObject Veil(Place place, Color color, Corners radius) => Shape(new() { Fill = color, Radius = radius }, place);
}
