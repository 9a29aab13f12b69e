/*
 * Tests particle systems and trails by stepping frames of known length and looking at the sparks
 * that exist afterwards. Add puts the component into a scene, where it starts to play by itself
 * unless PlaysOnActivation is false. Step takes a number of frames and, if need be, the seconds of
 * each. Long lifetimes keep sparks from dying where a test counts them.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests.World;

public class ParticleTests : SceneTest
{
    [Fact]
    public void SparkShowsForOneMoreFrameWhenItsTimeIsUp()
    {
        var sparks = Add(new ParticleSystem { Bursts = [(0, 1)], Lifetime = 0.75f });
        var shown = new List<float>();
        for (Step(1, 0.25); sparks.Particles.Length > 0; Step(1, 0.25))
            shown.Add(sparks.Particles[0].RemainingLifetime);
        // A new spark is not aged in the frame of its birth, so the first value is the full 0.75.
        // At 0 it is still there, and gone one frame later. Quarters are exact in binary, so no
        // tolerance is needed.
        Assert.Equal([0.75f, 0.5f, 0.25f, 0], shown);
    }

    /// <summary>
    /// Looping for 2 seconds gives 10 * 2 = 20 sparks by rate and 2 * 2 bursts of 5, together 40.
    /// Without loops both end after one second: 10 + 10 = 20.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5f, 10)]
    [InlineData(true, 2, 40)]
    [InlineData(false, 2, 20)]
    public void RateAndBurstsGoOnForItsDuration(bool loops, float seconds, int count)
    {
        var sparks = Add(new ParticleSystem { Rate = 10, Bursts = [(0.25f, 5), (0.75f, 5)], Duration = 1, Loops = loops, Lifetime = 9 });
        // The extra frame makes up for the first, which only begins the time: half a second takes
        // 32 + 1 frames.
        Step((int)(seconds * 64) + 1, 1 / 64.0);
        Assert.Equal(count, sparks.Particles.Length);
        Assert.Equal(loops, sparks.IsPlaying);
    }

    [Fact]
    public void BurstOnTheRimIsEvenlySpacedAndSwirlsAroundTheDirection()
    {
        var sparks = Add(new ParticleSystem { Bursts = [(0, 4)], Radius = 2, IsOnRim = true, Swirl = 90, Lifetime = 9 });
        Step(1, 0.25);
        var before = sparks.Particles.ToArray();
        Assert.All(before, spark => Assert.Equal(2, spark.Position.Length(), 0.001f));
        // Four sparks on a circle stand 90 degrees apart, so neighbours are at right angles and
        // their dot product is 0.
        Assert.Equal(0, Vector3.Dot(before[0].Position, before[1].Position), 0.001f);
        Step(8, 0.25);
        // 8 * 0.25 = 2 seconds at 90 degrees each make half a turn, which leads to the opposite
        // point.
        Assert.Equal(0, Vector3.Distance(-before[0].Position, sparks.Particles[0].Position), 0.001f);
    }

    [Fact]
    public void BouncingSparksComeToRestOnTheFloor()
    {
        var sparks = Add(new ParticleSystem
        {
            Bursts = [(0, 1)],
            Speed = 5,
            Cone = 40,
            Gravity = 20,
            Bounce = 0.4f,
            Size = 1,
            Lifetime = 9,
        });
        Step(180, 1 / 60.0);
        // After three seconds the spark rests a quarter of its size above the floor.
        Assert.Equal(0.25f, sparks.Particles[0].Position.Y, 0.01f);
        Assert.InRange(sparks.Particles[0].Velocity.Length(), 0, 0.5f);
    }

    [Fact]
    public void PauseHoldsSparksAndStopLetsThemFlyOn()
    {
        var sparks = Add(new ParticleSystem { Rate = 60, Speed = 1, Loops = true });
        Step(10);
        sparks.Pause();
        var count = sparks.Particles.Length;
        var place = sparks.Particles[0].Position;
        Step(10);
        Assert.Equal((count, place), (sparks.Particles.Length, sparks.Particles[0].Position));

        // Play lifts the pause and Stop ends the supply: the number stays while the sparks fly on.
        sparks.Play();
        sparks.Stop();
        Step();
        Assert.Equal(count, sparks.Particles.Length);
        Assert.True(sparks.Particles[0].Position.Y > place.Y);

        // Switching the object off and on clears the sparks and starts the system again.
        sparks.Object.Active = false;
        sparks.Object.Active = true;
        Assert.Equal((0, true), (sparks.Particles.Length, sparks.IsPlaying));
    }

    [Fact]
    public void BurstThatIsOverDoesNotBeginAnewAfterAPause()
    {
        var sparks = Add(new ParticleSystem { Bursts = [(0, 5)], Duration = 0.1f, Lifetime = 9 });
        Step(30);
        sparks.Pause();
        // After Pause, Play merely resumes, and a burst that is over stays over. The Play further
        // down finds no pause and begins anew, which brings the second five.
        sparks.Play();
        Step(30);
        Assert.Equal(5, sparks.Particles.Length);
        sparks.Play();
        Step(30);
        Assert.Equal(10, sparks.Particles.Length);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 5)]
    public void OnlyLocalSparksGoAlongWithTheirObject(bool isLocal, float x)
    {
        var sparks = Add(new ParticleSystem { Bursts = [(0, 1)], IsLocal = isLocal });
        Step();
        sparks.Object.Position = new(5, 0, 0);
        // Sparks that go along reach to 5 + 0.5 = 5.5. For the others the bounds end at 5, the
        // object's new place, without the half unit of a spark there.
        Assert.Equal(x, sparks.Bounds.Max.X - (isLocal ? 0.5f : 5), 3);
    }

    [Fact]
    public void SubEmitterBurstsWhereASparkIs()
    {
        // It must not play by itself, or its own burst would be among the sparks counted.
        var splash = Add(new ParticleSystem { Bursts = [(0, 4)], PlaysOnActivation = false });
        var drops = Add(new ParticleSystem { Bursts = [(0, 1)], SubEmitter = splash });
        Step();
        // Particles gives access to the sparks themselves, so this moves the real one.
        drops.Particles[0].Position = new(1, 2, 3);
        drops.TriggerSubEmitter(drops.Particles[0]);
        // The burst is there at once, without a Step after the trigger.
        Assert.Equal(Enumerable.Repeat(new Vector3(1, 2, 3), 4), splash.Particles.ToArray().Select(spark => spark.Position));
    }

    [Fact]
    public void TrailStandsStillWithItsOwnTime()
    {
        var trail = Add(new Trail { Lifetime = 0.5f });
        // The place is set before each frame, so the trail gets points at 0 to 4 and is 4 wide.
        // Steps of 1 do not break it, unlike the jump of 10 in the next test.
        for (var i = 0; i < 5; i++, Step())
            trail.Object.Position = new(i, 0, 0);
        // At scale 0 the trail does not age, though 60 frames pass.
        trail.TimeScale = 0;
        Step(60);
        Assert.Equal(4, trail.Bounds.Size.X);
        trail.TimeScale = 1;
        Step(60);
        Assert.Equal(0, trail.Bounds.Size.X);
    }

    [Fact]
    public void TrailOfAnObjectThatIsPutElsewhereBeginsAnew()
    {
        var trail = Add(new Trail());
        Step(5);
        trail.Object.Position = new(10, 0, 0);
        Step();
        Assert.Equal(0, trail.Bounds.Size.X);
    }

    private static T Add<T>(T component) where T : Component
    {
        Scenes.Add(new SceneObject { Components = [component] });
        return component;
    }
}
