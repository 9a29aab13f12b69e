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
}
