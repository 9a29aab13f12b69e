namespace MonsterFive.Engine.Tests;

public class FrameTests : SceneTest
{
    [Fact]
    public void AFrameCountsInFullUpToAThirdOfASecond()
    {
        var counter = Scenes.Add(new SceneObject()).Add<FixedStepCounter>();
        Frame.Run();
        foreach (var (passed, counted) in new[] { (0.02, 0.02), (0.125, 0.125), (0.3, 0.3), (2, 1 / 3.0) })
        {
            counter.Steps = 0;
            ((SteppedTime)Clock.Provider).Advance(passed);
            Frame.Run();

            Assert.Equal(counted, Clock.FrameTime, 0.001);
            Assert.InRange(counted - counter.Steps * Clock.FixedTime, -Clock.FixedTime, Clock.FixedTime);
        }
    }

    private sealed class FixedStepCounter : Component
    {
        public int Steps { get; set; }

        protected override void OnFixedStep() => Steps++;
    }
}
