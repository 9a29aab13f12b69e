/*
 * Checks ready-made widgets as a player meets them: where a button takes clicks, how alerts queue,
 * how prices are written and whether a full reward summary fits. The widgets are built with their
 * own Build methods, shown on a page and then read or tapped through the driver.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class WidgetTests : UITest
{
    [Fact]
    public void APressedButtonTakesTheClickWhereItsFrontHasGoneDown()
    {
        var clicks = 0;
        Show(Widgets.Button(Caption.Plain("Go"), Place.At(100, 100, 200, 80), () => clicks++));
        // The button's top edge is at 1080 - 100 = 980, so this point lies 2 below it. Once the
        // front has gone down the pointer is no longer over it, but the release must still count.
        Player.Press(new(200, 978));
        Player.Wait(0.2);
        Player.Release();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void EveryAlertWaitsForItsOwnPress()
    {
        var answers = new List<string>();
        Scenes.Add(AlertPanel.Build());
        new Alert("One", "First", "Yes") { OnPressed = () => answers.Add("one") }.Show();
        new Alert("Two", "Second", "No") { OnPressed = () => answers.Add("two") }.Show();
        var button = Player.WaitFor("Alert/Button");
        // The point is worked out once, because the taps below must hit the same spot whether or
        // not a button is there at that moment.
        var middle = button.ToScreenPoint(button.LocalRect.Centre);
        Player.Wait(0.5);

        Player.Tap(middle);
        // This tap follows at once and must not answer the second alert, which would then pass
        // unread.
        Player.Tap(middle);
        Player.Wait(1);
        Assert.Equal(["one"], answers);
        Player.Tap(middle);
        Player.Wait(1);
        Assert.Equal(["one", "two"], answers);
        Assert.Null(Driver.Find("Alert/Popup"));
    }

    [Fact]
    public void PricesHaveASpaceBetweenThousandsLikeBalances()
    {
        Show(PriceFace.Build(Place.At(0, 0, 240, 64), out var price));
        Show(SkillCellFace.Build(Place.At(0, 100, 176, 176), out var skill));
        Show(LookCellFace.Build(Place.At(0, 300, 176, 176), out var look));
        price.ShowPrice(currency: null, 1300.5f);
        skill.Price = 1200;
        look.GemPrice = 1100;

        Assert.Equal("1 300.5", Driver.Find("Price")!.GetInChildren<RichText>()!.Text);
        // These cells may hold further texts, so it is enough that one of them is the price.
        Assert.Contains("1 200", Driver.Find("Skill")!.GetAllInChildren<RichText>().Select(text => text.Text));
        Assert.Contains("1 100", Driver.Find("Look")!.GetAllInChildren<RichText>().Select(text => text.Text));
    }

    /// <summary>Eight monsters share the candy when that completes a whole team; four other rewards can come with it.</summary>
    [Fact]
    public void TheSummaryOfAChestHasRoomForTwelveRewards()
    {
        Show(RewardSummaryFace.Build(out var summary, collect: () => { }));
        for (var i = 0; i < 12; i++)
            summary.AddPicture(Widgets.Nothing, "");

        var cards = Driver.Find("Summary/Cards")!.Children.OfType<UIObject>().ToList();
        Assert.Equal(12, cards.Count);
        // A middle at least half a width from both edges means that the whole card is on the
        // screen. A card 100 wide needs its middle at 50 or more.
        Assert.All(cards, card => Assert.InRange(Driver.GetMiddle(card).X, card.Width / 2, Screen.Width - card.Width / 2));
    }
}
