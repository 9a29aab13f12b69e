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
        var middle = button.ToScreenPoint(button.LocalRect.Centre);
        Player.Wait(0.5);

        Player.Tap(middle);
        Player.Tap(middle);
        Player.Wait(1);
        Assert.Equal(["one"], answers);
        Player.Tap(middle);
        Player.Wait(1);
        Assert.Equal(["one", "two"], answers);
        Assert.Null(Driver.Find("Alert/Popup"));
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
        Assert.All(cards, card => Assert.InRange(Driver.GetMiddle(card).X, card.Width / 2, Screen.Width - card.Width / 2));
    }
}
