using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Shows what the <see cref="BarFace"/> on its object has just lost as a trail that shrinks. After a heavy loss the trail flashes and
/// waits first. Positions are shares of the bar.
/// </summary>
public sealed class UIBarDamageMarker : UIComponent
{
    private const float BurstFlash = 0.6f;

    /// <summary>Shares of the trail that vanish in a second, and how fast the flash fades.</summary>
    public float speed = 1;

    /// <summary>Seconds before the trail of a heavy loss begins to shrink.</summary>
    public float delay = 0.4f;

    /// <summary>The share of the bar from which a loss is a heavy one.</summary>
    public float burstThreshold = 0.2f;

    private bool _isArmed;
    private bool _wasBurst;
    private float _delayTimer;
    private float _left;
    private float _right;

    /// <summary>Share of the way from left to right that the trail still covers; 0 while there is none.</summary>
    private float _fill;

    private BarFace Face => field ??= Object.Get<BarFace>()!;

    /// <summary>Until this is called, losses leave no trail.</summary>
    public void Enable() => _isArmed = true;

    /// <summary>A trail that shows goes on shrinking.</summary>
    public void Disable() => _isArmed = false;

    public void OnDamage(float prevValue, float newValue)
    {
        var isLoss = prevValue > newValue;
        if (!isLoss || !_isArmed)
            return;
        var isNew = _fill <= 0;
        _wasBurst = prevValue - newValue >= burstThreshold;
        if (_wasBurst)
            _delayTimer = delay;
        if (_wasBurst || isNew)
            Face.IsTrailHeavy = _wasBurst;
        if (isNew)
            Face.TrailFlash = _wasBurst ? BurstFlash : 0;

        // A trail that shows grows to the left, and keeps what has not shrunk yet.
        var end = Math.Max(Face.TrailEnd, prevValue);
        _right = isNew ? prevValue : Math.Max(_right, prevValue);
        _left = newValue;
        _fill = (end - _left) / (_right - _left);
        Face.TrailEnd = end;
    }

    protected override void OnStep()
    {
        if (_fill <= 0)
            return;
        Face.TrailFlash = _wasBurst ? MathX.Lerp(Face.TrailFlash, 0, speed * Clock.FrameTime) : 0;
        if (_delayTimer > 0)
        {
            _delayTimer -= Clock.FrameTime;
            return;
        }
        _fill -= speed * Clock.FrameTime;
        Face.TrailEnd = _fill > 0 ? MathX.Lerp(_left, _right, _fill) : 0;
    }
}
