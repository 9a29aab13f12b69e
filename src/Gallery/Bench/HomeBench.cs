using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>The home screen while the player only looks at it: our own work up to the filled vertex buffers.</summary>
public sealed class HomeBench : IBench
{
    private const double FrameTime = 1 / 60.0;
    private const int WarmUp = 600;
    private const int Frames = 300;

    public string Name => "home";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        var logType = Log.MinimumType;
        GameInitialization.OnBeforeSceneLoad();
        Shots.Open();
        Log.MinimumType = LogType.Error;
        Scenes.Register(Name, () => [SampleMenu.Build()]);
        Scenes.Load(Name);
        var list = new DrawList();
        MeasureFrames(list, WarmUp);
        var figures = MeasureFrames(list, Frames);
        Scenes.Register(Name, () => []);
        Scenes.Load(Name);
        Frame.StepUndrawn(0);
        Log.MinimumType = logType;
        Clock.Provider = TimeProvider.System;
        return figures;
    }

    private static Figure[] MeasureFrames(DrawList list, int count)
    {
        var timing = new Timing();
        var allocated = new long[count];
        for (var frame = 0; frame < count; frame++)
        {
            timing.Start();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frame.StepUndrawn(FrameTime);
            list.Begin(View.Canvas);
            Canvases.Draw(list);
            allocated[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            timing.Stop();
        }
        // A timer that shows another minute makes a new text; that is no steady frame.
        var steady = allocated.Order().ElementAt(count * 95 / 100);
        return [new("home frame", timing.Median, "ms", 2), new("home frame: allocated, 95th percentile", steady, "bytes", 0)];
    }
}
