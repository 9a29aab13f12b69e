/*
 * Tests Animator through a shared two-layer controller, reading back state names, positions in
 * seconds and the object's place. The first layer moves the object along X and the second lifts it
 * along Y, so a vector shows what each contributes. The constructor puts a fresh animator and
 * object into the scene; tests then set parameters or play states and advance frames with Step,
 * given a count and the seconds of each.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests.Motion;

public class AnimatorTests : SceneTest
{
    /// <summary>
    /// The transitions of the first layer name no state to leave, so they also apply to a state
    /// played by name, such as Dance, until IsHeld blocks them.
    /// </summary>
    private static readonly AnimatorController Controller = new(
        new AnimatorLayer
        {
            States =
            [
                new("Idle", Along("Idle", 1, 0, ClipEnd.Loop)) { SpeedParameter = "Pace" },
                new("Walk", Along("Walk", 1, 10)) { SpeedParameter = "Pace" },
                new("Dance", Along("Dance", 1, 5)),
                new("Count", Along("Count", 4, 8)) { PositionParameter = "Counted" },
            ],
            Transitions = [new("Walk") { If = "Walk", Unless = "IsHeld" }, new("Idle") { If = "Idle", Unless = "IsHeld" }],
        },
        new AnimatorLayer
        {
            States = [new("Calm"), new("Hit", new("Hit", 0.5) { Parts = [new() { Position = [(0, 0, 1, 0)] }] })],
            Transitions = [new("Calm") { From = "Hit", AtEnd = true }],
        });

    private readonly Animator _animator = new(Controller);
    private readonly SceneObject _item;

    public AnimatorTests() => _item = Scenes.Add(new SceneObject { Components = [_animator] });

    [Fact]
    public void StatePlayedByNameHoldsAndThenYieldsToTheFlag()
    {
        _animator.SetBool("Walk", true);
        Step(2, 0.25);
        // Two frames of 0.25 give 0.25 and not 0.5: the frame that takes the transition shows the
        // new state at its beginning.
        Assert.Equal(("Walk", 0.25f), _animator.GetState());

        _animator.SetBool("IsHeld", true);
        _animator.Play("Dance");
        Step(6, 0.25);
        // A state that is played counts from the first frame, so 6 * 0.25 = 1.5. The position runs
        // on past the one-second clip while X stays at the clip's last value.
        Assert.Equal(("Dance", 1.5f, 5f), (_animator.GetState().Name, _animator.GetState().Position, _item.LocalPosition.X));

        _animator.SetBool("IsHeld", false);
        Step(2, 0.25);
        Assert.Equal(("Walk", 0.25f), _animator.GetState());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SwitchingOffPausesAndDeactivatingResets(bool isOffMeanwhile)
    {
        _item.LocalPosition = new(3, 0, 0);
        _animator.SetBool("Walk", true);
        _animator.SetFloat("Pace", 2);
        Step(2, 0.25);
        _animator.Enabled = false;
        Step(2, 0.25);
        // The clip adds to the object's own X of 3. One counted frame at double pace is 0.5
        // seconds of a way of 10, so 3 + 5 = 8, and the frames while switched off change nothing.
        Assert.Equal((8f, "Walk"), (_item.LocalPosition.X, _animator.GetState().Name));
        _animator.Enabled = !isOffMeanwhile;

        _item.Active = false;
        // What is set or played while the object is inactive must be gone after activation, just
        // like what was set before. The object already has its own X of 3 back.
        _animator.SetBool("Walk", true);
        _animator.Play("Dance");
        Assert.Equal(3, _item.LocalPosition.X);
        _item.Active = true;
        _animator.Enabled = true;

        Step(1, 0.25);
        Assert.Equal(("Idle", false, 1f), (_animator.GetState().Name, _animator.GetBool("Walk"), _animator.GetFloat("Pace")));
    }

    [Fact]
    public void LayersAddUpAndAHitEndsByItself()
    {
        _animator.Play("Dance");
        _animator.Play("Hit", 1);
        // The second layer has no Walk and no layer has NoSuchState; both calls must leave the
        // running states alone.
        _animator.Play("Walk", 1);
        _animator.Play("NoSuchState");
        Step(1, 0.4);
        // Dance covers 0.4 * 5 = 2 along X while Hit holds Y at 1. After one second in all, Dance
        // has reached 5, and Hit, half a second long, has gone over to Calm.
        Assert.Equal(new Vector3(2, 1, 0), _item.LocalPosition);
        Step(3, 0.2);
        Assert.Equal((new Vector3(5, 0, 0), "Calm"), (_item.LocalPosition, _animator.GetState(1).Name));
    }

    [Fact]
    public void NumbersSetSpeedAndPosition()
    {
        _animator.SetFloat("Pace", 0.5f);
        Step(3, 1);
        Assert.Equal(("Idle", 1.5f), _animator.GetState());
        _animator.Play("Count");
        _animator.SetFloat("Counted", 0.75f);
        // The parameter stands for the share of the clip, whatever time has passed: 0.75 of a way
        // of 8 is 6.
        Step();
        Assert.Equal(6, _item.LocalPosition.X);
    }

    [Fact]
    public void StateEasesOverFromThePoseBefore()
    {
        var animator = new Animator(new(new AnimatorLayer
        {
            States = [new("Up", Along("Up", 1, 4)), new("Rest") { Blend = 1 }],
        }));
        var item = Scenes.Add(new SceneObject { Components = [animator] });
        Step(2, 0.5);
        animator.Play("Rest");
        Step(1, 0.5);
        // Rest has no clip, so the pose fades from X = 4 to 0 within the second of Blend. After
        // half of it a quarter is left and not a half, so the fade is not linear.
        Assert.Equal(1, item.LocalPosition.X);
        Step(1, 0.5);
        Assert.Equal(0, item.LocalPosition.X);
    }

    [Fact]
    public void SteadyMotionAllocatesNothing()
    {
        for (var i = 0; i < 200; i++)
            _item.Tween(0.2f, static _ => { }, Ease.OutBack).Repeat(-1);
        for (var i = 0; i < 50; i++)
        {
            var animator = new Animator(Controller);
            Scenes.Add(new SceneObject
            {
                Components = [animator, new ClipPlayer(Along("Loop", 0.3, 1, ClipEnd.Loop)) { PlaysOnActivation = true }],
            });
            animator.SetBool(i % 2 == 0 ? "Walk" : "Idle", true);
        }
        // The first hundred frames let buffers grow and loops come round, so that the second
        // hundred show the steady cost, which must be zero bytes on this thread.
        Step(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Makes a clip that moves evenly along X from 0 to way, so the X expected at a time is way *
    /// time / seconds.
    /// </summary>
    private static Clip Along(string name, double seconds, double way, ClipEnd end = ClipEnd.Stop) =>
        new(name, seconds) { End = end, Parts = [new() { Position = [(0, 0, 0), (seconds, way, 0, Ease.Linear)] }] };
}
