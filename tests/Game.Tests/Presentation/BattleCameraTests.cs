/*
 * Checks the battle camera in a staged battle: changing sides with the space key, shaking, and
 * objects that orient themselves by the camera. The constructor begins a battle for each test, and
 * ChangeSides presses the key and waits until the view has settled. Shakes are observed as
 * amplitude and frequency on the noise component of whichever camera is active at that moment.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

public class BattleCameraTests : EffectTest
{
    private readonly Driver _driver = new();
    /// <summary>
    /// The switch is static and the tests overwrite it, so its value is saved before any of them
    /// runs and put back in Dispose.
    /// </summary>
    private readonly int _formerConsoleSwitch = GameConfig.ENABLE_CONSOLE;

    public BattleCameraTests() => Begin(new());

    /// <summary>
    /// Looked up at each use, so after a change of sides it belongs to the other camera. A test
    /// that needs the earlier one has to keep it.
    /// </summary>
    private static CameraNoise Noise => BattleView.ActiveCamera!.Object.Get<CameraNoise>()!;

    public override void Dispose()
    {
        GameConfig.ENABLE_CONSOLE = _formerConsoleSwitch;
        base.Dispose();
    }

    [Fact]
    public void SpaceChangesSidesOnlyWithTheConsole()
    {
        GameConfig.ENABLE_CONSOLE = 0;
        _driver.PressKey(Key.Space);
        Assert.Same(View.cameraTeam0, BattleView.ActiveCamera);

        ChangeSides();
        // From the opposite side the drawings swap: one's own monster shows its front and the
        // enemy its back.
        Assert.Equal("1_front", GetShownDrawings(Own));
        Assert.Equal("7_back", GetShownDrawings(Enemy));
    }

    [Fact]
    public void EndlessShakeGoesOverToTheOtherCamera()
    {
        // A duration of 0 makes the shake endless, so it is still running when the sides change.
        Scenes.Add(new SceneObject { Components = [new AutoCameraShake { shakeDuration = 0, shakeFreq = 5 }] });
        var former = Noise;
        Step();
        ChangeSides();
        Assert.Equal(0, former.Frequency);
        Assert.Equal(5, Noise.Frequency);
    }

    [Fact]
    public void ShakeOfAnEffectEndsWithIt()
    {
        var effect = Play(new CameraShakeFX { shakeDuration = 9, shakeMagnitude = 0.7f });
        Step(5);
        Assert.Equal(0.7f, Noise.Amplitude);
        // Only a few frames of the nine seconds have passed, so it is the stop that silences the
        // camera, not the end of the duration.
        effect.OnStop();
        Step();
        Assert.Equal(0, Noise.Amplitude);
    }

    [Fact]
    public void AnimatedShakeFollowsItsValuesUntilItIsDestroyed()
    {
        var shake = Scenes.Add(new SceneObject()).Add<AnimableCameraShake>();
        Step();
        shake.ShakeAmplitude = 0.4f;
        shake.ShakeFrequency = 3;
        Step();
        Assert.Equal(0.4f, Noise.Amplitude);
        Assert.Equal(3, Noise.Frequency);
        shake.Object.Destroy();
        Step();
        Assert.Equal(0, Noise.Amplitude);
    }

    [Fact]
    public void ShakeThatEndsLeavesAnotherAlone()
    {
        // Three shakes overlap. After five frames the strongest, with 1, prevails although it
        // began first. After ten, both that last 0.1 seconds are over, and the nine-second one
        // must still give 0.5.
        BattleView.ShakeCamera(duration: 0.1f, magnitude: 1);
        foreach (var seconds in new[] { 0.1f, 9 })
            Scenes.Add(new SceneObject { Components = [new AutoCameraShake { shakeDuration = seconds, shakeMagnitude = 0.5f }] });
        Step(5);
        Assert.Equal(1, Noise.Amplitude);
        Step(5);
        Assert.Equal(0.5f, Noise.Amplitude);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, -1)]
    public void BillboardLooksAlongTheCameraOrAgainstIt(bool inverted, float alignment)
    {
        var item = Scenes.Add(new SceneObject { Components = [new CameraFacingBillboard { inverted = inverted }] });
        // Moving the camera after the object was added shows that the billboard keeps following
        // it.
        ChangeSides();
        Assert.Equal(alignment, Vector3.Dot(item.Forward, Camera.Main!.Object.Forward), 0.001f);
    }

    [Fact]
    public void TwoSidedObjectShowsTheSideThatTheCameraSees()
    {
        var front = new SceneObject("Front");
        var back = new SceneObject("Back");
        var item = Scenes.Add(new SceneObject { Components = [new AutoSetFrontBackSprite(front, back)], Children = [front, back] });
        Step();
        // Assert.Single also requires that exactly one of the two is active, never both or
        // neither.
        Assert.Same(back, Assert.Single(item.Children, side => side.Active));
        ChangeSides();
        Assert.Same(front, Assert.Single(item.Children, side => side.Active));
    }

    /// <summary>
    /// Switches the console on first, since the key has no effect without it. The 180 frames give
    /// the camera time to arrive before anything is measured.
    /// </summary>
    private void ChangeSides()
    {
        GameConfig.ENABLE_CONSOLE = 1;
        _driver.PressKey(Key.Space);
        Step(180);
    }
}
