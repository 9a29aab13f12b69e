/*
 * Lays out a monster's cell in one of two shapes, chosen from the size of its place. Build creates
 * the face, and BuildWide or BuildTall fills its fields while making the children: the card with
 * the head, the details, and the padlock, tick and arrow. These last three start hidden. Positions
 * are worked out once from the place's fixed size, from the upper left.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterCellFace
{
    private const float Border = 5;

    /// <summary>Below the head of a tall cell.</summary>
    private const float FootHeight = 104;

    public static UIObject Build(Place place, out MonsterCellFace face)
    {
        var (width, height) = place.GetFixedSize();
        face = new MonsterCellFace();
        // Equal sides count as tall. The chosen method also sets the candy bar's field, which the
        // next statement uses, so it has to run first.
        var parts = width > height ? face.BuildWide(width, height) : face.BuildTall(width, height);
        // The cell has an arrow of its own for a monster that can grow.
        face._candy.Face.FullIcon = null;
        return new("Cell", place) { Components = [face], Children = parts };
    }

    /// <summary>An empty place for a monster.</summary>
    public static UIObject BuildSlot(Place place)
    {
        var item = Widgets.Shape(Boxes.Slot, place, Widgets.Icon("plus", Place.Centre(80, 80), out var plus));
        plus.Color = Color.White.WithAlpha(0.5f);
        return item.Named("Slot");
    }

    private UIObject[] BuildWide(float width, float height)
    {
        // The head is a square as high as the cell without its borders, and the rest stands to its
        // right. A cell of 300 by 120 gives a side of 110.
        var side = height - 2 * Border;
        // Centre of the room beside the head, for the padlock: (110 + 300) / 2 = 205.
        var middle = (side + width) / 2;
        // Starts 58 above the cell's lower end. The candy icon's offset of 116 - height, counted
        // from the bar, cancels the height, so the icon stays 58 below the cell's top.
        var barPlace = Place.At(side + 14, height - 58, width - side - 28, 40);
        return
        [
            BuildCard(side, side),
            _details = new UIObject("Details", Place.Fill)
            {
                Children =
                [
                    Widgets.Heading(
                        Caption.None, Place.At(side + 6, 18, width - side - 12, 36), out _level, 28, Color.White, Alignment.Middle),
                    CandyBarFace.Build(barPlace, out _candy, iconPlace: Place.Top(0, 116 - height, 56, 56)),
                ],
            },
            _padlock = Widgets.Icon("lock", Place.At(middle - 34, height / 2 - 34, 68, 68)).Inactive(),
            _tick = BuildTick(side, side, new(20, 0, 0, 20)),
            _arrow = BuildArrow(side - 48),
        ];
    }

    private UIObject[] BuildTall(float width, float height)
    {
        // Where the head's part ends and level and candy begin. A cell of 200 by 300 has its foot
        // at 196 and a head of 190 by 186.
        var foot = height - FootHeight;
        var headWidth = width - 2 * Border;
        var headHeight = foot - 2 * Border;
        return
        [
            BuildCard(headWidth, headHeight),
            _details = new UIObject("Details", Place.Fill)
            {
                Children =
                [
                    Widgets.Heading(Caption.None, Place.At(0, foot + 4, width, 42), out _level, 36, Color.White, Alignment.Middle),
                    CandyBarFace.Build(Place.At(60, foot + 48, width - 80, 44), out _candy, 32),
                ],
            },
            _padlock = Widgets.Icon("lock", Place.At(width / 2 - 34, height - 90, 68, 68)).Inactive(),
            _tick = BuildTick(headWidth, headHeight, new(20, 20, 0, 0)),
            _arrow = BuildArrow(width - 60),
        ];
    }

    /// <summary>
    /// The mask sits on the card and not on the cell, so it crops the head but leaves the arrow
    /// whole, which reaches beyond the cell.
    /// </summary>
    private UIObject BuildCard(float headWidth, float headHeight) =>
        Widgets.Shape(Boxes.Cell, Place.Fill, HeadFace.Build(Place.At(0, 0, headWidth, headHeight), out _head)).With(new Mask());

    /// <summary>
    /// Covers just the head. It hangs on the cell and not inside the card, so its place adds the
    /// border that the head's place leaves out; the radius rounds only the corners that meet the
    /// cell's own.
    /// </summary>
    private static UIObject BuildTick(float headWidth, float headHeight, Corners radius) =>
        new("InTeam", Place.At(Border, Border, headWidth, headHeight))
        {
            Active = false,
            Children = [Widgets.Veil(Theme.Night.WithAlpha(0.55f), radius), Widgets.Tick(Place.Centre(70, 70))],
        };

    /// <summary>
    /// Begins 18 above the cell's upper edge, so whatever holds the cell needs some room there.
    /// </summary>
    private static UIObject BuildArrow(float x) => Widgets.Icon("levelup", Place.At(x, -18, 72, 72)).Inactive();
}
