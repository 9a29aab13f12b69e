/*
 * Checks which objects hear of presses, drags and clicks, in what order, and what ends a gesture
 * early. Driver plays the mouse at screen points counted from the lower left; Tapped and Dragged
 * write what reaches them into the shared Calls, which TakeCalls returns as one line and empties.
 * An assertion therefore covers only what came since the last TakeCalls. Objects from Make lie
 * over one another at (50, 50), so who is hit there depends on their order and on what is active.
 */
using System.Numerics;
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

public class PointerTests : SceneTest
{
    private readonly Driver _driver = new();

    /// <summary>
    /// The first point is the press, the others are moves, and the release comes at the last. A
    /// distance of 9 does not yet count as a drag, 20 does: with 59, 70 and 80 the first move
    /// brings nothing, the second BeginDrag and Drag, the third one more Drag.
    /// </summary>
    public static TheoryData<string, Vector2[], string> Gestures => new()
    {
        { "button", [new(50, 50)], "button.Down button.Up button.Click" },
        { "button", [new(50, 50), new(59, 50)], "button.Down button.Up button.Click" },
        // Let go beside it: no click.
        { "button", [new(50, 50), new(500, 50)], "button.Down button.Up" },
        // Its own drag ends after the click.
        { "card", [new(50, 50), new(80, 50)], "card.Down card.BeginDrag card.Drag card.Up card.Click card.EndDrag" },
        { "card", [new(50, 50), new(59, 50), new(70, 50), new(80, 50)],
            "card.Down card.BeginDrag card.Drag card.Drag card.Up card.Click card.EndDrag" },
        // A list takes the drag over from the button.
        { "button in list", [new(50, 50), new(80, 50), new(90, 50)],
            "button.Down list.BeginDrag button.Up list.Drag list.Drag list.EndDrag" },
        { "label in button", [new(50, 50)], "button.Down button.Up button.Click" },
        { "switched off in list", [new(50, 50), new(80, 50)], "list.BeginDrag list.Drag list.EndDrag" },
    };

    [Theory]
    [MemberData(nameof(Gestures))]
    public void GesturesComeInOrderToWhoeverHandlesThem(string what, Vector2[] way, string expected)
    {
        var button = Make("button", new Tapped("button", Calls));
        Add(what switch
        {
            "button" => button,
            "card" => Make("card", new Tapped("card", Calls), new Dragged("card", Calls)),
            "button in list" => Make("list", [new Dragged("list", Calls)], button),
            "label in button" => Make("button", [new Tapped("button", Calls)], Make("label")),
            _ => Make("list", [new Dragged("list", Calls)], Make("off", new Tapped("off", Calls) { Enabled = false })),
        });
        _driver.Press(way[0]);
        // Taking no time, a move yields at most one Drag, which keeps the expected counts exact.
        foreach (var point in way.Skip(1))
            _driver.MoveTo(point, seconds: 0);
        _driver.Release();
        Assert.Equal(expected, TakeCalls());
    }

    /// <summary>
    /// These run in the middle of a drag. The card's parent is the page, which carries the Canvas
    /// and the Window.
    /// </summary>
    public static TheoryData<string, Action<Driver, UIObject>> Interruptions => new()
    {
        { "focus", static (driver, _) => driver.Input.HasFocus = false },
        { "closed", static (_, card) => ((UIObject)card.Parent!).Get<Canvas>()!.Enabled = false },
        { "closing", static (_, card) => card.Parent!.Get<Window>()!.IsClosing = true },
        { "hidden", static (_, card) => card.Active = false },
        { "destroyed", static (_, card) => card.Destroy() },
        { "left its page", static (_, card) =>
            {
                // Read before SetParent changes card.Parent. The card itself stays active under
                // the root; only the page on which it was pressed goes.
                var page = card.Parent!;
                card.SetParent(page.Parent);
                page.Active = false;
            }
        },
    };

