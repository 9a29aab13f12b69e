/*
 * Tests when StepMachine enters, steps and leaves the states of its controller. Each state is a
 * Recorder that writes to Calls and subscribes to _news on entering, so the list shows both the
 * order of hooks and who still listens. Transitions depend on flags set with SetBool, and
 * everything but the assignment itself happens in Step.
 */
namespace MonsterFive.Engine.Tests;

public sealed class StepMachineTests : SceneTest
{
    private readonly StepMachine _machine = new();
    private readonly GameEvent _news = new();

    public StepMachineTests() => Scenes.Add(new SceneObject { Components = [_machine] });

    [Fact]
    public void ItTakesOneTransitionAFrameAndTheFirstThatFits()
    {
        // Set before the controller is assigned, so it must not count: otherwise the first frame
        // after entering a would lead to x.
        _machine.SetBool("Early", true);
        // Two transitions of a wait for Go, and the earlier one, to b, must win over y. Go stays
        // set, so b moves on to c a frame later and not in the same one.
        _machine.Controller = new(
            "Test", () => State("a").On("Early", State("x")).On("Go", State("b").On("Go", State("c"))).On("Go", State("y")));
        _machine.SetBool("Go", true);
        Assert.Empty(Calls);

        Step();
        Assert.Equal(["enter a"], Calls);
        Step();
        Assert.Equal(["enter a", "leave a", "enter b"], Calls);
        Step();
        Step();
        Assert.Equal(["leave b", "enter c", "step c"], Calls[3..]);
    }

    [Fact]
    public void AControllerAssignedWhileLeavingDropsTheTransition()
    {
        var next = new StepController("Next", () => State("next").On("Go", State("x")));
        // The new controller arrives from within a's OnLeave, halfway to b, so b must never be
        // entered. Go must not carry over either, or next would move on to x.
        _machine.Controller = new("Test", () => State("a", onLeave: () => _machine.Controller = next).On("Go", State("b")));
        _machine.SetBool("Go", true);

        for (var frame = 0; frame < 4; frame++)
            Step();

        Assert.Equal(["enter a", "leave a", "enter next", "step next"], Calls);
    }

    [Theory]
    [InlineData("transition", "leave a,enter b,b hears")]
    [InlineData("removal", "")]
    [InlineData("destruction", "")]
    public void SubscriptionsEndWithTheStateButOnlyATransitionLeavesIt(string end, string expected)
    {
        _machine.Controller = new("Test", () => State("a").On("Go", State("b")));
        Step();
        Calls.Clear();

        // Three ways to end state a. After each of them a must no longer hear the news, but
        // OnLeave runs for the transition alone.
        if (end == "transition")
            _machine.SetBool("Go", true);
        else if (end == "removal")
            _machine.Controller = null;
        else
            _machine.Object.Destroy();
        Step();
        _news.Raise();

        Assert.Equal(expected, string.Join(',', Calls));
    }

    private Recorder State(string name, Action? onLeave = null) => new(name, Calls, _news, onLeave);

    private sealed class Recorder(string name, List<string> calls, GameEvent news, Action? onLeave) : StepState
    {
        protected internal override void OnEnter(StepMachine machine)
        {
            calls.Add("enter " + name);
            // Nothing here ends the subscription; the tests rely on the end of the state doing so.
            Listen(news, () => calls.Add(name + " hears"));
        }

        protected internal override void OnStep() => calls.Add("step " + name);

        protected internal override void OnLeave()
        {
            // Written before the callback runs, so that whatever the callback sets off comes later
            // in the list.
            calls.Add("leave " + name);
            onLeave?.Invoke();
        }
    }
}
