using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The frame rate and the longest frame, shown while the console's "showperf" is on.</summary>
public sealed class UIPerformanceStats : UIComponent
{
    /// <summary>Seconds between two updates of the figures.</summary>
    private const double Interval = 0.5;

    private readonly Canvas _canvas = new() { Enabled = false };
    private RichText _figures = null!;
    private double _lastFrameTime;
    private double _elapsed;
    private double _longestFrame;
    private int _frames;

    public static UIObject Build(int order)
    {
        var stats = new UIPerformanceStats();
        stats._canvas.Order = order;
        return new(nameof(UIPerformanceStats), Place.Fill)
        {
            Components = [stats._canvas, stats],
            Children = [Widgets.Shape(Boxes.DarkRow, Place.Bottom(0, 12, 440, 60), Widgets.Value(Place.Fill, out stats._figures, 28))],
        };
    }

    protected override void OnStart() => _lastFrameTime = Clock.RealTime;

    protected override void OnStep()
    {
        // In real time: the game's own frame time is capped.
        var now = Clock.RealTime;
        _canvas.Enabled = GameConfig.DEBUG_SHOWPERF != 0;
        if (_canvas.Enabled)
            CountFrame(now - _lastFrameTime);
        _lastFrameTime = now;
    }

    private void CountFrame(double seconds)
    {
        _frames++;
        _elapsed += seconds;
        _longestFrame = Math.Max(_longestFrame, seconds);
        if (_elapsed < Interval)
            return;
        _figures.Text = $"{_frames / _elapsed:0} fps, longest {_longestFrame * 1000:0} ms";
        _frames = 0;
        _elapsed = 0;
        _longestFrame = 0;
    }
}
