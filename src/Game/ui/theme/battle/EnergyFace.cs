using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's energy: one mark a point over a continuous fill. Whole points shine, and fade when they are spent.</summary>
public sealed partial class EnergyFace : UIComponent
{
    private const float FadeTime = 0.25f;
    private const string FadeKey = "fade";

    /// <summary>More marks than this could not be told apart.</summary>
    private const int MaxPoints = 40;

    private readonly List<GroupFader> _lights = [];

    private UIObject _fill;
    private int _litCount;

    /// <summary>How many points it holds.</summary>
    public int Points
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, MaxPoints);
            PlaceMarks();
            // Fits the fill and the lights to the new count.
            Value = Value;
        }
    }

    /// <summary>In points. NaN counts as 0.</summary>
    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, Points);
            _fill.AnchorMax = new(field / Math.Max(1, Points), 1);
            _fill.Active = _fill.Width > 0;
            Light(ShowsMarks ? (int)field : 0);
        }
    }

    /// <summary>Off, no point shines from the next value on.</summary>
    public bool ShowsMarks { get; set; } = true;

    private static void FadeOut(GroupFader light) => light.Object.Tween(FadeTime, share => light.Alpha = 1 - share, Ease.OutQuad, FadeKey);

    private void Light(int count)
    {
        for (var i = _litCount; i < count; i++)
        {
            _lights[i].Object.CancelTween(FadeKey);
            _lights[i].Alpha = 1;
        }
        for (var i = count; i < _litCount; i++)
            FadeOut(_lights[i]);
        _litCount = count;
    }
}
