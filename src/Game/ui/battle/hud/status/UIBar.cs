using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A bar that follows a value and its maximum.</summary>
public sealed class UIBar : UIComponent
{
    /// <summary>Nothing of it is drawn while it is full.</summary>
    public bool hideWhenComplete;

    /// <summary>The text shows the maximum too.</summary>
    public bool showMaxVal;

    /// <summary>Fills as the value runs out.</summary>
    public bool invertValue;
    public bool startHidden;

    /// <summary>On, the bar can be frozen by <see cref="Complete"/> and <see cref="Interrupt"/>. Off, its losses leave a trail.</summary>
    public bool autoUpdate = true;

    private Func<float>? _getValue;
    private Func<float>? _getMaximum;
    private float _curVal;
    private float _maxVal;

    /// <summary>The value of the last frame.</summary>
    private float? _prevVal;
    private (float Value, float Maximum)? _written;
    private bool _interrupted;
    private bool _completed;
    private bool _isBlanked;

    public required BarFace Face { get; init; }

    /// <summary>The frame of a temporary bar: it hides, flashes and tells of an interruption.</summary>
    public CastFace? Frame { get; init; }

    /// <summary>Shows the value, if there is one.</summary>
    public RichText? ValueText { get; init; }

    public bool IsHidden { get; private set; }

    public void Init(Func<float> getValue, Func<float> getMaximum)
    {
        _getValue = getValue;
        _getMaximum = getMaximum;
        _prevVal = null;
    }

    public void Hide() => SetHidden(true);

    public void Unhide(float initialFillAmount)
    {
        Face.Value = initialFillAmount;
        SetHidden(false);
    }

    /// <summary>Lets a frozen bar follow its value again, from empty.</summary>
    public void Reset()
    {
        _completed = false;
        _interrupted = false;
        _prevVal = null;
        if (Frame == null)
            return;
        Unhide(0);
        Frame.Appear();
    }

    public void Interrupt(string text)
    {
        _interrupted = true;
        Frame?.ShowInterruption(text);
    }

    public void Complete()
    {
        if (_interrupted || IsHidden)
            return;
        _completed = true;
        Frame?.Flash();
    }

    /// <summary>Follows the value, unless the bar is frozen.</summary>
    public void UpdateBar()
    {
        if (!_completed && !_interrupted && _getValue?.Invoke() != _prevVal)
            UpdateValues();
    }

    public void UpdateValues()
    {
        if (_getValue == null || _getMaximum == null)
            return;
        _curVal = _getValue();
        _maxVal = _getMaximum();
        var share = _curVal / _maxVal;
        Face.Value = invertValue ? 1 - share : share;
    }

    public void OnValueChanged(bool playDmgAnim)
    {
        UpdateValues();
        if (playDmgAnim && _prevVal is { } previous)
            Object.Get<UIBarDamageMarker>()?.OnDamage(Math.Clamp(previous / _maxVal, 0, 1), Math.Clamp(_curVal / _maxVal, 0, 1));
    }

    protected override void OnEnable()
    {
        Reset();
        if (startHidden)
            Hide();
    }

    protected override void OnStep()
    {
        if (_getValue == null)
            return;
        if (autoUpdate)
            UpdateBar();
        else if (_getValue() != _prevVal)
            OnValueChanged(playDmgAnim: true);
        WriteText();
        SetBlanked(hideWhenComplete && Face.Value >= 1);
        _prevVal = _curVal;
    }

    private void SetHidden(bool isHidden)
    {
        IsHidden = isHidden;
        if (Frame != null)
            Frame.IsShown = !isHidden;
        else
            Object.GetOrAdd<GroupFader>().Alpha = isHidden ? 0 : 1;
    }

    private void WriteText()
    {
        var numbers = (Value: MathF.Floor(_curVal), Maximum: _maxVal);
        if (ValueText == null || _written == numbers)
            return;
        _written = numbers;
        ValueText.Text = showMaxVal ? $"{numbers.Value:0} / {numbers.Maximum:0}" : $"{numbers.Value:0}";
    }

    private void SetBlanked(bool isBlanked)
    {
        if (_isBlanked == isBlanked)
            return;
        _isBlanked = isBlanked;
        foreach (var graphic in Object.GetAllInChildren<Graphic>(includeInactive: true))
            graphic.Enabled = !isBlanked;
    }
}
