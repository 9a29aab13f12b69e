using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A bar's fill, with a text in its middle and a trail behind it for what was just lost.</summary>
public sealed partial class BarFace : UIComponent
{
    private static readonly BoxStyle SmallLoss = Boxes.BarTrail with { Fill = Color.Hex("C22B4E") };

    private UIObject _fill;
    private UIObject _trail;
    private GroupFader _trailFlash;
    private RichText _label;

    /// <summary>From 0 to 1. NaN counts as 0.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            _fill.AnchorMax = new(field, 1);
            _fill.Active = field > 0;
        }
    }

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _fill.Get<Box>()!.Style = Boxes.BarFill with { Fill = value };
        }
    }

    public RichText Label => _label;

    /// <summary>Whether a band of light runs over the fill.</summary>
    public bool Shines { get => _fill.Get<ShineEffect>()!.Enabled; set => _fill.Get<ShineEffect>()!.Enabled = value; }

    /// <summary>The share of the bar up to which the trail reaches; 0 for none.</summary>
    public float TrailEnd
    {
        get;
        set
        {
            field = value;
            _trail.AnchorMax = new(value, 1);
            _trail.Active = value > 0;
        }
    }

    /// <summary>A heavy loss leaves a pale trail, a small one a red trail.</summary>
    public bool IsTrailHeavy { set => _trail.Get<Box>()!.Style = value ? Boxes.BarTrail : SmallLoss; }

    /// <summary>From 0 to 1: how far the trail has turned white.</summary>
    public float TrailFlash { get => _trailFlash.Alpha; set => _trailFlash.Alpha = value; }
}
