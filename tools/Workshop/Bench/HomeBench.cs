using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The home screen while the player only looks at it.</summary>
public sealed class HomeBench : MenuBench
{
    private const int WarmUp = 600;
    private const int Frames = 300;

    public override string Name => "home";

    protected override SceneObject BuildMenu() => SampleMenu.Build();

    protected override Figure[] MeasureMenu()
    {
        RunFrames(WarmUp);
        var frames = RunFrames(Frames);
        return
        [
            new("home frame", frames.Median, "ms", 2),
            // A countdown makes a new text with each minute; that is no steady frame.
            new("home frame: allocated, 95th percentile", frames.GetBytes(percentile: 95), "bytes", 0),
        ];
    }
}
