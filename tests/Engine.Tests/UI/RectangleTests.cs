/*
 * Checks how anchors, pivot, size and position make up a rectangle, and how it follows changes of
 * parent, border, scale and size. The tests hang children on one 400 × 300 parent and read them
 * back through InParent, counted from its lower left with y up, or through Corners, in screen
 * points. Place.At counts from the upper left instead, so a bottom edge has to be worked out from
 * the height. Results are read right after a change, without a step.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class RectangleTests : SceneTest
{
    private readonly UIObject _parent = new("Parent", Place.At(100, 80, 400, 300));

    /// <summary>
    /// Size is the anchors' span plus the delta, and the pivot sits at its share of that span plus
    /// the anchored position. In the last row the width is 0.5 × 400 + 10 = 210, the pivot lies at
    /// 100 + 1 × 200 + 0 = 300, and the left edge at 300 - 1 × 210 = 90.
    /// </summary>
    [Theory]
    // anchors, pivot, size delta, anchored position → left, bottom, width, height from the parent's lower left
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 100, 50, 0, 0, 150, 125, 100, 50)]
    [InlineData(0, 0, 0, 0, 0, 0, 100, 50, 10, 20, 10, 20, 100, 50)]
    [InlineData(1, 1, 1, 1, 0, 1, 100, 50, 10, 20, 410, 270, 100, 50)]
    [InlineData(0, 0, 1, 1, 0.5f, 0.5f, -20, -40, 5, 0, 15, 20, 380, 260)]
    [InlineData(0, 0, 1, 1, 0, 1, -20, -40, 0, 0, 0, 40, 380, 260)]
    [InlineData(0.25f, 0, 0.75f, 1, 1, 0, 10, 0, 0, 7, 90, 7, 210, 300)]
    public void AnchorsPivotAndSizeGiveTheRectangle(float minX, float minY, float maxX, float maxY, float pivotX, float pivotY,
        float deltaX, float deltaY, float x, float y, float left, float bottom, float width, float height)
    {
        var item = Child();
        item.AnchorMin = new(minX, minY);
        item.AnchorMax = new(maxX, maxY);
        item.Pivot = new(pivotX, pivotY);
        item.SizeDelta = new(deltaX, deltaY);
        item.AnchoredPosition = new(x, y);
        Assert.Equal(new Rect(left, bottom, width, height), InParent(item));
        // Offsets run from the anchor points to the corners: in the last row (90, 7) - (100, 0) =
        // (-10, 7).
        Assert.Equal(item.OffsetMin, new Vector2(left, bottom) - _parent.Size * item.AnchorMin);
        Assert.Equal(item.OffsetMax, new Vector2(left + width, bottom + height) - _parent.Size * item.AnchorMax);

        var min = item.OffsetMin;
        var max = item.OffsetMax;
        // Only the lower left corner may move, so size and anchored position have to change
        // together to hold the upper right one.
        item.OffsetMin -= new Vector2(3, 4);
        Assert.Equal((min - new Vector2(3, 4), max), (item.OffsetMin, item.OffsetMax));

        // Size is the outcome and not the delta: with anchors spread over the parent's 400, a
        // width of 70 needs a delta of -330.
        item.Size = new(70, 60);
        Assert.Equal(new Vector2(70, 60), item.Size);
        Assert.Equal((new Vector2(minX, minY), new Vector2(maxX, maxY)), (item.AnchorMin, item.AnchorMax));
    }

    /// <summary>
    /// At counts down: 300 - 20 - 50 = 230. Top and Bottom count across from the middle: (400 -
    /// 100) / 2 + 30 = 180. OrSize only fills in a missing size, so 80 × 40 stays and Fill ignores
    /// it. Inset takes left, top, right and bottom: 400 - 10 - 30 = 360 wide.
    /// </summary>
    public static TheoryData<Place, Rect> Places => new()
    {
        { Place.At(10, 20, 100, 50), new(10, 230, 100, 50) },
        { Place.Centre(100, 50), new(150, 125, 100, 50) },
        { Place.Centre(-10, 5, 100, 50), new(140, 130, 100, 50) },
        { Place.Top(30, 20).OrSize(100, 50), new(180, 230, 100, 50) },
        { Place.Bottom(-30, 20, 80, 40).OrSize(100, 50), new(130, 20, 80, 40) },
        { Place.Fill.OrSize(100, 50), new(0, 0, 400, 300) },
        { Place.Inset(10, 20, 30, 40), new(10, 40, 360, 240) },
    };

    [Theory]
    [MemberData(nameof(Places))]
    public void PlacesCountAsThePicturesDo(Place place, Rect expected)
    {
        var item = Child(place);
        Assert.Equal(expected, InParent(item));
        Assert.Equal(new Vector2(0.5f), item.Pivot);
    }

    [Fact]
    public void ChildrenLieInsideTheBorder()
    {
        var held = Child(Place.At(10, 20, 100, 50));
        var spread = Child(Place.Fill);
        // The border moves the upper left origin inwards: 300 - 6 - 20 - 50 = 224. Opening the
        // left side gives back the 6 across but not the 6 from the top.
        var box = _parent.Add(new Box(new() { Border = 6 }));
        Assert.Equal(new Rect(16, 224, 100, 50), InParent(held));
        Assert.Equal(new Rect(6, 6, 388, 288), InParent(spread));
        box.Style = box.Style with { OpenSide = BoxSide.Left };
        Assert.Equal(new Rect(10, 224, 100, 50), InParent(held));
    }

    [Fact]
    public void CornersAndPointsAreThoseOfTheScreen()
    {
        var item = Child(Place.At(0, 0, 100, 50));
        Assert.Equal([new(100, 950, 0), new(100, 1000, 0), new(200, 1000, 0), new(200, 950, 0)], Corners(item));
        _parent.LocalScale = new(2);
        // The parent grows about its centre at (300, 850).
        Assert.Equal([new(-100, 1050, 0), new(-100, 1150, 0), new(100, 1150, 0), new(100, 1050, 0)], Corners(item));
        // Local points count from the pivot, here the centre, and in unscaled units: the upper
        // left corner is half of 100 × 50 away, whatever the parent's scale.
        Assert.Equal(new Vector2(-50, 25), item.ToLocalPoint(new(-100, 1150)));
        Assert.Equal(new Vector2(-100, 1150), item.ToScreenPoint(new(-50, 25)));
    }

    [Fact]
    public void MovingAnObjectMovesItsAnchoredPosition()
    {
        var item = Child(Place.At(0, 0, 100, 50));
        item.Position += new Vector3(5, -7, 0);
        Assert.Equal(new Rect(5, 243, 100, 50), InParent(item));
        // The move has to be in the anchored position, or placing the child in the resized parent
        // would lose it: 400 - 7 - 50 = 343.
        _parent.Size = new(500, 400);
        Assert.Equal(new Rect(5, 343, 100, 50), InParent(item));
    }

    [Fact]
    public void ANewParentKeepsTheCornersOrTheAnchoredPosition()
    {
        var kept = Child(Place.At(10, 10, 100, 50));
        var local = Child(Place.At(10, 10, 100, 50));
        var other = new UIObject("Other", Place.At(900, 500, 200, 200));
        var corners = Corners(kept);
        kept.SetParent(other);
        Assert.Equal(corners, Corners(kept));
        // The same place now counts from the new parent, whose top is at 1080 - 500 = 580: the
        // lower edge lies at 580 - 10 - 50 = 520.
        local.SetParent(other, keepPlace: false);
        Assert.Equal(new Vector3(910, 520, 0), Corners(local)[0]);
    }

    [Fact]
    public void WhatFollowsItsParentHearsOfItsNewSize()
    {
        var spread = new SizeProbe();
        var held = new SizeProbe();
        Child(Place.Fill).Add(spread);
        Child(Place.Centre(10, 10)).Add(held);
        // The parent is in no scene yet, so this change is not reported.
        _parent.Width = 500;
        Assert.Equal(0, spread.Changes);
        Scenes.Add(_parent);
        _parent.Width = 600;
        // A move alone is no change of size, so spread stays at 1.
        _parent.AnchoredPosition += Vector2.One;
        Assert.Equal((1, 0), (spread.Changes, held.Changes));
    }

    private static Vector3[] Corners(UIObject item)
    {
        var corners = new Vector3[4];
        item.GetWorldCorners(corners);
        return corners;
    }

    private UIObject Child(Place? place = null)
    {
        var child = new UIObject("Child", place ?? Place.Centre(1, 1));
        child.SetParent(_parent, keepPlace: false);
        return child;
    }

    private Rect InParent(UIObject item)
    {
        // LocalPosition joins the two pivots. Adding the child's Min leads to its corner, and
        // taking off the parent's Min moves the origin to the parent's corner. Scale is left out.
        var corner = new Vector2(item.LocalPosition.X, item.LocalPosition.Y) + item.LocalRect.Min - _parent.LocalRect.Min;
        return new(corner.X, corner.Y, item.Width, item.Height);
    }

    private sealed class SizeProbe : UIComponent
    {
        public int Changes { get; private set; }

        protected override void OnSizeChanged() => Changes++;
    }
}
