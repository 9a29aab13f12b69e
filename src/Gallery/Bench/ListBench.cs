using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>A recycling list of 100,000 rows as high as the screen, scrolled in every frame: our own work up to the filled vertex buffers.</summary>
public sealed class ListBench : IBench
{
    private const int Rows = 100_000;
    private const int WarmUp = 600;
    private const int Frames = 300;

    public string Name => "lists";

    public IEnumerable<Figure> Measure()
    {
        var page = SampleRankCell.BuildList(Place.At(0, 0, 900, Screen.Height), Rows, out var list).With(new Canvas());
        Scenes.Add(page);
        Figure[] figures = [.. Scroll(list, "a row a frame", rowsPerFrame: 1), .. Scroll(list, "jumps", rowsPerFrame: 37_001)];
        page.Destroy();
        return figures;
    }

    private static IEnumerable<Figure> Scroll(RecyclingList list, string name, int rowsPerFrame)
    {
        var drawn = new DrawList();
        var timing = new Timing();
        var allocated = 0L;
        var row = Rows / 2;
        for (var frame = 0; frame < WarmUp + Frames; frame++)
        {
            if (frame == WarmUp)
            {
                timing = new();
                allocated = 0;
            }
            row = (row + rowsPerFrame) % Rows;
            timing.Start();
            var before = GC.GetAllocatedBytesForCurrentThread();
            list.SetPosition(row);
            Frame.StepUndrawn(1 / 60.0);
            drawn.Begin(View.Canvas);
            Canvases.Draw(drawn);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            timing.Stop();
        }
        yield return new($"100,000 rows, {name}: own work", timing.Median, "ms", 2);
        yield return new($"100,000 rows, {name}: allocated", allocated / Frames, "bytes", 0);
    }
}
