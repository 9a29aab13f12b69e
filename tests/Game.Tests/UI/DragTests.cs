/*
 * Plays drags and taps on overlapping objects and checks which of them gets the drop, the scroll
 * or the click. The drag tests share one drag component and one list of calls: ShowRow puts the
 * component on a card between two neighbours and makes both the drop target and the end of the
 * drag write to the list, so its text shows their order. The other tests build their own objects,
 * and two of them count the touches that get through to a hidden home screen. Pointer positions
 * count from the bottom of the screen, while Place.At counts from the top.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class DragTests : UITest
{
    /// <summary>
    /// Centre of the card: the row starts at 100, then come a cell of 100 and a gap of 10, so x =
    /// 210 + 50 = 260. On a screen 1080 high, y = 1080 - 150 = 930.
    /// </summary>
    private static readonly Vector2 OnCard = new(260, 930);
    private static readonly Vector2 OnTarget = new(950, 330);

    private readonly UIDragAndDrop _drag = new();
    private readonly List<string> _calls = [];

    [Theory]
    [InlineData(950, 330, "received Card, ended on Target", false)]
    [InlineData(1450, 330, "ended on Wall", true)]
    [InlineData(600, 600, "ended on ", false)]
    [InlineData(269, 930, "", false)]
    public void ADropTellsWhatLiesBelowAndTheCardReturns(float x, float y, string expected, bool isRefused)
    {
        ShowRow();
        // The four cases end on a receiver, on an object that receives nothing (which sounds a
        // refusal), on empty space (where the target is null and its name is left out), and only 9
        // units away, which is too short to count as a drag.
        Player.Drag(OnCard, new(x, y));
        Step();
        Assert.Equal((expected, isRefused), (string.Join(", ", _calls), IsSounding));
        // Sibling index 1 puts the card back between First and Last, not just at the right spot.
        Assert.Equal((OnCard, 1), (_drag.Object.GetScreenPosition(), _drag.Object.SiblingIndex));
    }

    [Fact]
    public void ALiftedCardKeepsItsSlotAndStaysAboveItsPopupUntilCancelled()
    {
        ShowRow();
        Player.Press(OnCard);
        Player.MoveTo(OnTarget);
        Assert.Equal((OnTarget, "Popup"), (_drag.Object.GetScreenPosition(), _drag.Object.Parent!.Name));
        // Last keeps its centre at 320 + 50 = 370. If the lifted card gave up its slot, the layout
        // would move Last to 260.
        Assert.Equal(370, Driver.Find("Last")!.Position.X);

        _drag.CancelDrag();
        // The pointer is still down after the cancel, so this move and release must neither lift
        // the card again nor report a drop.
        Player.MoveTo(OnTarget + new Vector2(30));
        Player.Release();
        Assert.Equal(OnCard, _drag.Object.GetScreenPosition());
        Assert.Empty(_calls);
        // A cancelled drag does not block the next one, which adds its two calls, received and
        // ended.
        Player.Drag(OnCard, OnTarget);
        Assert.Equal(2, _calls.Count);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ACellScrollsItsListUnlessItCanBeLifted(bool canBeLifted, bool scrolls)
    {
        var bypass = new UIDragBypass();
        var touches = 0;
        AddHiddenHome().UIElementTouchedEvent.Add(_ => touches++);
        _drag.Enabled = canBeLifted;
        Show(Widgets.List(Place.At(0, 0, 600, 400), out var content, rows: Area("Cell", Place.At(0, 0, 600, 900), _drag, bypass)));
        // The bypass needs the list's scrolling object, which is the parent of the content that
        // Build hands out.
        bypass.ParentHandler = content.Parent;
        Player.Drag(new Vector2(300, 750), new(300, 950));
        // The cell is 900 high in a list of 400, so there is room to scroll by the 200 dragged.
        // The home screen gets one touch in both cases.
        Assert.Equal((scrolls, 1), (content.AnchoredPosition.Y > 100, touches));
    }

    [Theory]
    [InlineData(0, 150, 1)]
    [InlineData(0, 900, 0)]
    [InlineData(3, 150, 1)]
    [InlineData(4, 150, 0)]
    public void ACoverLetsOnlyClicksOnItsAllowedElementThrough(int layersBetween, float x, int clicks)
    {
        var clickable = new UIClickable();
        clickable.OnClickEvent.Add(item => _calls.Add(item.Name));
        var allowed = new UIObject("Allowed", Place.At(100, 100, 100, 100))
        {
            Components = [clickable],
            Children = [Area("Part", Place.Fill)],
        };
        // Up to three layers may lie between the cover and the allowed element; with four the
        // click no longer gets through.
        var between = Enumerable.Range(0, layersBetween).Select(_ => Area("Between", Place.Fill));
        Show([allowed, .. between, Area("Cover", Place.Fill, new UIOnClickBypassSelective { allowedElement = allowed })]);
        // At x = 150 the tap lies within the allowed element (100 to 200), at 900 beside it. It
        // hits the child Part, yet the click counts once for Allowed.
        Player.Tap(new Vector2(x, 930));
        Assert.Equal(Enumerable.Repeat("Allowed", clicks), _calls);
    }

    [Fact]
    public void AnUndrawnImagePassesTheReleaseAndTheClickToTheHomeScreen()
    {
        var touches = 0;
        AddHiddenHome().UIElementTouchedEvent.Add(_ => touches++);
        var image = new NonDrawingImage { Sprite = Assets.Get<Sprite>("Art/Icons/battle") };
        Show(new UIObject("Pane", Place.Fill).With(image, new HitArea(), new UIOnClickBypass()));
        Player.Tap("Pane");
        // One touch comes from the release and one from the click.
        Assert.Equal(2, touches);
        Assert.Null(image.MainTexture);
    }

    private void ShowRow()
    {
        var size = Place.At(0, 0, 100, 100);
        var row = new UIObject("Row", Place.At(100, 100, 400, 100))
        {
            Components = [new HorizontalLayout { Spacing = 10 }],
            Children = [Area("First", size), Area("Card", size, _drag), Area("Last", size)],
        };
        // Target is null when the drop hits nothing, which gives the bare "ended on ".
        _drag.onEndDrag.Add((_, target) => _calls.Add("ended on " + target?.Name));
        Show(new UIObject("Popup", Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Popups }],
            Children =
            [
                row,
                Area("Target", Place.At(800, 600, 300, 300), new Receiver(_calls)),
                Area("Wall", Place.At(1300, 600, 300, 300)),
            ],
        });
    }

    private sealed class Receiver(List<string> calls) : Component, IReceiveDrop
    {
        public void OnReceiveDrop(SceneObject dragged) => calls.Add("received " + dragged.Name);
    }
}
