/*
 * Shows small layout, effect, motion and input components at work, each on simple sample objects.
 * Build makes one page and passes it to FieldPage.Show nine times, with the field numbers 0 to 8,
 * and a builder method supplies the contents of each field. The builders attach the component
 * under test with With or Components and choose sizes that make its effect visible. Where
 * something has to repeat or wait for the start, a Repeater or RunAtStart on the same object
 * drives it. The two nested classes serve the drop slot and the pooled grid.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>The small components of the interface that no screen shows by itself.</summary>
internal static class ComponentPages
{
    [Entry("Widgets", "Small components")]
    public static SceneObject Build()
    {
        var page = Samples.Page();
        FieldPage.Show(page, Plain("Flexible grid: the last row stretches"), 0, BuildFlexibleGrid());
        FieldPage.Show(page, Plain("Own widths; squares; cells by height"), 1, BuildOtherGrids());
        FieldPage.Show(page, Plain("Clamped, matched, scaled, centred"), 2, BuildFitters());
        FieldPage.Show(page, Plain("Hue, and a card that turns grey"), 3, [.. BuildHues(), BuildGreyCard()]);
        FieldPage.Show(page, Plain("Curves, a jump and a scrolling picture"), 4, BuildMotions());
        FieldPage.Show(page, Plain("Drag a skill into the slot, or select one"), 5, BuildInput());
        FieldPage.Show(page, Plain("A recycling list of 100,000 rows"), 6, BuildList());
        FieldPage.Show(page, Plain("A pooled grid of 10,000 cells"), 7, BuildPooledGrid());
        FieldPage.Show(page, Plain("Tiles and a round fill; a text's own height"), 8, BuildImages());
        return page;
    }

    private static UIObject Card(string text, Place place) =>
        Widgets.Shape(Boxes.Card, place, Widgets.Heading(Plain(text), Place.Inset(6, 0, 6, 6), 28, align: Alignment.Middle));

    /// <summary>
    /// Numbers its cards from 1 and makes each 30 wider than the one before: 90 for the first, 300
    /// for the eighth, all 60 high. The unequal widths show whether a layout respects or overrides
    /// a card's own size.
    /// </summary>
    private static UIObject Group(Place place, int cards, params Component[] components) => new("Group", place)
    {
        Components = components,
        Children = [.. Enumerable.Range(1, cards).Select(i => Card($"{i}", Place.At(0, 0, 60 + 30 * i, 60)))],
    };

    /// <summary>
    /// Eight cards in three columns leave two for the last row, which is the case the caption
    /// speaks of. A multiple of three would hide it.
    /// </summary>
    private static UIObject BuildFlexibleGrid() => Group(Place.At(0, 0, 540, 250), 8, new UIFlexibleGridLayout
    {
        fitType = UIFlexibleGridLayout.FitType.FixedColumns,
        columns = 3,
        spacing = new(10),
        fitX = true,
        fitY = true,
    });

    private static UIObject[] BuildOtherGrids()
    {
        var squares = new DynamicGridLayout { Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 3 };
        var rows = new GridLayout { Constraint = GridConstraint.FixedRowCount };
        // The three cards of the first group are 90, 120 and 150 wide, 380 with two gaps of 10.
        // That is below the minWidth of 540, so the minimum comes into play.
        return
        [
            Group(Place.At(0, 0, 540, 70) with { Pivot = new(0, 1) }, 3,
                new UIContentAwareGridLayout { spacing = new(10), minWidth = 540 }),
            Group(Place.At(0, 90, 240, 160), 6, squares),
            Group(Place.At(280, 90, 260, 160), 8, rows, new UIGridAutoResizeElements()),
        ];
    }

    /// <summary>
    /// A well is 260 by 120. The clamped card would fill it, and both its limits, 180 and 70, are
    /// smaller, so the clamp has something to cut in each direction.
    /// </summary>
    private static UIObject[] BuildFitters() =>
    [
        Well(0, 0, Card("Clamped", Place.Fill).With(new UIClampSize { maxWidth = 180, maxHeight = 70 })),
        Well(280, 0, Card("Matched", Place.Fill).With(new UIMatchParentSize())),
        Well(0, 130, Card("Scaled", Place.Centre(140, 56)).With(new UIScaleWithParent { scaleRatio = 1.1f })),
        Well(280, 130, Card("Centred", Place.At(0, 0, 160, 60)).With(new UIKeepCentered())),
    ];

    private static UIObject Well(float x, float y, UIObject item) => Widgets.Shape(Boxes.Slot, Place.At(x, y, 260, 120), item);

    private static IEnumerable<UIObject> BuildHues()
    {
        // The hues are 0, 0.25, 0.5 and 0.75. The divisor must stay a float, since i / 4 in whole
        // numbers would give 0 for all four pictures.
        for (var i = 0; i < 4; i++)
            yield return Widgets.Picture(Samples.SkillIcon(3), Place.At(i * 140, 0, 120, 120), out _).With(new HueEffect { Hue = i / 4f });
    }

    private static UIObject BuildGreyCard()
    {
        var card = new UIElement();
        var item = Widgets.Shape(Boxes.Offer, Place.At(0, 140, 540, 110),
            Widgets.Icon("star", Place.At(20, 8, 80, 80)).With(new ColorEffect()),
            Widgets.Heading(Plain("A special offer"), Place.At(120, 0, 380, 96), color: Theme.Ink).With(new UIGreyScale_Tint()));
        return item.With(card, new ColorEffect(), new ShineEffect(), new Repeater(3, Blink));

        // Grey lasts 1.5 out of the Repeater's interval of 3, so the card is back in colour before
        // the next turn. A wait longer than the interval would let one turn's switch back cut into
        // the grey of a later one.
        void Blink()
        {
            card.EnableBlackAndWhite();
            card.WaitFor(1.5f, card.DisableBlackAndWhite);
        }
    }

    private static UIObject[] BuildMotions()
    {
        // Both curves end on the value they start with, 0, and peak halfway, so the icon returns
        // to where it began and a repeat does not jump. The same swell goes to both axes, which
        // keeps the icon's proportions.
        var swell = new Curve(new(0, 0), new(0.5f, 0.25f), new(1, 0));
        var slide = new TweenXPos { xPos = new(new(0, 0), new(0.5f, 150), new(1, 0)) };
        // The ground is 540 by 100, so 5.4 widths of the picture across and one down keep each
        // tile square at 100 by 100. Anything beyond the first width depends on the Repeats flag
        // that BuildTile sets.
        var ground = new RawImage { Texture = BuildTile().Texture, UvRect = new(0, 0, 5.4f, 1) };
        return
        [
            Widgets.Icon("heart", Place.At(0, 20, 100, 100))
                .With(new TweenTransformWithCurves { xScale = swell, yScale = swell, time = 1 }),
            Widgets.Icon("levelup", Place.At(130, 20, 100, 100)).With(new UIJumpAnimation { EffectFactor = 255 }),
            Widgets.Icon("hand", Place.At(280, 20, 100, 100)).With(slide, new Repeater(2, SlideAgain)),
            new UIObject("Ground", Place.At(0, 150, 540, 100)) { Components = [ground, new UIScrollImageUVs()] },
        ];

        // Enabled has to go off first, because setting it to true on a component that is already
        // on would be no change and the slide would not begin again.
        void SlideAgain()
        {
            slide.Enabled = false;
            slide.Enabled = true;
        }
    }

    private static UIObject[] BuildInput()
    {
        var selectable = new FXSelectable { onSelectedAnimation = Motions.Enter };
        var clickable = new UIClickable();
        var popup = new ShowPopup { localizedStringTitleKey = "Season", localizedStringMessageKey = "free" };
        // Connects the two components: the click arrives at clickable, and this handler passes it
        // on as a selection. Without it a click would not call OnSelected here.
        clickable.OnClickEvent.Add(_ => selectable.OnSelected());
        return
        [
            Skill(0, 1).With(new UIDragAndDrop()),
            Skill(140, 4).With(new GroupFader(), selectable, clickable),
            SkillCellFace.BuildSlot(Place.At(420, 0, 120, 120)).With(new DropNote()),
            Widgets.Button(Plain("Show a popup"), Place.At(0, 150, 340, 88), popup.Show, ButtonStyle.Calm).With(popup),
        ];

        static UIObject Skill(float x, int icon) =>
            Widgets.Picture(Samples.SkillIcon(icon), Place.At(x, 0, 120, 120), out _).With(new HitArea());
    }

    private static UIObject BuildList()
    {
        var item = SampleRankCell.BuildList(Place.At(0, 0, 540, 260), 100_000, out var list);
        // The jump waits for the start of the object instead of happening during the build. The
        // position has to stay within the 100,000 rows given above.
        return item.With(new RunAtStart(() => list.SetPosition(76_542)));
    }

    /// <summary>
    /// Five columns of 100 and four gaps of 10 make 540, exactly the width of the scroller. The
    /// template's card repeats the CellSize of 100 by 80, so change both together. It must carry a
    /// PooledCell, the type through which Numbers fills it.
    /// </summary>
    private static UIObject BuildPooledGrid()
    {
        var item = Widgets.Scroller(Place.At(0, 0, 540, 260), out var content);
        content.Add(new GridLayout
        {
            Constraint = GridConstraint.FixedColumnCount,
            ConstraintCount = 5,
            CellSize = new(100, 80),
            Spacing = new(10),
        });
        var cell = new Template(() => Card("", Place.At(0, 0, 100, 80)).With(new PooledCell()));
        return item.With(new PooledGridLayoutScript<PooledCell> { CellTemplate = cell, DataSource = new Numbers() });
    }

    private static UIObject[] BuildImages()
    {
        var tiles = new ScalableImage { Sprite = BuildTile(), Type = ImageType.Tiled, PixelScale = 0.4f };
        var clock = new ScalableImage { Sprite = Samples.SkillIcon(7), Type = ImageType.Filled, FillAmount = 0.7f };
        var caption = Plain("This card is as high as its text, however many lines that takes.");
        var text = Widgets.Text(caption, Place.At(0, 0, 500, 10), wraps: true);
        // The width goes inwards: 540 less a padding of 20 on both sides leaves the 500 of the
        // text. The height goes outwards: the wrapped text determines the column's preferred
        // height, and the ContentFitter gives that to the card.
        var column = new VerticalLayout { Padding = 20, ChildWidth = ChildSize.Fill, ChildHeight = ChildSize.Preferred };
        return
        [
            new UIObject("Tiles", Place.At(0, 0, 400, 110)) { Components = [tiles] },
            new UIObject("Clock", Place.At(430, 0, 110, 110)) { Components = [clock] },
            Widgets.Shape(Boxes.Card, Place.At(0, 135, 540, 10) with { Pivot = new(0, 1) }, text.With(new UIExpandibleText()))
                .With(column, new ContentFitter { Height = Fit.Preferred }),
        ];
    }

    /// <summary>
    /// Wraps the star's picture in a new texture, so that Repeats is set on this one and not on the
    /// texture that belongs to the icon.
    /// </summary>
    private static Sprite BuildTile()
    {
        var picture = Assets.Get<Sprite>("Art/Icons/star")!.Texture.GetPicture();
        return new("Tile", new Texture("Tile", picture) { Repeats = true });
    }

    private sealed class DropNote : Component, IReceiveDrop
    {
        public void OnReceiveDrop(SceneObject dragged) => UISystem.ShowToast("Dropped into the slot");
    }

    /// <summary>
    /// Cells are reused for other indexes, so cellSetup must overwrite whatever depends on the
    /// index. Here that is the text alone: index 0 shows "1" and index 9,999 shows "10000". For the
    /// same reason there is nothing to undo in cellWillBeRepurposed.
    /// </summary>
    private sealed class Numbers : IPooledGridLayoutDataSource<PooledCell>
    {
        public int numberOfCells() => 10_000;

        public void cellSetup(int index, PooledCell cell) =>
            cell.Rect.GetInChildren<RichText>(includeInactive: true)!.Text = $"{index + 1}";

        public void cellWillBeRepurposed(PooledCell cell) { }
    }
}
