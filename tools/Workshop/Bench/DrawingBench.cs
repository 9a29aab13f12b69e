using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>
/// Many moving sprites and a full page of the interface: our own work up to the filled vertex buffers, what it allocates, and
/// whole frames beside those of bare Raylib with the same pictures in the same order.
/// </summary>
public sealed class DrawingBench : IBench
{
    /// <summary>Lists until the code is fully optimized.</summary>
    private const int WarmUp = 500;
    private const int Lists = 300;
    private const int Frames = 40;

    /// <summary>Frames in which pictures and shaders reach the graphics card, and its vertex buffers are made.</summary>
    private const int UploadFrames = 5;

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
        for (var frame = 0; frame < UploadFrames + Frames; frame++)
        {
            if (frame == UploadFrames)
            {
                ours = new();
                bare = new();
            }
            ours.Start();
            scene.Build(list, frame / 60f);
            Window.Draw(list);
            Window.Present();
            ours.Stop();

            bare.Start();
            scene.DrawBare(frame / 60f);
            Window.Present();
            bare.Stop();
        }
        yield return new($"{scene.Name}: allocated", ours.BytesPerRun, "bytes", 0);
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
