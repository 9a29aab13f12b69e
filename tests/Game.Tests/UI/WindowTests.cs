/*
 * Checks how popups open, close, fade and stack, and above all which presses they hear. The test
 * class is created anew for each case, so the window, the press counter and the hidden home, which
 * holds the popup stack, start fresh. OpenPopup shows a popup with a Buy button and waits until it
 * hears clicks; tests of click timing often build their own page with full-size buttons on top of
 * each other. The result is mostly read from the press counter together with IsOpen. Changing a
 * wait can move a press across a time limit and so change what a test proves.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class WindowTests : UITest
{
    /// <summary>
    /// Lies outside the paper of the popups built here, but inside a button that fills the page
    /// below.
    /// </summary>
    private static readonly Vector2 Beside = new(100, 100);

    private readonly UIClientOffline _home;
    private readonly UIWindowBase _window = new();
    /// <summary>
    /// Counts the clicks that got through to the button under test, which is Buy in some tests and
    /// Below in others.
    /// </summary>
    private int _presses;

    public WindowTests() => _home = AddHiddenHome();

    [Theory]
    [InlineData("beside", true, false)]
    [InlineData("Close", true, false)]
    [InlineData("Title", true, true)]
    [InlineData("Buy", true, true)]
    [InlineData("beside", false, true)]
    [InlineData("Close", false, true)]
    public void TheCrossAndATapBesideThePaperCloseAPopupThatMayClose(string where, bool mayClose, bool staysOpen)
    {
        OpenPopup();
        // The word beside names no element, so it stands for the fixed point. Other words are
        // looked up by name.
        var place = where == "beside" ? Beside : Driver.Find(where)!.GetScreenPosition();
        _window.MayClose = mayClose;
        Player.Tap(place);
        Assert.Equal(staysOpen, _window.IsOpen);
        // There is no wait before this check, so the popup must leave the stack as soon as it is
        // told to close.
        Assert.Equal(staysOpen ? 1 : 0, _home.GetPopupStackCount());
    }

    [Fact]
    public void AClosingPopupIsDrawnAndSwallowsTapsUntilItIsGone()
    {
        OpenPopup();
        // The position is taken while the popup is open, since the tap is meant for the spot where
        // the button was.
        var buy = Driver.Find("Buy")!.GetScreenPosition();
        _window.Close();
        Player.Tap(buy);
        Assert.True(_window.Object.IsShown);
        Assert.Equal(0, _presses);
        Player.Wait(0.2);
        Assert.False(_window.Object.IsShown);

        // Closing a closed window must not bring it back into view for another closing motion.
        _window.Close();
        Assert.False(_window.Object.IsShown);
    }

    /// <summary>Most answers come at once, and button and cross would only flicker.</summary>
    [Theory]
    [InlineData(0.05, true)]
    [InlineData(0.2, false)]
    public void OnlyALongRequestCanBeSeenAndItsLookStaysUntilThePopupHasClosed(double seconds, bool looksUsual)
    {
        OpenPopup();
        var buy = Driver.Find("Buy")!.Get<Button>()!;
        // The look read below has three parts: the box is not in its switched-off style, the
        // caption shows and the cross exists. All three must change together.
        var box = buy.Object.GetInChildren<Box>()!;
        (bool, bool, bool) GetLook() => (box.Style != buy.Face.Style.Off.Box, buy.Face.Content.Active, Driver.Find("Close") != null);

        _window.SetBusy(true, buy);
        // A busy button must not count this tap, even while it still looks usual. The check at the
        // end of the test relies on that.
        Player.Tap("Buy");
        // The pointer leaves the button, so that hovering cannot affect the style that is
        // compared.
        Player.Input.Pointer = Beside;
        Player.Wait(seconds);
        Assert.Equal((looksUsual, looksUsual, looksUsual), GetLook());
        _window.SetBusy(false, buy);
        // The request ends and the popup closes in the same frame. After 0.05 seconds the look had
        // not changed yet, after 0.2 it had, and either look must last through the fade.
        _window.Close();
        Player.Wait(0.1);
        Assert.Equal((looksUsual, looksUsual, looksUsual), GetLook());

        Player.Wait(0.2);
        // The busy look must not be carried over into the next opening.
        _window.Open();
        Player.Wait(0.2);
        Assert.Equal((true, true, true), GetLook());
        Assert.Equal(0, _presses);
    }

    /// <summary>The price has become too high, say.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.2)]
    public void WhatIsSwitchedOffDuringARequestStaysOffAfterIt(double seconds)
    {
        OpenPopup();
        var buy = Driver.Find("Buy")!.Get<Button>()!;
        var box = buy.Object.GetInChildren<Box>()!;
        _window.SetBusy(true, buy);
        // Switched off while the request runs, so ending the request must not restore the earlier
        // state. The caption comes back, but the box keeps its switched-off style.
        buy.Interactable = false;
        Player.Wait(seconds);
        _window.SetBusy(false, buy);
        Player.Tap("Buy");
        Assert.Equal((0, true, buy.Face.Style.Off.Box), (_presses, buy.Face.Content.Active, box.Style));

        _window.SetBusy(true, buy);
        // The other way round: switching on during a request has no effect on taps until the
        // request is over.
        buy.Interactable = true;
        Player.Tap("Buy");
        Assert.Equal(0, _presses);
        _window.SetBusy(false, buy);
        Player.Tap("Buy");
        Assert.Equal(1, _presses);
    }

    [Fact]
    public void APopupThatOpensWithoutAClickTakesTheTooltipAway()
    {
        // Tooltip and popup both come from code with no pointer event between them, so the opening
        // itself must remove the tooltip.
        UITooltipSystem.Show(null, new(500), "tip", UITooltipSystem.PositionMode.Top, null);
        OpenPopup();
        Assert.Null(Driver.Find("Tooltip"));
    }

    [Fact]
    public void APopupThatClosesUnderAHeldButtonDoesNotCloseAgain()
    {
        OpenPopup();
        var closings = 0;
        _window.OnClose.Add(() => closings++);
        // The press begins beside the open popup, and its release would complete a closing tap. As
        // the window has closed in between, OnClose must not run a second time.
        Player.Press(Beside);
        _window.Close();
        Player.Release();
        Assert.Equal(1, closings);
    }

    /// <param name="pause">Seconds between the release of the click that opens the popup and the next press.</param>
    /// <param name="way">How far the pointer moves meanwhile.</param>
    [Theory]
    [InlineData(0.1, 0, 0)]
    [InlineData(0.3, 20, 0)]
    [InlineData(0.1, 120, 1)]
    [InlineData(0.5, 0, 1)]
    public void APopupIgnoresThePressThatRepeatsTheClickWhichOpenedIt(double pause, float way, int presses)
    {
        // Open and Buy both cover this point, so the click that opens the popup would hit Buy if
        // repeated. A press counts as a repeat if it is both soon and near: 0.3 seconds and 20
        // away is ignored, while 120 away or 0.5 seconds later is heard.
        var place = new Vector2(960, 540);
        var buy = Widgets.Button(Caption.Plain("Buy"), Place.Fill, () => _presses++);
        Show(Widgets.Button(Caption.Plain("Open"), Place.Fill, _window.Open), Widgets.Popup(_window, Caption.None, 800, 500, [buy]));
        Player.Tap(place);
        Player.Wait(pause);
        Player.Tap(place + new Vector2(way, 0));
        // The ignored press must not close the popup either.
        Assert.Equal((presses, true), (_presses, _window.IsOpen));

        // After a longer pause the same place is heard again, whatever happened to the press
        // before.
        Player.Wait(0.5);
        Player.Tap(place);
        Assert.Equal(presses + 1, _presses);
    }

    /// <summary>The click was on its way to what lay there before.</summary>
    [Theory]
    [InlineData(0.05, 0)]
    [InlineData(0.3, 0)]
    [InlineData(0.5, 1)]
    public void APopupThatOpensByItselfIgnoresClicksAnywhereForAMoment(double pause, int presses)
    {
        OpenPopup(wait: pause);
        Player.Tap(Driver.Find("Buy")!.GetScreenPosition());
        // Both taps fall within the pause or both after it. When ignored, they leave no press and
        // an open popup; after 0.5 seconds the first one buys and the second closes.
        Player.Tap(Beside);
        Assert.Equal((presses, presses == 0), (_presses, _window.IsOpen));
    }

    /// <summary>A challenge that is withdrawn and sent again, say.</summary>
    [Fact]
    public void APopupThatOpensByItselfIgnoresAnEarlyClickEachTime()
    {
        OpenPopup(wait: 0.1);
        var buy = Driver.Find("Buy")!.GetScreenPosition();
        for (var i = 0; i < 3; i++)
        {
            Player.Tap(buy);
            _window.Close();
            // The popup is gone for a full second, so the next opening is a new one and must start
            // the pause again.
            Player.Wait(1);
            _window.Open();
            Player.Wait(0.1);
        }
        Assert.Equal(0, _presses);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.3)]
    [InlineData(0.6)]
    public void EventsThatOpenAPopupAgainAndAgainDoNotKeepClicksFromIt(double interval)
    {
        OpenPopup();
        var place = Driver.Find("Buy")!.GetScreenPosition();
        for (var i = 0; i < 40; i++)
        {
            // Closing and opening follow each other without a pause. If each reopening started the
            // time of ignored clicks again, taps 0.05 seconds apart would never be heard. At least
            // two of the 40 must get through, and none may count twice.
            _window.Close();
            _window.Open();
            Player.Tap(place);
            Player.Wait(interval);
        }
        Assert.InRange(_presses, 2, 40);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.1)]
    [InlineData(0.2)]
    [InlineData(0.35)]
    public void WhoClicksWithoutPauseGetsThroughToThePopup(double interval)
    {
        var buy = Widgets.Button(Caption.Plain("Buy"), Place.Fill, () => _presses++);
        Show(Widgets.Button(Caption.Plain("Open"), Place.Fill, _window.Open), Widgets.Popup(_window, Caption.None, 800, 500, [buy]));
        // The first click opens the popup. The rest of the row falls on Buy within 0.39 seconds
        // and must be ignored.
        ClickFor(0.39, interval);
        Assert.Equal((0, true), (_presses, _window.IsOpen));

        ClickFor(1, interval);
        // Ignored clicks must not prolong the pause, so the same row is heard from some point on.
        // At an interval of 0.1 between 6 and 11 presses are expected: at least 0.6 seconds'
        // worth, at most one for each click with one more for the end of the row.
        Assert.InRange(_presses, 0.6 / interval, 1 / interval + 1);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.2)]
    [InlineData(0.35)]
    public void ARowOfClicksPaysOnceAndStillReachesWhatIsFree(double interval)
    {
        var openings = 0;
        _window.OnOpen.Add(() => openings++);
        var buy = Widgets.Button(Caption.Plain("Buy"), Place.Fill, out var button, click: () =>
        {
            _presses++;
            _window.Close();
        });
        // Marks the button as one that a single row of clicks may trigger only once.
        button.Pays = true;
        Show(Widgets.Button(Caption.Plain("Open"), Place.Fill, _window.Open), Widgets.Popup(_window, Caption.None, 800, 500, [buy]));
        ClickFor(5, interval);
        // The row opens the popup, pays once, which closes it, and then hits Open again. Now the
        // popup stays open, because the same row may not pay twice.
        Assert.Equal((1, 2, true), (_presses, openings, _window.IsOpen));

        // The pause ends the row. The next one finds the popup open, so it pays, closes it and
        // opens it for the third time.
        Player.Wait(0.4);
        ClickFor(5, interval);
        Assert.Equal((2, 3, true), (_presses, openings, _window.IsOpen));

        // Clicks at another place are another row.
        Player.Tap(new Vector2(860, 540));
        Assert.Equal(3, _presses);
    }

    [Fact]
    public void APageThatChangesInAPopupIgnoresThePressThatRepeatsTheClickWhichChangedIt()
    {
        var second = new UIObject("Second", Place.Fill) { Children = [Widgets.Button(Caption.Plain("Buy"), Place.Fill, () => _presses++)] };
        // The second page lies over the first once it is active, so Buy appears right under the
        // pointer although no popup opens.
        var first = Widgets.Button(Caption.Plain("Next"), Place.Fill, () => second.Active = true);
        Show(Widgets.Popup(_window, Caption.None, 800, 500, [first, second.Inactive()]));
        _window.Open();
        Player.Wait(0.5);
        ClickFor(0.39, interval: 0.1);
        Assert.Equal((0, true), (_presses, second.Active));

        Player.Wait(0.1);
        // About half a second has passed since the click that changed the page, so this tap is no
        // repeat.
        Player.Tap("Buy");
        Assert.Equal(1, _presses);
    }

    [Fact]
    public void AClosingBannerSwallowsNoClicksBesideIt()
    {
        Show(Widgets.Button(Caption.Plain("Below"), Place.Fill, () => _presses++),
            ChallengeFace.Build(_window, out _, accept: () => { }, decline: () => { }));
        _window.Open();
        Player.Wait(0.5);
        _window.Close();
        // The banner is still fading when the click lands. Unlike a closing popup, it must let
        // clicks beside it through to the page.
        Player.Tap(Beside);
        Assert.Equal((1, true), (_presses, _window.Object.IsShown));
    }

    /// <summary>The first press after the closing motion, which swallows those during it.</summary>
    [Theory]
    [InlineData(0.25, 0)]
    [InlineData(0.5, 1)]
    public void ThePressThatRepeatsTheClickWhichClosedAPopupDoesNotReachWhatLiesBelow(double pause, int presses)
    {
        Show(Widgets.Button(Caption.Plain("Below"), Place.Fill, () => _presses++), Widgets.Popup(_window, Caption.None, 800, 500, []));
        _window.Open();
        Player.Wait(0.5);
        // This tap closes the popup. A second one after 0.25 seconds comes when the closing motion
        // is over but is still taken for a repeat; after 0.5 seconds it reaches the button below.
        Player.Tap(Beside);
        Player.Wait(pause);
        Player.Tap(Beside);
        Assert.Equal((presses, false), (_presses, _window.IsOpen));
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.1)]
    public void WhoClicksWithoutPauseGetsThroughToWhatLiesBelowAPopupThatCloses(double interval)
    {
        var close = Widgets.Button(Caption.Plain("Close"), Place.Fill, _window.Close);
        Show(Widgets.Button(Caption.Plain("Below"), Place.Fill, () => _presses++), Widgets.Popup(_window, Caption.None, 800, 500, [close]));
        _window.Open();
        Player.Wait(0.5);
        // The first click closes the popup and the others land where Below now lies, yet none may
        // count so soon.
        ClickFor(0.39, interval);
        Assert.Equal((0, false), (_presses, _window.IsOpen));

        // The row goes on without a pause and must get through shortly after, so ignored clicks
        // may not extend the wait.
        ClickFor(0.15, interval);
        Assert.NotEqual(0, _presses);
    }

    [Fact]
    public void AfterAPressOnAClosingPopupTheNextOneIsHeard()
    {
        Show(Widgets.Button(Caption.Plain("Below"), Place.Fill, () => _presses++), Widgets.Popup(_window, Caption.None, 800, 500, []));
        _window.Open();
        Player.Wait(0.5);
        _window.Close();
        // The closing popup swallows this press. Code closed the window, not a click, so the press
        // must not start a pause of its own, and the one 0.2 seconds later counts.
        Player.Tap(Beside);
        Player.Wait(0.2);
        Player.Tap(Beside);
        Assert.Equal(1, _presses);
    }

    [Fact]
    public void APopupThatOpensAFrameAfterAClickHearsTheNextOne()
    {
        // The click lands before the popup exists, and Show runs a frame before the window opens.
        // The popup must be treated as opened by that click, so a press at another place is heard
        // at once, without the pause of a popup that opens by itself.
        Player.Tap(new Vector2(960, 100));
        OpenPopup(wait: 0);
        Player.Tap(Driver.GetMiddle(Driver.Find("Buy")!));
        Assert.Equal(1, _presses);
    }

    [Fact]
    public void APopupThatOpensWhileItClosesStaysAndWorks()
    {
        OpenPopup();
        _window.Close();
        // A few frames into the closing motion the window opens again. The rest of that motion
        // must not hide it, dim it or swallow the tap.
        Step(3);
        _window.Open();
        Player.Wait(0.5);
        Player.Tap("Buy");
        Assert.Equal((true, 1, 1f), (_window.IsOpen, _presses, _window.Object.Get<GroupFader>()!.Alpha));
    }

    [Fact]
    public void TheStackFollowsWindowsInOrder()
    {
        var page = OpenPopup();
        var upper = OpenOver(page);
        // The lower window is closed while another lies above it. That is only logged, and the
        // order of the stack stays as it was.
        _window.Close();
        Assert.Contains(Logged, line => line.Contains("not the top most"));
        Assert.Same(upper.Object, _home.GetTopMostPopup());

        upper.Object.Get<UIPopupClose>()!.Close();
        // The lower window is on top again, which shows that the refused closing did not take it
        // off the stack.
        Assert.Same(_window.Object, _home.GetTopMostPopup());
        _window.Close();
        Assert.Equal(0, _home.GetPopupStackCount());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APopupLeavesTheStackAtOnceAndFadesOutUnlessItIsOpenedAgain(bool isOpenedAgain)
    {
        var page = OpenPopup();
        var upper = OpenOver(page);
        Player.Wait(0.4);

        upper.Close();
        // In the middle of the fade the popup is still visible, but the stack must already name
        // the one below.
        Player.Wait(0.08);
        Assert.True(upper.Object.IsShown);
        Assert.InRange(upper.Object.Get<GroupFader>()!.Alpha, 0.1, 0.99);
        Assert.Same(_window.Object, _home.GetTopMostPopup());
        // Reopening in the middle of the fade must cancel its end, or the popup would be hidden
        // while it is on the stack.
        if (isOpenedAgain)
            upper.Open();
        Player.Wait(0.4);

        Assert.Equal(isOpenedAgain, upper.Object.IsShown);
        Assert.Equal(isOpenedAgain ? 2 : 1, _home.GetPopupStackCount());
        Assert.Empty(Errors);
        // In one case this opens a closed popup and in the other an open one. Both must end fully
        // opaque.
        upper.Open();
        Player.Wait(0.4);
        Assert.Equal(1, upper.Object.Get<GroupFader>()!.Alpha);
    }

    [Fact]
    public void ASceneEndsQuietlyWithItsPopupsOpen()
    {
        var page = OpenPopup();
        OpenOver(page);
        // Neither popup is closed first, so taking them down together with their scene must work
        // in whatever order it happens.
        Scenes.Load("Empty");
        Step();
        Assert.Empty(Complaints);
    }

    [Fact]
    public void PartsHearOfTheirCanvasOnceAfterTheFrameStep()
    {
        var part = new Part();
        var canvas = new Canvas();
        Show(new UIObject("Tab") { Components = [canvas, new CanvasCallbackManager()], Children = [new UIObject().With(part)] });
        // Off and on again within one frame leaves no off in the record. Later, three steps with
        // the canvas disabled give a single off and no further step.
        canvas.Enabled = false;
        canvas.Enabled = true;
        Step();
        canvas.Enabled = false;
        Step(3);
        Assert.Equal("step on step off ", part.Calls);
    }

    [Fact]
    public void TabsSwitchCanvasesOrObjectsAndEachClickCountsOnce()
    {
        var menu = new UITabbedMenu { startingTab = 1 };
        var withCanvas = new UIObject("First").With(new Canvas());
        var plain = new UIObject("Second");
        // The tab from the container gets index 0 and the extra one index 1, so the menu starts on
        // the plain tab.
        menu.tabsContainer = new UIObject { Children = [withCanvas] };
        menu.extraTabs = [plain];
        menu.extraButtons =
        [
            Widgets.Tab(Caption.Plain("A"), Place.At(0, 0), out var first),
            Widgets.Tab(Caption.Plain("B"), Place.At(400, 0), out var second),
        ];
        Show([menu.tabsContainer, plain, .. menu.extraButtons]).With(menu, new SlideTabs());
        menu.Initialize();
        // A second call must not attach the click handlers again, or one tap would report two
        // changes.
        menu.Initialize();
        // A tab with a canvas stays active and is only not drawn, whereas a plain one is switched
        // as an object.
        Assert.Equal((true, false, true), (withCanvas.Active, withCanvas.IsShown, plain.Active));

        var changes = new List<(int, int)>();
        menu.OnTabChanged.Add((previous, current) => changes.Add((previous, current)));
        Player.Tap("A");
        // An empty frame between two pages would flicker.
        Assert.InRange(withCanvas.Get<GroupFader>()!.Alpha, 0.5f, 0.9f);
        Assert.Equal((true, false, false, true), (withCanvas.IsShown, plain.Active, first.Interactable, second.Interactable));
        // Goes back to the tab shown before, so the record holds the tap from 1 to 0 and then the
        // return from 0 to 1.
        menu.ChangeToPreviousTab();
        Assert.Equal([(1, 0), (0, 1)], changes);

        menu.DisableTab(1);
        // There are only two buttons, so index 2 is out of range. That must log one error and not
        // throw, while disabling tab 1 hides its button but leaves its page.
        menu.DisableTab(2);
        Assert.Equal((false, true), (second.Object.Active, plain.Active));
        Assert.Contains("invalid button index", Assert.Single(Logged, line => line.StartsWith("Error:")));
    }

    [Fact]
    public void RowsEnterEachTimeTheirWindowOpens()
    {
        var row = new UIObject("Row");
        Show(Widgets.Popup(_window, Caption.None, 400, 300, [new UIObject { Components = [new EnterInTurn()], Children = [row] }]));
        for (var round = 0; round < 2; round++)
        {
            // Lets the closing motion of the previous round end, so that the second opening is a
            // real one.
            Player.Wait(1);
            _window.Open();
            // No step has run since the opening, so the row must be invisible at once, in the
            // second round too.
            Assert.Equal(0, row.Get<GroupFader>()!.Alpha);
            Player.Wait(0.5);
            Assert.Equal(1, row.Get<GroupFader>()!.Alpha);
            _window.Close();
        }
    }

    /// <summary>
    /// Opens another popup on the same page. As it opens after the first one, it becomes the top of
    /// the home's stack.
    /// </summary>
    private static UIWindowBase OpenOver(UIObject page)
    {
        var window = new UIWindowBase();
        Widgets.Popup(window, Caption.None, 400, 300, []).SetParent(page, keepPlace: false);
        window.Open();
        return window;
    }

    /// <summary>Clicks in the screen's middle.</summary>
    private void ClickFor(double seconds, double interval) => Player.TapFor(seconds, interval, new(960, 540));

    /// <summary>
    /// The default wait outlasts the moment in which a popup that opens by itself ignores clicks;
    /// pass a shorter one to test that moment. The returned page can take a second popup through
    /// OpenOver.
    /// </summary>
    private UIObject OpenPopup(double wait = 0.4)
    {
        var buy = Widgets.Button(Caption.Plain("Buy"), Place.Bottom(0, 40), () => _presses++);
        var page = Show(Widgets.Popup(_window, Caption.Plain("Shop"), 800, 500, [buy]));
        _window.Open();
        Player.Wait(wait);
        return page;
    }

    private sealed class Part : UICanvasBehaviour
    {
        /// <summary>
        /// Holds the calls in the order they came, so one comparison checks both their order and
        /// their number.
        /// </summary>
        public string Calls { get; private set; } = "";

        public override void OnCanvasEnabled() => Calls += "on ";

        public override void OnCanvasDisabled() => Calls += "off ";

        public override void OnUpdateWithParentCanvasEnabled() => Calls += "step ";
    }
}
