/*
 * Measures the time and the allocation of a frame while a RecyclingList is scrolled. Measure
 * builds one page and hands its list to Scroll twice, first with small steps, then with large
 * ones. Scroll moves the list, steps the frame and fills a DrawList, with a Timing around these
 * steps.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>A recycling list of 100,000 rows, scrolled in every frame: our own work up to the filled vertex buffers.</summary>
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
        // The spreads run both lazy iterators to their end here, so the measuring is over before
        // the page is destroyed.
        Figure[] figures = [.. Scroll(list, "a row a frame", rowsPerFrame: 1), .. Scroll(list, "jumps", rowsPerFrame: 37_001)];
        page.Destroy();
        return figures;
    }

    private static IEnumerable<Figure> Scroll(RecyclingList list, string name, int rowsPerFrame)
    {
        var drawn = new DrawList();
        var timing = new Timing();
        var row = Rows / 2;
        for (var frame = 0; frame < WarmUp + Frames; frame++)
        {
            // Warm-up frames are timed too, but dropped with their Timing, so the figures cover
            // the last 300 frames.
            if (frame == WarmUp)
                timing = new();
            // Wraps past the last row: with jumps of 37,001, row 50,000 is followed by 87,001 and
            // then 24,002.
            row = (row + rowsPerFrame) % Rows;
            timing.Start();
            list.SetPosition(row);
            Frame.StepUndrawn(FramePace.FrameTime);
            drawn.Begin(View.Canvas);
            Canvases.Draw(drawn);
            timing.Stop();
        }
        yield return new($"100,000 rows, {name}: own work", timing.Median, "ms", 2);
        yield return new($"100,000 rows, {name}: allocated", timing.BytesPerRun, "bytes", 0);
    }
}
