/*
 * Checks the messages that lie over the game: toasts, popups, tooltips and a side menu. Tests call
 * the static entry points of UISystem, Refusals and UITooltipSystem, let time pass, and then
 * search the scene for what is shown. Because those entry points are static, the tests look mainly
 * at what happens when messages meet: repeated, replaced, closed by a tap or carried over a change
 * of scene.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class MessageTests : UITest
{
    [Fact]
    public void ToastsStandAboveEachOtherAndGoByThemselves()
    {
        string[] texts = ["one", "two", "three"];
        Array.ForEach(texts, UISystem.ShowToast);
        Player.Wait(1);
        // Sorted from the top down, the toasts come in the order they were shown, so the oldest
        // stands highest.
        var toasts = Scenes.FindAll<ToastFace>().OrderByDescending(toast => toast.Object.Position.Y).ToList();
        Assert.Equal(texts, toasts.Select(toast => toast.Text));
        Assert.True(toasts[0].Object.Position.Y - toasts[1].Object.Position.Y >= ToastFace.Height);
        // Three seconds after they were shown, the toasts are gone without a tap.
        Player.Wait(2);
        Assert.Empty(Scenes.FindAll<ToastFace>());
    }

    [Fact]
    public void ALongToastStaysInItsLayer()
    {
        Scenes.Add(UISystem.BuildToastLayer(Place.Inset(800, 0, 20, 0)));
        UISystem.ShowToast(string.Concat(Enumerable.Repeat("many words ", 12)));
        Player.Wait(0.4);
        var toast = Assert.Single(Scenes.FindAll<ToastFace>()).Object.GetWorldRect();
        // The layer leaves 800 free on the left and 20 on the right of 1920, so the toast may
        // reach from 800 to 1900 and fills just that.
        Assert.Equal((800, 1900), (toast.Min.X, toast.Max.X));
    }

    [Fact]
    public void TheSameToastShowsOnce()
    {
        for (var i = 0; i < 5; i++)
            UISystem.ShowToast("again");
        Step();
        Assert.Single(Scenes.FindAll<ToastFace>());
        // Once the first toast has gone, the same text may show again; only a toast still on
        // screen holds back its double.
        Player.Wait(3);
        UISystem.ShowToast("again");
        Step();
        Assert.Single(Scenes.FindAll<ToastFace>());
    }

    [Fact]
    public void OnlyTheLatestRefusalShowsAndOtherToastsStay()
    {
        UISystem.ShowToast("news");
        Refusals.ExplainGold();
        Refusals.ExplainGems();
        Refusals.ExplainCandy();
        Step();
        var toasts = Scenes.FindAll<ToastFace>().OrderByDescending(toast => toast.Object.Position.Y);
        // Candy takes the place of gold and gems, as the three are refusals. The plain toast is no
        // refusal and stays above.
        Assert.Equal(["news", LocalizationManager.GetLocalizedValue("Refusals_candy")], toasts.Select(toast => toast.Text));
    }

    [Fact]
    public void ToastsTooltipsAndThePopupComeBackInTheNextScene()
    {
        // The second round runs after a scene load, which took the first round's objects away. The
        // static systems must then build their layers anew instead of using the lost ones.
        for (var scene = 0; scene < 2; scene++)
        {
            UISystem.ShowToast("toast");
            UISystem.ShowPopup("title", "message");
            UITooltipSystem.Show(null, new(500), "tip", UITooltipSystem.PositionMode.Top, null);
            Step();
            Assert.All(["Toast", "Tooltip", "OkButton"], name => Assert.NotNull(Driver.Find(name)));
            Scenes.Load("Empty");
            Step();
        }
    }

    [Theory]
    [InlineData("RightButton", "second True")]
    [InlineData("LeftButton", "second False")]
    [InlineData("Close", "")]
    public void OnlyTheLatestQuestionGetsAnAnswer(string button, string expected)
    {
        var answers = "";
        var home = AddHiddenHome();
        // This question is replaced by the next before anyone answers, so its callback must never
        // run, not even when the popup closes.
        UISystem.ShowPopup("", "", answer => answers += $"first {answer}");
        UISystem.ShowPopup("", "", answer => answers += $"second {answer}");
        Player.Wait(0.4);
        // A popup with an answer callback has left and right buttons instead of the OK button of a
        // plain message.
        Assert.Null(Driver.Find("OkButton"));
        Player.Tap(button);
        // Close counts as no answer, so neither callback runs. In all three cases the home
        // screen's popup stack must be empty again.
        Assert.Equal((expected, 0), (answers, home.GetPopupStackCount()));
    }

    [Theory]
    [InlineData("A", 1)]
    [InlineData("A A", 0)]
    [InlineData("A B", 1)]
    [InlineData("A Ground", 0)]
    [InlineData("A Ground A", 1)]
    public void ATooltipLastsUntilTheNextTap(string taps, int shown)
    {
        AddHiddenHome();
        Show(Area("Ground", Place.Fill), BuildOwner("A", 100), BuildOwner("B", 1400));
        // A second tap on A only closes its tooltip, while a tap on B closes A's and opens its
        // own. After a tap on the ground, A opens again.
        foreach (var name in taps.Split(' '))
        {
            Player.Tap(name);
            Player.Wait(0.2);
        }
        Assert.Equal(shown, Driver.FindAll("Tooltip").Count);

        static UIObject BuildOwner(string name, float x)
        {
            var tooltip = new ShowTooltip { localizedStringKey = "Yes" };
            // The same component is both the click handler and a part of the button, so the
            // tooltip has its owner's object.
            return Widgets.Button(Caption.Plain(name), Place.At(x, 500), tooltip.Show).With(tooltip);
        }
    }

    [Fact]
    public void ATooltipAndASideMenuAlsoCloseAfterAPressWhoseObjectHasGone()
    {
        AddHiddenHome();
        var ground = Area("Ground", Place.Fill);
        Show(ground, Area("Menu", Place.At(200, 0, 300, 300), new UISideMenu()));
        UITooltipSystem.Show(null, new(500), "tip", UITooltipSystem.PositionMode.Top, null);
        Player.Wait(0.2);
        Player.Press(new(900, 500));
        // The pressed object disappears before the release, so it can no longer pass the release
        // on. Tooltip and menu must still close, but only at the release and not at the press.
        ground.Active = false;
        Player.Wait(0.2);
        Assert.All(["Tooltip", "Menu"], name => Assert.NotNull(Driver.Find(name)));
        Player.Release();
        Assert.All(["Tooltip", "Menu"], name => Assert.Null(Driver.Find(name)));
    }

    [Theory]
    [InlineData(960, 720)]
    [InlineData(1700, 1425)]
    [InlineData(40, 15)]
    public void ATooltipWrapsAndStaysOnTheScreen(float x, float left)
    {
        UITooltipSystem.Show(
            null, new(x, 500), string.Concat(Enumerable.Repeat("many words ", 12)), UITooltipSystem.PositionMode.Top, null);
        var bubble = Driver.Find("Bubble")!.GetWorldRect();
        // The bubble is 480 wide and centred on x: 960 - 240 = 720. Near an edge it keeps a margin
        // of 15: at 1700 it would end at 1940, so it starts at 1920 - 15 - 480 = 1425.
        Assert.Equal(left, bubble.X, 0.01);
        Assert.InRange(bubble.Height, 120, 240);
    }
}
