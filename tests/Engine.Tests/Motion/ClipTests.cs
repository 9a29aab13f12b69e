/*
 * Tests how clips change an object and give it back, through ClipPlayer and Timeline. Keys for
 * position, rotation, scale and size work on top of the object's own values, which is why the
 * tests change those values midway and then look for them again. The constructor gives each test
 * an item with an empty player and a Listener, whose methods the clips call by name and which
 * writes to Calls. Step moves time on by a number of frames of a given length, and the expected
 * numbers follow from that.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests.Motion;

public class ClipTests : SceneTest
{
    /// <summary>
    /// Shared by many tests: the scale goes evenly from 1 to 2 in a second, so after t seconds it
    /// is 1 + t times the object's own.
    /// </summary>
    private static readonly Clip Grow = new("Grow", 1) { Parts = [new() { Scale = [(0, 1), (1, 2, Ease.Linear)] }] };

    private readonly ClipPlayer _player = new();
    private readonly SceneObject _item;

    public ClipTests() => _item = Scenes.Add(new SceneObject("item") { Components = [_player, new Listener(Calls)] });

    [Fact]
    public void RemovedClipGivesEverythingItsOwnValueBack()
    {
        var image = new Image { Color = Color.Hex("112233") };
        var button = new UIObject("button", Place.Centre(80, 40)) { Components = [image, new ClipPlayer()] };
        Scenes.Add(button);
        button.LocalScale = new(0.5f);
        var player = button.Get<ClipPlayer>()!;
        player.Add(new("ClickMe", 1)
        {
            End = ClipEnd.Loop,
            Parts = [new()
            {
                Position = [(0, 0, 0), (1, 0, 20)],
                Scale = [(0, 1), (1, 1.2)],
                Rotation = [(0, 10)],
                Size = [(0, 5, 5)],
                Color = [(0, Color.White)],
                Alpha = [(0, 0.2)],
            }],
        });
        player.Play("ClickMe");
        Step(1, 0.5);
        // Halfway through, position adds 10, scale multiplies 0.5 by 1.1 and size adds 5 to 80,
        // while alpha takes the place of the colour's own value.
        Assert.Equal((10f, new Vector3(0.55f), 85f, 0.2f), (button.AnchoredPosition.Y, button.LocalScale, button.Width, image.Color.A));

        // Set while the clip is moving the button, this becomes its new own position. Removal must
        // give back exactly this, without the offset that the clip had added.
        button.AnchoredPosition = new(300, 0);
        Step(1, 0.25);
        player.Remove("ClickMe");

        Assert.Equal((new Vector2(300, 0), new Vector3(0.5f), Quaternion.Identity, 80f, Color.Hex("112233"), 0),
            (button.AnchoredPosition, button.LocalScale, button.LocalRotation, button.Width, image.Color, player.Count));
        // One more frame shows that the removed clip does not write again.
        Step();
        Assert.Equal(new Vector2(300, 0), button.AnchoredPosition);
    }

    /// <summary>
    /// After 1.5 seconds of a one-second clip, Stop and Hold both show the end, but under Hold the
    /// player still counts as playing. Loop is half a second into its second round, so the scale is
    /// 1.5.
    /// </summary>
    [Theory]
    [InlineData(ClipEnd.Stop, 2, false)]
    [InlineData(ClipEnd.Hold, 2, true)]
    [InlineData(ClipEnd.Loop, 1.5f, true)]
    public void ClipEndsAsTold(ClipEnd end, float scale, bool isPlaying)
    {
        _player.Add(Grow);
        _player.Play("Grow", end);
        Step(3, 0.5);
        Assert.Equal((scale, isPlaying), (_item.LocalScale.X, _player.IsPlaying));
    }

    [Fact]
    public void APlayerGoesToTheEndAndBackToTheBeginning()
    {
        _player.Add(Grow);
        _player.Play("Grow");
        _player.JumpToEnd("Grow");
        // The jump shows at once, without a frame. Playing afterwards must begin at 0 and not go
        // on from the end.
        Assert.Equal(2, _item.LocalScale.X);
        _player.Play("Grow");
        Step(1, 0.25);
        Assert.Equal(1.25f, _item.LocalScale.X);
    }

    /// <summary>
    /// Each round leaves the item at scale 2. If that were taken for its own scale, the rounds
    /// would end at 2, 4 and 8.
    /// </summary>
    [Fact]
    public void PlayedAgainItCountsFromTheObjectsOwnScale()
    {
        _player.Add(Grow);
        for (var i = 0; i < 3; i++)
        {
            _player.Play("Grow");
            Step(2, 0.5);
        }
        Assert.Equal(2, _item.LocalScale.X);
    }

    [Fact]
    public void SwitchedOffPlayerRemembersWhatItWasToldToPlay()
    {
        _player.Enabled = false;
        _player.Add(Grow);
        _player.Play("Grow");
        Step(3, 0.5);
        // No time runs for a player that is switched off: 1.5 seconds pass and the scale stays 1.
        // The clip then begins at 0 when the player is switched on.
        Assert.Equal(1, _item.LocalScale.X);
        _player.Enabled = true;
        Step(1, 0.5);
        Assert.Equal(1.5f, _item.LocalScale.X);
    }

    [Fact]
    public void DefaultClipBeginsAtEachActivationButNotWhenThePlayerIsSwitchedOn()
    {
        var item = Scenes.Add(new SceneObject { Components = [new ClipPlayer(Grow) { PlaysOnActivation = true }] });
        Step(1, 0.5);
        item.Get<ClipPlayer>()!.Enabled = false;
        item.Get<ClipPlayer>()!.Enabled = true;
        // Switching the player off and on keeps the place in the clip; switching the object off
        // and on, as below, goes back to the start before any frame has run.
        Assert.Equal(1.5f, item.LocalScale.X);
        item.Active = false;
        item.Active = true;
        Assert.Equal(1, item.LocalScale.X);
        Step(1, 0.25);
        Assert.Equal(1.25f, item.LocalScale.X);
    }

    [Fact]
    public void APlayerAddedDuringAFrameShowsTheStartOfItsClipInIt()
    {
        // A tween of no length ends in the very next frame, and its Then adds the player in the
        // middle of that frame.
        _item.Tween(0, _ => { }).Then(() => _item.Add(new ClipPlayer(new Clip("Appear", 1)
        {
            Parts = [new() { Scale = [(0, 0.5), (1, 1.5, Ease.Linear)] }],
            Calls = [(0, "OnSound", "Hop")],
        })).Play());
        Step(1, 0.25);
        // The clip must show its first key and not the 0.75 it would have if this frame's time
        // counted. The two frames after that bring it to 0.5 + 0.5 = 1.
        Assert.Equal(0.5f, _item.LocalScale.X);
        Step(2, 0.25);
        Assert.Equal((1, "Hop"), (_item.LocalScale.X, TakeCalls()));
    }

    [Fact]
    public void MethodsAreCalledByNameAtTheirTimeInEveryRound()
    {
        _player.Add(new("Steps", 1) { End = ClipEnd.Loop, Calls = [(0.75, "OnLand"), (0, "OnSound", "Hop"), (1, "OnSound", "End")] });
        _player.Play("Steps");
        Step(4, 0.5);
        // The calls are listed out of order but come by time. The first frame gives Hop, the
        // second, reaching 1.0, gives land, End and the Hop of the next round, the third nothing,
        // and the fourth the same three again.
        Assert.Equal("Hop land End Hop land End Hop", TakeCalls());
    }

    [Fact]
    public void NameThatNothingHasIsOneLogLine()
    {
        var clip = new Clip("Odd", 0.1)
        {
            End = ClipEnd.Loop,
            Calls = [(0, "OnNothing")],
            Parts = [new("Nobody") { Active = [(0, true)] }],
        };
        // Three players share the clip and it loops, yet each name that is missing may be logged
        // just once.
        for (var i = 0; i < 3; i++)
        {
            var player = new ClipPlayer(clip);
            Scenes.Add(new SceneObject("item") { Components = [player] });
            player.Play();
        }
        Step(5);
        Assert.Equal(
            [
                "Warning: Clip Odd finds nothing to move at \"Nobody\" below item",
                "Warning: Clip Odd calls OnNothing, which nothing on item has",
            ],
            Logged);
    }

    [Fact]
    public void CallMayPlayAnotherClipAndWhatWasStillDueIsDropped()
    {
        _item.Get<Listener>()!.OnNext = () => _player.Play("Grow");
        _player.Add(Grow);
        _player.Add(new("First", 1) { Calls = [(0.5, "OnEnd"), (0.6, "OnSound", "late")] });
        _player.Play("First");
        // A single frame of one second covers both calls. The one at 0.5 starts Grow, which must
        // drop the one at 0.6, and Grow begins at 0 instead of using up the rest of this frame.
        Step(1, 1);
        Assert.True(_player.IsPlaying);
        Step(1, 0.5);
        Assert.Equal((1.5f, ""), (_item.LocalScale.X, TakeCalls()));
    }

    [Fact]
    public void TimelineShowsTheMomentItIsSetToAndCallsNothingOnTheWay()
    {
        var timeline = new Timeline(new("Intro", 4)
        {
            Parts = [new() { Position = [(0, 0, 0, 0), (4, 8, 0, 0, Ease.Linear)], Active = [(0, true), (4, false)] }],
            Calls = [(3, "OnLand")],
        });
        var item = Scenes.Add(new SceneObject { Components = [timeline, new Listener(Calls)] });
        timeline.Time = 1;
        timeline.Play();
        // Set again because the place given before Play need not survive it. One frame later the
        // time is 1.5, and X is 8 * 1.5 / 4 = 3.
        timeline.Time = 1;
        Step(1, 0.5);
        Assert.Equal((1.5, 3f), (timeline.Time, item.LocalPosition.X));
        // Jumps over the call at 3 seconds, which must stay silent, and reaches the key that
        // switches the object off.
        timeline.Time = timeline.Duration;
        Assert.Equal((8f, false, ""), (item.LocalPosition.X, item.Active, TakeCalls()));
    }

    [Fact]
    public void WhatIsTurnedToTheCameraLeansAllTheSame()
    {
        var toCamera = MathX.AngleAxis(90, Vector3.UnitY);
        _item.Add(new Billboard(toCamera));
        _player.Add(new("Lean", 1) { End = ClipEnd.Loop, Parts = [new() { Rotation = [(0, 30)] }] });
        _player.Play("Lean");
        Step(5);
        // The lean about Z comes first and the turn to the camera after it. Billboard overwrites
        // the rotation in each OnCamera, so the lean has to be put on top of what it sets.
        Assert.True(
            MathX.AreEqual(Vector3.Transform(Vector3.Transform(Vector3.UnitX, MathX.AngleAxis(30, Vector3.UnitZ)), toCamera), _item.Right));
    }

    [Fact]
    public void WhoeverKeepsItsHeightDoesNotCarryItAway()
    {
        _item.LocalRotation = MathX.AngleAxis(180, Vector3.UnitY);
        var shadow = new SceneObject("Shadow") { Components = [new OnTheGround()] };
        shadow.SetParent(_item);
        _item.LocalPosition = new(0.3f, 2, 7);
        _player.Add(new("Lunge", 1) { End = ClipEnd.Loop, Parts = [new("Shadow") { Position = [(0, 0, 0, 0.9)] }] });
        _player.Play("Lunge");
        Step(1000);
        // The parent is turned by 180 degrees, so the offset of 0.9 points backwards: 7 - 0.9 =
        // 6.1. OnTheGround writes back a position that contains the clip's offset; if that were
        // taken for the shadow's own place, it would drift a little further in each of the
        // thousand frames.
        Assert.Equal(0, Vector3.Distance(new(0.3f, 0, 6.1f), shadow.Position), 1e-3);
    }

    private sealed class OnTheGround : Component
    {
        protected override void OnLateStep() => Object.Position = Object.Position with { Y = 0 };
    }

    /// <summary>
    /// Clips find these methods by their names as texts, so renaming one breaks the tests at run
    /// time and not at compile time.
    /// </summary>
    private sealed class Listener(List<string> calls) : Component
    {
        public Action? OnNext { get; set; }

        internal void OnSound(string name) => calls.Add(name);

        internal void OnLand() => calls.Add("land");

        internal void OnEnd() => OnNext?.Invoke();
    }

    private sealed class Billboard(Quaternion rotation) : Component
    {
        protected override void OnCamera() => Object.Rotation = rotation;
    }
}
