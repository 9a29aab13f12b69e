namespace MonsterFive.Engine;

/// <summary>A control that sets a value from 0 to 1 by dragging. Not interactable, it is a bar.</summary>
public class Slider : Control, IDragHandler
{
    private float _value;
    private UIObject? _fill;
    private UIObject? _knob;

    /// <summary>Only on a change.</summary>
    public GameEvent<float> ValueChanged { get; } = new();

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value)
                return;
            _value = value;
            Arrange();
            ValueChanged.Raise(value);
        }
    }

    /// <summary>Reaches from the left end to the value.</summary>
    public UIObject? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            Arrange();
        }
    }

    /// <summary>Sits at the value.</summary>
    public UIObject? Knob
    {
        get => _knob;
        set
        {
            _knob = value;
            Arrange();
        }
    }

    public override void OnPointerDown(PointerEvent data)
    {
        base.OnPointerDown(data);
        OnDrag(data);
    }

    public void OnDrag(PointerEvent data)
    {
        var track = Object.InnerRect;
        if (IsUsable && track.Width > 0)
            Value = (Object.ToLocalPoint(data.Position).X - track.X) / track.Width;
    }

    private void Arrange()
    {
        if (_fill != null)
            _fill.AnchorMax = new(_value, _fill.AnchorMax.Y);
        if (_knob != null)
        {
            _knob.AnchorMin = new(_value, _knob.AnchorMin.Y);
            _knob.AnchorMax = new(_value, _knob.AnchorMax.Y);
        }
    }
}
