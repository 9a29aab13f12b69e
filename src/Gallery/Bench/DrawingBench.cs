using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>
/// Many moving sprites and a full page of the interface: our own work up to the filled vertex buffers, what it allocates, and
/// whole frames beside those of bare Raylib with the same pictures in the same order.
/// </summary>
public sealed class DrawingBench : IBench
{
    /// <summary>So many lists until the code runs at its full speed.</summary>
    private const int WarmUp = 500;
    private const int Lists = 300;
    private const int Frames = 40;

    public string Name => "drawing";

    public IEnumerable<Figure> Measure()
    {
        Display.Resolution = ((int)Screen.Width, (int)Screen.Height);
        Display.VerticalSync = false;
        Display.FrameCap = 0;
        Window.Open("Bench");
        IDrawnScene[] scenes = [new SpriteScene(2000), new WorldScene(2000), new PageScene(100)];
        var figures = scenes.SelectMany(Measure).ToArray();
        Window.Close();
        return figures;
    }

    private static IEnumerable<Figure> Measure(IDrawnScene scene)
    {
        var list = new DrawList();
        yield return new($"{scene.Name}: own work", MeasureLists(scene, list), "ms", 2);

        var ours = new Timing();
        var bare = new Timing();
        var allocated = 0L;
        for (var frame = 0; frame < Frames; frame++)
        {
            ours.Start();
            var before = GC.GetAllocatedBytesForCurrentThread();
            scene.Build(list, frame / 60f);
            Window.Draw(list);
            Window.Present();
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            ours.Stop();

            bare.Start();
            scene.DrawBare(frame / 60f);
            Window.Present();
            bare.Stop();
        }
        yield return new($"{scene.Name}: allocated", allocated, "bytes", 0);
        yield return new($"{scene.Name}: frame, bare Raylib = 1", ours.Median / bare.Median, "", 1);
        (scene as IDisposable)?.Dispose();
    }

    private static double MeasureLists(IDrawnScene scene, DrawList list)
    {
        var timing = new Timing();
        for (var i = 0; i < WarmUp + Lists; i++)
        {
            if (i == WarmUp)
                timing = new();
            timing.Start();
            scene.Build(list, i / 60f);
            timing.Stop();
        }
        return timing.Median;
    }
}