    /// <summary>The next press is a gesture of its own.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void AnInterruptedGestureEndsAtOnceAndWithoutEffect(string how, Action<Driver, UIObject> interrupt)
    {
        var card = Make("card", new Tapped("card", Calls), new Dragged("card", Calls));
        var page = new UIObject("page", Place.Fill) { Components = [new Canvas(), new Window()], Children = [card] };
        // Added first, so it lies under the page and is reached only once the card is out of the
        // way.
        Add(Make("below", new Tapped("below", Calls)), page);
        _driver.Press(new(50, 50));
        _driver.MoveTo(new(80, 50), seconds: 0);
        Assert.Equal("card.Down card.BeginDrag card.Drag", TakeCalls());

        interrupt(_driver, card);
        // A frame is enough for the interruption to be noticed, without a move or a release. Both
        // ends come marked as cancelled, and no click follows.
        _driver.RunFrame();
        Assert.Equal("card.Up(cancelled) card.EndDrag(cancelled)", TakeCalls());
        _driver.Input.HasFocus = true;
        _driver.MoveTo(new(50, 50));
        _driver.Release();
        // The mouse button did go up, yet nobody hears of it, as the gesture was already over.
        Assert.True(Pointer.WasReleased);
        Assert.Equal("", TakeCalls());

        // After a loss of focus the card is still there and takes the next tap. Otherwise both are
        // hidden, since the card may have left the page, and the tap falls to the one below.
        card.Active = page.Active = how == "focus";
        var next = how == "focus" ? "card" : "below";
        _driver.Tap(next);
        Assert.Equal($"{next}.Down {next}.Up {next}.Click", TakeCalls());
    }

    [Fact]
    public void AClickRightAfterItsWindowHasClosedUnderTheButtonIsNotForWhatLayBelow()
    {
        var page = new UIObject("page", Place.Fill) { Components = [new Canvas()], Children = [Make("card", new Tapped("card", Calls))] };
        Add(Make("below", new Tapped("below", Calls)), page);
        _driver.Press(new(50, 50));
        page.Active = false;
        _driver.Wait(0.05);
        _driver.Release();
        TakeCalls();
        // This press comes too soon after the page went, and not even its Down reaches what lay
        // below. After RepeatTime the same press goes through.
        _driver.Press(new(50, 50));
        _driver.Release();
        Assert.Equal("", TakeCalls());
        _driver.Wait(ClickDebounce.RepeatTime);
        _driver.Press(new(50, 50));
        _driver.Release();
        Assert.Equal("below.Down below.Up below.Click", TakeCalls());
    }

    [Fact]
    public void AListGoesOnScrollingWithoutTheButtonThatItWasGrabbedBy()
    {
        var button = Make("button", new Tapped("button", Calls));
        Add(Make("list", [new Dragged("list", Calls)], button));
        _driver.Press(new(50, 50));
        _driver.MoveTo(new(80, 50), seconds: 0);
        // The list took over at the first move and the button has had its Up, so the drag no
        // longer depends on it: the calls are the same as with a button that lives on.
        button.Destroy();
        _driver.MoveTo(new(90, 50), seconds: 0);
        _driver.Release();
        Assert.Equal("button.Down list.BeginDrag button.Up list.Drag list.Drag list.EndDrag", TakeCalls());
    }

    [Fact]
    public void WhoeverWasEnabledAtTheBeginningHearsItAndItsEnd()
    {
        var second = new Dragged("second", Calls);
        var third = new Dragged("third", Calls) { Enabled = false };
        var trigger = new EventTrigger();
        // What a handler switches during BeginDrag does not alter who hears it: second still does,
        // third does not. Drag then goes to whoever is enabled at that moment, and EndDrag to the
        // one that heard the beginning, although it is disabled by now.
        trigger.Add(PointerEventKind.BeginDrag, _ =>
        {
            second.Enabled = false;
            third.Enabled = true;
        });
        Add(Make("cell", trigger, second, third));
        _driver.Drag(new(50, 50), new Vector2(80, 50), seconds: 0);
        Assert.Equal("second.BeginDrag third.Drag second.EndDrag", TakeCalls());
    }

    [Fact]
    public void ATriggerHandlesOnlyTheKindsThatItHas()
    {
        var trigger = new EventTrigger();
        trigger.Add(PointerEventKind.Click, _ => Calls.Add("trigger"));
        Add(Make("list", [new Dragged("list", Calls), new Tapped("list", Calls)], Make("cell", trigger)));
        _driver.Tap("cell");
        // Down and Up climb past the cell, whose trigger has no entry for them, while the click
        // stops there.
        Assert.Equal("list.Down list.Up trigger", TakeCalls());

        var kept = trigger.Entries[0];
        // Without entries the trigger handles nothing, and the click climbs to the list too.
        trigger.Entries.Clear();
        _driver.Tap("cell");
        Assert.Equal("list.Down list.Up list.Click", TakeCalls());
        trigger.Entries.Add(kept);
        // Sent directly and not by a press, so no Down or Up comes with it.
        Pointer.Send(PointerEventKind.Click, Driver.Find("cell"));
        Assert.Equal("trigger", TakeCalls());
    }

