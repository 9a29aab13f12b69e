/*
 * Checks where layout groups put their children, and when. Make adds a group of fixed size to the
 * scene with three active children and a hidden one, Step lets the frame's layout run, and
 * Describe turns the outcome into text to compare. Placing waits for that step unless
 * Layout.RebuildNow is called, so a change is asserted only after one of the two. Stairs and
 * Broken are groups of the tests' own: one places its children by hand, the other throws.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class LayoutTests : SceneTest
{
    private const string Row = "0,0 100x50 | 110,0 60x40 | 180,0 40x30";

    /// <summary>
    /// The group is 400 × 300. With LowerRight the row takes 100 + 60 + 40 + 2 × 10 = 220, so it
    /// begins at 400 - 220 - 2 = 178, the 2 being the right padding, and its tallest child at 300 -
    /// 50 - 4 = 246. In the grid of 150 wide cells a third column would need 470, so the third cell
    /// wraps to y = 80 + 20.
    /// </summary>
    public static TheoryData<LayoutGroup, string> Groups => new()
    {
        { new HorizontalLayout { Spacing = 10 }, Row },
        { new HorizontalLayout { Spacing = 10, Padding = new(1, 2, 3, 4), Alignment = Alignment.LowerRight },
            "178,246 100x50 | 288,256 60x40 | 358,266 40x30" },
        { new HorizontalLayout { Spacing = 20, ChildWidth = ChildSize.Fill, ChildHeight = ChildSize.Fill },
            "0,0 120x300 | 140,0 120x300 | 280,0 120x300" },
        { new VerticalLayout { Spacing = 5, Alignment = Alignment.Middle },
            "150,85 100x50 | 170,140 60x40 | 180,185 40x30" },
        { new GridLayout { CellSize = new(150, 80), Spacing = new(10, 20) },
            "0,0 150x80 | 160,0 150x80 | 0,100 150x80" },
        { new GridLayout { CellSize = new(50), Constraint = GridConstraint.FixedColumnCount, ConstraintCount = 1 },
            "0,0 50x50 | 0,50 50x50 | 0,100 50x50" },
        { new GridLayout
            {
                // Three cells in two rows make two columns, 100 wide together, centred from (400 -
                // 100) / 2 = 150. Cells still go row by row; FillsColumns in the next case turns
                // that.
                CellSize = new(50),
                Constraint = GridConstraint.FixedRowCount,
                ConstraintCount = 2,
                Alignment = Alignment.UpperCentre,
            },
            "150,0 50x50 | 200,0 50x50 | 150,50 50x50" },
        { new GridLayout { CellSize = new(50), Constraint = GridConstraint.FixedRowCount, ConstraintCount = 2, FillsColumns = true },
            "0,0 50x50 | 0,50 50x50 | 50,0 50x50" },
        { new Stairs(), "0,0 100x50 | 10,10 60x40 | 20,20 40x30" },
    };

    [Theory]
    [MemberData(nameof(Groups))]
    public void GroupsPlaceTheirActiveChildren(LayoutGroup group, string expected)
    {
        var item = Make(group);
        // Adding the group has not placed anything yet, so the match below can only come from the
        // step.
        Assert.NotEqual(expected, Describe(item));
        Step();
        Assert.Equal(expected, Describe(item));
    }

    [Fact]
    public void AColumnOfFixedRowsIsFullBeforeTheNextBegins()
    {
        var item = Make(new GridLayout
        {
            CellSize = new(50),
            Constraint = GridConstraint.FixedRowCount,
            ConstraintCount = 3,
            FillsColumns = true,
        });
        // The fourth active child: three fill the first column and this one opens the second at x
        // = 50, with the cell's size instead of its own 10 × 10.
        Child(10, 10).SetParent(item, keepPlace: false);
        Step();
        Assert.Equal("0,0 50x50 | 0,50 50x50 | 0,100 50x50 | 50,0 50x50", Describe(item));
    }

    [Fact]
    public void WhateverChangesIsPlacedAnewBeforeTheFrameIsDrawn()
    {
        var group = new HorizontalLayout { Spacing = 10 };
        var item = Make(group);
        Step();
        Assert.Equal(Row, Describe(item));

        item.Children[0].Active = false;
        Step();
        Assert.Equal("0,0 60x40 | 70,0 40x30", Describe(item));
        ((UIObject)item.Children[2]).Width = 100;
        Step();
        Assert.Equal("0,0 100x40 | 110,0 40x30", Describe(item));
        // Indices 0 and 1 are inactive here, so this swaps the two visible children and the narrow
        // one comes first.
        item.Children[2].SiblingIndex = 3;
        group.Spacing = 0;
        Step();
        Assert.Equal("0,0 40x30 | 40,0 100x40", Describe(item));

        // A disabled group leaves its children where they were, so the one that returns shows its
        // old place and overlaps the next.
        group.Enabled = false;
        item.Children[0].Active = true;
        Step();
        Assert.Equal("0,0 100x50 | 0,0 40x30 | 40,0 100x40", Describe(item));
    }

    [Fact]
    public void RebuildingNowIsDoneWhenTheCallReturns()
    {
        var item = Make(new HorizontalLayout { Spacing = 10 });
        Layout.RebuildNow(item);
        Assert.Equal(Row, Describe(item));
    }

    [Fact]
    public void AFittedColumnGrowsWithItsRows()
    {
        var row = new UIObject("Row", Place.At(0, 0, 10, 10))
        {
            Components = [new HorizontalLayout { Padding = 5 }, new ContentFitter { Width = Fit.Preferred, Height = Fit.Preferred }],
            Children = [Child(100, 50)],
        };
        var stated = new UIObject("Stated", Place.At(0, 0, 10, 10))
        {
            Components = [new LayoutElement { PreferredWidth = 150, PreferredHeight = 30 }],
        };
        var column = new UIObject("Column", Place.At(0, 0, 10, 10))
        {
            Components =
            [
                new VerticalLayout { Spacing = 10, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Preferred },
                new ContentFitter { Width = Fit.Preferred, Height = Fit.Preferred },
            ],
            Children = [row, stated],
        };
        Scenes.Add(column);
        // One step has to settle the inner row before the column: the row is 100 + 2 × 5 by 50 + 2
        // × 5, and the column takes the greater width, 150, and 60 + 10 + 30 = 100 in height.
        Step();
        Assert.Equal("0,0 110x60 | 0,70 150x30", Describe(column));
        Assert.Equal(new Vector2(150, 100), column.Size);

        ((UIObject)row.Children[0]).Size = new(200, 80);
        Step();
        Assert.Equal("0,0 210x90 | 0,100 150x30", Describe(column));
        Assert.Equal(new Vector2(210, 130), column.Size);
    }

    [Fact]
    public void AGroupThatFailsCostsALogLineAndNothingElse()
    {
        var row = Make(new HorizontalLayout());
        // Made between two working groups, so that the one before and the one after it are both
        // seen to be placed.
        Make(new Broken());
        var column = Make(new VerticalLayout());
        Step();
        Assert.Equal("0,0 100x50 | 100,0 60x40 | 160,0 40x30", Describe(row));
        Assert.Equal("0,0 100x50 | 0,50 60x40 | 0,90 40x30", Describe(column));
        Assert.Single(Logged);
    }

    private static UIObject Make(LayoutGroup group)
    {
        // Second among the children, so a group that counted it would shift the two behind it.
        var hidden = Child(70, 70);
        hidden.Active = false;
        var item = new UIObject("Group", Place.At(50, 50, 400, 300))
        {
            Components = [group],
            Children = [Child(100, 50), hidden, Child(60, 40), Child(40, 30)],
        };
        Scenes.Add(item);
        return item;
    }

    private static UIObject Child(float width, float height) => new("Child", Place.Bottom(7, 7, width, height));

    /// <summary>Every active child as "x,y widthxheight" from the group's upper left.</summary>
    private static string Describe(UIObject item)
    {
        // Local y points up, whereas the text counts down from the top edge; hence the start from
        // Max.Y and the reversed subtraction.
        var corner = new Vector2(item.LocalRect.X, item.LocalRect.Max.Y);
        return string.Join(" | ", item.Children.Cast<UIObject>().Where(child => child.Active).Select(child =>
        {
            var x = child.LocalPosition.X + child.LocalRect.X - corner.X;
            var y = corner.Y - child.LocalPosition.Y - child.LocalRect.Max.Y;
            return $"{x:0.##},{y:0.##} {child.Width:0.##}x{child.Height:0.##}";
        }));
    }

    /// <summary>Works in the first pass alone.</summary>
    private sealed class Stairs : LayoutGroup
    {
        protected override void MeasureWidth()
        {
            for (var i = 0; i < LaidOut.Count; i++)
            {
                // No size is given across, so the child keeps its width; for the vertical its
                // present height is passed in.
                PlaceChild(LaidOut[i], Axis.Horizontal, i * 10);
                PlaceChild(LaidOut[i], Axis.Vertical, i * 10, LaidOut[i].Height);
            }
        }
    }

    private sealed class Broken : LayoutGroup
    {
        protected override void MeasureWidth() => throw new InvalidOperationException("no room");
    }
}
