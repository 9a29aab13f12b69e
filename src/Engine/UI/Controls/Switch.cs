using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A toggle. Its knob glides from the place where it was put to the mirrored one.</summary>
public class Switch : Control, IPointerClickHandler
{
    private const float GlideTime = 0.18f;

    private bool _isOn;
    private float _glide;
    private float _offPlace;

    public GameEvent<bool> ValueChanged { get; } = new();

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            ValueChanged.Raise(value);
        }
    }

    /// <summary>Placed from the left edge, as it lies when the switch is off.</summary>
    public UIObject? Knob
    {
        get;
        set
        {
            field = value;
            _offPlace = value?.AnchoredPosition.X ?? 0;
        }
    }

    /// <summary>Shows while the switch is on.</summary>
    public Graphic? Light { get; set; }

    public void OnPointerClick(PointerEvent data)
    {
        if (IsUsable)
            IsOn = !_isOn;
    }

    protected override void OnEnable()
    {
        _glide = _isOn ? 1 : 0;
        Arrange();
    }

    protected override void OnStep()
    {
        var end = _isOn ? 1 : 0;
        if (_glide == end)
            return;
        _glide = Math.Clamp(_glide + (end * 2 - 1) * Clock.FrameTime / GlideTime, 0, 1);
        Arrange();
    }

    private void Arrange()
    {
        var share = _glide * _glide * (3 - 2 * _glide);
        if (Light != null)
            Light.Color = Light.Color.WithAlpha(share);
        if (Knob == null)
            return;
        Knob.AnchorMin = Knob.AnchorMax = new Vector2(share, Knob.AnchorMin.Y);
        Knob.AnchoredPosition = new(_offPlace * (1 - 2 * share), Knob.AnchoredPosition.Y);
    }
}