    [Fact]
    public void HitsComeFromTheTopAndMindCanvasesMasksAndFilters()
    {
        var filter = new Filter();
        var child = Make("child");
        var outside = Make("outside");
        // Spans x from 150 to 250, beside the mask's 100, so (200, 50) hits it only while the mask
        // is off. Cover recognises it by this position, which must therefore be set before it is
        // handed to its parent.
        outside.Put(Place.Centre(150, 0, 100, 100));
        var masked = Make("masked", [new Mask()], child, outside);
        // This canvas refuses hits for its own picture, but the child has a canvas of its own and
        // still takes them.
        var above = Make("above", [new Canvas { Order = 1, TakesHits = false }], Make("reachable", new Canvas()));
        Add(Make("below"), masked, above);
        above.Children[0].Active = false;
        Assert.Equal("child masked below", Hits(50, 50));
        Assert.Equal("", Hits(200, 50));
        above.Children[0].Active = true;
        Assert.Equal("reachable child masked below", Hits(50, 50));

        // A filter that refuses the point takes out the whole branch, masked and child alike.
        masked.Add(filter);
        Assert.Equal("reachable below", Hits(50, 50));
        filter.Destroy();
        child.Get<Image>()!.TakesHits = false;
        masked.Get<Mask>()!.Enabled = false;
        Assert.Equal("reachable masked below", Hits(50, 50));
        Assert.Equal("outside", Hits(200, 50));

        static string Hits(float x, float y) => string.Join(' ', HitTest.All(new(x, y)).Select(item => item.Name));
    }

    [Fact]
    public void WhatIsCoveredCannotBeTapped()
    {
        Add(Make("button", new Tapped("button", Calls)), Make("cover"));
        // Tap on a covered object waits this long and then throws without having pressed anything:
        // the last assertion finds the calls of the second tap alone.
        _driver.Timeout = 0.1;
        Assert.Throws<TimeoutException>(() => _driver.Tap("button"));
        Driver.Find("cover")!.Active = false;
        _driver.Tap("button");
        Assert.Equal("button.Down button.Up button.Click", TakeCalls());
    }

    public override void Dispose()
    {
        _driver.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Later items lie over earlier ones, so the order of the arguments decides who is hit first.
    /// </summary>
    private static void Add(params UIObject[] items) =>
        Scenes.Add(new UIObject("root", Place.Fill) { Components = [new Canvas()], Children = items });

    private static UIObject Make(string name, params Component[] components) => Make(name, components, []);

    /// <summary>A picture over the lower left 100 × 100 of the screen.</summary>
    private static UIObject Make(string name, Component[] components, params UIObject[] children) =>
        new(name, Place.At(0, 980, 100, 100)) { Components = [new Image(), .. components], Children = [.. children.Select(Cover)] };

    /// <summary>
    /// Make gives its objects a place meant for the root's lower left, 980 from the top. Within a
    /// parent 100 high that would lie far below it, so children are stretched over their parent
    /// instead.
    /// </summary>
    private static UIObject Cover(UIObject child)
    {
        if (child.AnchoredPosition != new Vector2(150, 0))
            child.Put(Place.Fill);
        return child;
    }

    /// <summary>
    /// A cancelled Up is marked, so that an interrupted gesture reads differently from a finished
    /// one.
    /// </summary>
    private sealed class Tapped(string name, List<string> calls) : Component, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
    {
        public void OnPointerDown(PointerEvent data) => calls.Add(name + ".Down");

        public void OnPointerUp(PointerEvent data) => calls.Add(name + ".Up" + (data.IsCancelled ? "(cancelled)" : ""));

        public void OnPointerClick(PointerEvent data) => calls.Add(name + ".Click");
    }

    private sealed class Dragged(string name, List<string> calls) : Component, IBeginDragHandler, IDragHandler, IEndDragHandler
    {
        public void OnBeginDrag(PointerEvent data) => calls.Add(name + ".BeginDrag");

        public void OnDrag(PointerEvent data) => calls.Add(name + ".Drag");

        public void OnEndDrag(PointerEvent data) => calls.Add(name + ".EndDrag" + (data.IsCancelled ? "(cancelled)" : ""));
    }

    private sealed class Window : Component, IOpenable
    {
        /// <summary>
        /// Opened infinitely long ago, so that IsClosing is all that changes during a test.
        /// </summary>
        public double OpeningTime => double.NegativeInfinity;

        public bool IsClosing { get; set; }
    }

    private sealed class Filter : Component, IHitFilter
    {
        public bool IsHit(Vector2 screenPoint) => false;
    }
}
