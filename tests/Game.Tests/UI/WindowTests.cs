using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class WindowTests : UITest
{
    private static readonly Vector2 Beside = new(100, 100);

    private readonly UIClientOffline _home;
    private readonly UIWindowBase _window = new();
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
        _window.Object.Get<UIPopupClose>()!.Enabled = mayClose;
        Player.Tap(where == "beside" ? Beside : Driver.Find(where)!.GetScreenPosition());
        Assert.Equal(staysOpen, _window.IsOpen);
        Assert.Equal(staysOpen ? 1 : 0, _home.GetPopupStackCount());
    }

    [Fact]
    public void AClosingPopupIsDrawnAndSwallowsTapsUntilItIsGone()
    {
        OpenPopup();
        var buy = Driver.Find("Buy")!.GetScreenPosition();
        _window.Close();
        Player.Tap(buy);
        Assert.True(_window.Object.IsShown);
        Assert.Equal(0, _presses);
        Player.Wait(0.2);
        Assert.False(_window.Object.IsShown);

        _window.Close();
        Assert.False(_window.Object.IsShown);
    }

    [Fact]
    public void APopupThatClosesUnderAHeldButtonDoesNotCloseAgain()
    {
        OpenPopup();
        var closings = 0;
        _window.OnClose.Add(() => closings++);
        Player.Press(Beside);
        _window.Close();
        Player.Release();
        Assert.Equal(1, closings);
    }

    [Fact]
    public void APopupThatOpensWhileItClosesStaysAndWorks()
    {
        OpenPopup();
        _window.Close();
        Step(3);
        _window.Open();
        Player.Wait(0.5);
        Player.Tap("Buy");
        Assert.Equal((true, 1, 1f), (_window.IsOpen, _presses, _window.Object.Get<GroupFader>()!.Alpha));
    }

    [Fact]
    public void TheStackFollowsWindowsAndPlainPopupsInOrder()
    {
        var page = OpenPopup();
        var plain = Widgets.Popup(Caption.None, 400, 300, []);
        plain.SetParent(page, keepPlace: false);
        plain.Active = true;
        _window.Close();
        Assert.Contains(Logged, line => line.Contains("not the top most"));
        Assert.Same(plain, _home.GetTopMostPopup());

        plain.Get<UIPopupClose>()!.Close();
        Assert.Same(_window.Object, _home.GetTopMostPopup());
        _window.Close();
        Assert.Equal(0, _home.GetPopupStackCount());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APlainPopupLeavesTheStackAtOnceAndFadesOutUnlessItIsShownAgain(bool isShownAgain)
    {
        var page = OpenPopup();
        var plain = Widgets.Popup(Caption.None, 400, 300, []);
        plain.SetParent(page, keepPlace: false);
        plain.Active = true;
        Player.Wait(0.4);

        plain.Get<UIPopupClose>()!.Close();
        Player.Wait(0.08);
        Assert.True(plain.Active);
        Assert.InRange(plain.Get<GroupFader>()!.Alpha, 0.1, 0.99);
        Assert.Same(_window.Object, _home.GetTopMostPopup());
        if (isShownAgain)
            plain.Get<FXWindow>()!.Activate();
        Player.Wait(0.4);

        Assert.Equal(isShownAgain, plain.Active);
        Assert.Equal(isShownAgain ? 2 : 1, _home.GetPopupStackCount());
        Assert.Empty(Errors);
        plain.Active = true;
        Player.Wait(0.4);
        Assert.Equal(1, plain.Get<GroupFader>()!.Alpha);
    }

    [Fact]
    public void ASceneEndsQuietlyWithItsPopupsOpen()
    {
        UIObject[] popups = [Widgets.Popup(Caption.None, 400, 300, []), Widgets.Popup(Caption.None, 400, 300, [])];
        Show(popups);
        Array.ForEach(popups, popup => popup.Active = true);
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
        menu.tabsContainer = new UIObject { Children = [withCanvas] };
        menu.extraTabs = [plain];
        menu.extraButtons = [Widgets.Tab(Caption.Plain("A"), Place.At(0, 0), out var first), Widgets.Tab(Caption.Plain("B"), Place.At(400, 0), out var second)];
        Show([menu.tabsContainer, plain, .. menu.extraButtons]).With(menu, new SlideTabs());
        menu.Initialize();
        menu.Initialize();
        Assert.Equal((true, false, true), (withCanvas.Active, withCanvas.IsShown, plain.Active));

        var changes = new List<(int, int)>();
        menu.OnTabChanged.Add((previous, current) => changes.Add((previous, current)));
        Player.Tap("A");
        Assert.Equal((true, false, false, true), (withCanvas.IsShown, plain.Active, first.Interactable, second.Interactable));
        menu.ChangeToPreviousTab();
        Assert.Equal([(1, 0), (0, 1)], changes);

        menu.DisableTab(1);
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
            Player.Wait(1);
            _window.Open();
            Assert.Equal(0, row.Get<GroupFader>()!.Alpha);
            Player.Wait(0.5);
            Assert.Equal(1, row.Get<GroupFader>()!.Alpha);
            _window.Close();
        }
    }

    private UIObject OpenPopup()
    {
        var buy = Widgets.Button(Caption.Plain("Buy"), Place.Bottom(0, 40), () => _presses++);
        var page = Show(Widgets.Popup(_window, Caption.Plain("Shop"), 800, 500, [buy]));
        _window.Open();
        Player.Wait(0.4);
        return page;
    }

    private sealed class Part : UICanvasBehaviour
    {
        public string Calls { get; private set; } = "";

        public override void OnCanvasEnabled() => Calls += "on ";

        public override void OnCanvasDisabled() => Calls += "off ";

        public override void OnUpdateWithParentCanvasEnabled() => Calls += "step ";
    }
}
