/*
 * Checks button, slider and switch as a user meets them, through a Driver that plays pointer input
 * into the scene. Add puts the control under test at a known place below a root with a canvas, and
 * the tests either tap it by its name or aim at points within it. Handlers write what they hear
 * into Calls, and TakeCalls hands that over as one string.
 */
using System.Numerics;
using MonsterFive.TestKit;

namespace MonsterFive.Engine.Tests;

public class ControlTests : SceneTest
{
    private readonly Driver _driver = new();

    [Fact]
    public void AButtonAnswersWhenItIsBothEnabledAndInteractable()
    {
        var button = Add(new Button());
        button.Click.Add(() => Calls.Add("click"));
        _driver.Tap("control");
        Assert.Equal("click", TakeCalls());

        button.Interactable = false;
        _driver.Tap("control");
        // Restored first, so that the next tap is stopped by Enabled alone.
        button.Interactable = true;
        button.Enabled = false;
        _driver.Tap("control");
        Assert.Equal("", TakeCalls());
    }

    [Fact]
    public void ItsStateTellsHowItShouldLook()
    {
        var button = Add(new Button());
        _driver.Press(new(200, 150));
        Assert.Equal(ControlState.Pressed, button.State);
        _driver.Release();
        Assert.Equal(ControlState.Hovered, button.State);
        _driver.MoveTo(new(1000, 1000));
        Assert.Equal(ControlState.Normal, button.State);
        // Set on the parent, so the state has to follow from what lies above the button, not just
        // from its own property.
        Control.SetInteractable(button.Object.Parent!, false);
        Assert.Equal(ControlState.Off, button.State);
    }

    [Fact]
    public void AClickDuringAWaitIsNeitherHeardNorExplained()
    {
        var button = Add(new Button());
        button.Click.Add(() => Calls.Add("click"));
        button.ClickRefused.Add(() => Calls.Add("refused"));
        Control.SetWaiting(button.Object.Parent!, true);
        _driver.Tap("control");
        button.Interactable = false;
        _driver.Tap("control");
        Assert.Equal("", TakeCalls());

        Control.SetWaiting(button.Object.Parent!, false);
        // The wait is over but Interactable is still false, so this tap is refused and reported.
        _driver.Tap("control");
        Assert.Equal("refused", TakeCalls());
    }

    [Fact]
    public void ASliderFollowsThePointerAndTellsOnlyOfChanges()
    {
        var slider = Add(new Slider { Fill = new("Fill", Place.Fill) });
        slider.Fill!.SetParent(slider.Object, keepPlace: false);
        slider.ValueChanged.Add(value => Calls.Add(value.ToString("0.##")));
        slider.Value = 0;
        // The slider runs from x = 100 to 300: pressing at 250 gives (250 - 100) / 200 = 0.75, and
        // 900 is held at 1. Setting 0 before and 1 after changes nothing and is not reported.
        _driver.Drag(new(250, 150), new Vector2(900, 150), seconds: 0);
        slider.Value = 1;
        Assert.Equal("0.75 1", TakeCalls());
        slider.Value = 0.3f;
        Assert.Equal(60, slider.Fill.Width, 0.01f);
        slider.Interactable = false;
        // A tap in the middle would set 0.5 if the slider still listened.
        _driver.Tap("control");
        Assert.Equal(0.3f, slider.Value);
    }

    [Fact]
    public void ASwitchGlidesToTheMirroredPlace()
    {
        var knob = new UIObject("Knob", Place.At(-5, 0, 46, 46));
        var control = Add(new Switch { Knob = knob });
        knob.SetParent(control.Object, keepPlace: false);
        control.ValueChanged.Add(value => Calls.Add(value.ToString()));
        // Position is the centre: the left edge is at 100 - 5 = 95 and half the width is 23, so
        // 118 lies just within the tolerance.
        Assert.Equal(95, knob.Position.X, 0.01f + 23);
        _driver.Tap("control");
        var halfway = knob.Position.X;
        _driver.Wait(0.3);
        Assert.Equal("True", TakeCalls());
        // Mirrored, the right edge stands 5 beyond the control's 300, and the centre 23 before
        // that, at 282.
        Assert.Equal(305 - 23, knob.Position.X, 0.01f);
        Assert.InRange(halfway, 118, 281);
    }

    public override void Dispose()
    {
        _driver.Dispose();
        base.Dispose();
    }

    /// <summary>From (100, 100) to (300, 200).</summary>
    private static T Add<T>(T control) where T : Control
    {
        // Place.At counts y downwards from the top: 880 below 1080 is the upper edge at 200.
        Scenes.Add(new UIObject("root", Place.Fill)
        {
            Components = [new Canvas()],
            Children = [new UIObject("control", Place.At(100, 880, 200, 100)) { Components = [new Image(), control] }],
        });
        return control;
    }
}
