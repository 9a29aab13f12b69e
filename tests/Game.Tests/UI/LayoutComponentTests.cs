/*
 * Checks where layout components put objects and what size they give them. A test sets up a
 * component, shows it on an object or, through ShowGroup, on a group with cells, and compares the
 * resulting rectangle, often as text from Describe. Several tests then change a size, a text or a
 * component and lay out again, to see that the result follows or does not add up. The expected
 * numbers rest on a screen of 1920 × 1080.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class LayoutComponentTests : UITest
{
    [Theory]
    [InlineData(UIFlexibleGridLayout.FitType.Uniform, 5, "100,100 100x100")]
    [InlineData(UIFlexibleGridLayout.FitType.Uniform, 4, "150,150 150x150")]
    [InlineData(UIFlexibleGridLayout.FitType.Uniform, 2, "0,150 300x150")]
    [InlineData(UIFlexibleGridLayout.FitType.Width, 5, "150,150 150x150")]
    [InlineData(UIFlexibleGridLayout.FitType.Height, 5, "0,200 300x100")]
    [InlineData(UIFlexibleGridLayout.FitType.FixedColumns, 7, "0,200 300x100")]
    [InlineData(UIFlexibleGridLayout.FitType.FixedRows, 6, "200,150 100x150")]
    public void AFlexibleGridPutsItsLastCell(UIFlexibleGridLayout.FitType fitType, int count, string expected)
    {
        // Rows and columns given here count for the fixed fit types. With FixedColumns, 7 cells in
        // 3 columns need 3 rows of 100, and the lone cell of the last row takes the full 300. With
        // Width, 5 cells make rows of 3 and 2, so the last two are 150 wide. With Uniform, 5 cells
        // lie in a 3 × 3 grid, whose second row is not the last, so they stay 100 wide.
        var grid = new UIFlexibleGridLayout { fitType = fitType, rows = 2, columns = 3, fitX = true, fitY = true };
        var cells = ShowGroup(300, 300, [.. Enumerable.Repeat(10f, count)], grid);
        Assert.Equal(expected, Describe(cells[^1]));
    }

    [Fact]
    public void ARowOfOwnWidthsIsPaddedUpToItsLeastWidthOnce()
    {
        var row = new UIContentAwareGridLayout { minWidth = 500, spacing = new(10) };
        var cells = ShowGroup(300, 80, [100, 120], row);
        // A second layout pass must find the same padding, not add it again to the row it has
        // already widened.
        Layout.RebuildNow(row.Object);
        // The cells and their gap take 100 + 10 + 120 = 230, with 130 on either side: 130 + 230 +
        // 130 = 490. The second cell begins at 130 + 100 + 10 = 240.
        Assert.Equal(490, row.Object.Width);
        Assert.Equal([130f, 240], cells.Select(cell => cell.GetWorldRect().X - row.Object.GetWorldRect().X));
    }

    [Fact]
    public void GridsSizeTheirCellsFromTheirRectangle()
    {
        var grid = new GridLayout { Constraint = GridConstraint.FixedRowCount };
        ShowGroup(600, 200, [], grid, new UIGridAutoResizeElements());
        // Two rows of 90 and a gap of 20 fill the height of 200. Adding both distances checks cell
        // size and spacing against one tolerance.
        Assert.True(Vector2.Distance(new(73.8f, 90), grid.CellSize) + Vector2.Distance(new(2, 20), grid.Spacing) < 0.01f);

        var squares = new DynamicGridLayout { Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 4 };
        ShowGroup(600, 200, [], squares);
        // The new width counts only once ResizePanel runs: 400 / 4 columns = 100 a cell, and 10 /
        // 4 × 100 = 250 for the height.
        squares.Object.Width = 400;
        squares.ResizePanel(10);
        Assert.Equal((new Vector2(100), 250), (squares.CellSize, squares.Object.Height));
    }

    [Theory]
    [InlineData(nameof(UIKeepInScreen), "1520,0 400x300")]
    [InlineData(nameof(UIKeepCentered), "760,390 400x300")]
    [InlineData(nameof(UIClampSize), "1850,-100 300x300")]
    [InlineData(nameof(UISimpleContentFitter), "1950,-100 100x300")]
    public void AFitterCorrectsAnObjectOverTheScreensCorner(string name, string expected)
    {
        Component fitter = name switch
        {
            nameof(UIKeepInScreen) => new UIKeepInScreen(),
            nameof(UIKeepCentered) => new UIKeepCentered(),
            nameof(UIClampSize) => new UIClampSize { maxWidth = 300 },
            _ => new UISimpleContentFitter { targetRect = new UIObject(), fitX = true },
        };
        // The item reaches past the right edge (1800 + 400 = 2200) and 100 above the top. Keeping
        // it in the screen gives x = 1920 - 400 = 1520 and y = 0. The two components that change
        // its width keep its centre at 2000, so a width of 300 starts at 1850 and one of 100 at
        // 1950.
        var item = new UIObject("Item", Place.At(1800, -100, 400, 300)).With(fitter);
        Show(item);
        Assert.Equal(expected, Describe(item));
    }

    [Theory]
    [InlineData(0, "100,100 600x200")]
    [InlineData(400, "200,100 400x200")]
    public void AChildMatchesItsParentUpToItsLargestWidth(float maxWidth, string expected)
    {
        // The uneven inset shows that the component overrides the child's own placement. A largest
        // width of 0 means no limit; with 400 the child is centred, at 100 + (600 - 400) / 2 =
        // 200.
        var child = new UIObject("Child", Place.Inset(10, 20, 30, 40)).With(new UIMatchParentSize { maxWidth = maxWidth });
        Show(new UIObject("Parent", Place.At(100, 100, 600, 200)) { Children = [child] });
        Assert.Equal(expected, Describe(child));
    }

    [Fact]
    public void AChildScalesWithItsParentsWidth()
    {
        var child = new UIObject("Child", Place.Centre(100, 50)).With(new UIScaleWithParent { scaleRatio = 2 });
        var parent = new UIObject("Parent", Place.At(0, 0, 600, 200)) { Children = [child] };
        Show(parent);
        // 600 / (100 × 2) = 3, on the three axes alike. At half the parent's width it is 1.5.
        Assert.Equal(new Vector3(3), child.LocalScale);

        parent.Width = 300;
        Step();
        Assert.Equal(new Vector3(1.5f), child.LocalScale);
    }

    [Fact]
    public void ADepthIsHeldUntilItsKeeperIsRemoved()
    {
        var keeper = new UISetZ { z = -5 };
        var item = new UIObject("Item", Place.Centre(30, 40, 10, 10)).With(keeper);
        Show(item);
        Assert.Equal(new Vector3(30, 40, -5), item.LocalPosition);

        // The depth belongs to the component: once it is destroyed, the next step puts z back to 0
        // and leaves x and y alone.
        keeper.Destroy();
        Step();
        Assert.Equal(new Vector3(30, 40, 0), item.LocalPosition);
    }

    [Fact]
    public void APivotFollowsTheSpriteInSharesOfItsTexture()
    {
        var texture = Assets.Get<Sprite>("Art/Icons/battle")!.Texture;
        var leftHalf = new Sprite("Half", texture, new Rect(0, 0, texture.Width / 2f, texture.Height), pivot: new(0.5f, 0.75f));
        var item = new UIObject("Item", Place.Centre(100, 100)).With(new Image { Sprite = leftHalf }, new UIAdjustPivotToSprite());
        Show(item);
        // The sprite's pivot is a share of the sprite, the object's a share of the whole texture.
        // Half of the left half is 0.25 of the width; the sprite has the full height, so 0.75
        // stays.
        Assert.Equal(new Vector2(0.25f, 0.75f), item.Pivot);
    }

    [Fact]
    public void AnExpandibleTextFollowsItsTextAfterARefresh()
    {
        var fitter = new UIExpandibleText();
        Show(Widgets.Text(Caption.Plain("One"), Place.At(0, 0, 300, 400), out var label, wraps: true).With(fitter));
        var element = label.Object.Get<LayoutElement>()!;
        // Taken before the text changes, as the measure of one line for the comparison below.
        var oneLine = element.PreferredHeight;
        label.Text = "One\nTwo\nThree";
        fitter.Refresh();
        Step();
        Assert.Equal(3 * oneLine, element.MinimumHeight, 0.1);
    }

    private static UIObject[] ShowGroup(float width, float height, float[] cellWidths, params Component[] components)
    {
        // Only the widths differ, for layouts that respect a cell's own width. An empty array
        // gives a group without cells.
        UIObject[] cells = [.. cellWidths.Select(cellWidth => new UIObject("Cell", Place.At(0, 0, cellWidth, 10)))];
        Show(new UIObject("Group", Place.At(0, 0, width, height)) { Components = components, Children = cells });
        return cells;
    }

    /// <summary>Its upper left corner from the screen's, and its size.</summary>
    private static string Describe(UIObject item)
    {
        var rect = item.GetWorldRect();
        // World y runs upwards, so the distance from the top is the screen's height less the upper
        // edge. The invariant format keeps a decimal point under any culture, which the expected
        // texts need.
        return FormattableString.Invariant($"{rect.X:0.#},{Screen.Height - rect.Max.Y:0.#} {rect.Width:0.#}x{rect.Height:0.#}");
    }
}
