using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A bar's fill, with its trail and its text.</summary>
public sealed class ProgressBar(UIObject fill, UIObject trail, RichText label) : UIComponent
{
    private const float TrailPatience = 0.4f;

    /// <summary>Bars a second.</summary>
    private const float TrailSpeed = 1;

    private float _trailValue;
    private float _patience;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value < field)
                _patience = TrailPatience;
            field = value;
            Show();
        }
    }

    /// <summary>What it loses stays in sight for a moment.</summary>
    public bool HasTrail { get; init; }

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            fill.Get<Box>()!.Style = Boxes.BarFill with { Fill = value };
        }
    }

    /// <summary>In its middle.</summary>
    public RichText Label => label;

    /// <summary>Shows a value without a trail from the last one.</summary>
    public void Reset(float value)
    {
        Value = value;
        _trailValue = value;
        Show();
    }

    protected override void OnEnable() => Reset(Value);

    protected override void OnStep()
    {
        if (_trailValue == Value)
            return;
        _patience -= Clock.FrameTime;
        if (_patience > 0)
            return;
        _trailValue = Math.Max(Value, _trailValue - TrailSpeed * Clock.FrameTime);
        Show();
    }

    private void Show()
    {
        _trailValue = HasTrail ? Math.Max(_trailValue, Value) : Value;
        fill.AnchorMax = new(Value, 1);
        fill.Active = Value > 0;
        trail.AnchorMax = new(_trailValue, 1);
        trail.Active = _trailValue > Value;
    }
}
