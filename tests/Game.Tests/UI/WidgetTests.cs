using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class WidgetTests : GameTest
{
    [Fact]
    public void WhatABarLosesWaitsThenGoes()
    {
        Show(Widgets.Bar(Place.At(0, 0, 408, 48), out var bar, hasTrail: true));
        var trail = (UIObject)bar.Object.Children[0];
        bar.Reset(0.8f);
        bar.Value = 0.3f;
        Step(20);
        Assert.Equal(320, trail.Width, 0.5);

        Step(20);
        Assert.InRange(trail.Width, 121, 319);
        Step(40);
        Assert.False(trail.Active);
    }

    [Fact]
    public void ACounterEndsExactlyAtItsLatestValue()
    {
        Show(Widgets.Counter("gold", Place.At(0, 0, 270, 64), out var counter));
        counter.Value = 1240;
        Step(10);
        counter.Value = 35;
        Step(60);
        Assert.Equal("35", counter.Label.Text);
        counter.Value = 1_234_567;
        Step(60);
        Assert.Equal("1 234 567", counter.Label.Text);
    }

    [Fact]
    public void APressedButtonTakesTheClickWhereItsFrontHasGoneDown()
    {
        var clicks = 0;
        Show(Widgets.Button(Caption.Plain("Go"), Place.At(100, 100, 200, 80), () => clicks++));
        using var player = new Driver();
        player.Press(new(200, 978));
        player.Wait(0.2);
        player.Release();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void EveryAlertWaitsForItsOwnPress()
    {
        var answers = new List<string>();
        Scenes.Add(AlertPanel.Build());
        new Alert("One", "First", "Yes") { OnPressed = () => answers.Add("one") }.Show();
        new Alert("Two", "Second", "No") { OnPressed = () => answers.Add("two") }.Show();
        using var player = new Driver();
        var button = player.WaitFor("Alert/Popup").Children.OfType<UIObject>().Single(item => item.Get<Button>() != null);
        var middle = button.ToScreenPoint(button.LocalRect.Centre);
        player.Wait(0.5);

        player.Tap(middle);
        player.Tap(middle);
        player.Wait(1);
        Assert.Equal(["one"], answers);
        player.Tap(middle);
        player.Wait(1);
        Assert.Equal(["one", "two"], answers);
        Assert.Null(Driver.Find("Alert/Popup"));
    }

    private static void Show(UIObject widget)
    {
        Scenes.Add(new UIObject("Page", Place.Fill) { Components = [new Canvas()], Children = [widget] });
        Step();
    }
}
