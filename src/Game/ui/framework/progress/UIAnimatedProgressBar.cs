using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A value of a maximum that can count up or down, with a wobble and sounds. <see cref="CandyBarFace.Build"/> makes one.</summary>
public sealed class UIAnimatedProgressBar : UIComponent
{
    private const float WobbleScale = 0.0315f;

    /// <summary>Radians a second.</summary>
    private const float WobbleSpeed = 100 * MathF.PI;

    /// <summary>Seconds between two tick sounds, at least.</summary>
    private const double TickInterval = 0.05;

    /// <summary>{0} is the value, {1} the maximum.</summary>
    public string textFormat = "{0}/{1}";

    private Vector3 _initialScale = Vector3.One;
    private IEnumerator? _pendingAnimation;
    private string _text = "";
    private bool _isInProgress;
    private bool _tickSoundEnabled;
    private bool _completionSoundEnabled;

    /// <summary>The value drawn last; none before the first redraw since a reset or an activation.</summary>
    private float? _prevValue;

    public required CandyBarFace Face { get; init; }

    public float maxValue { get; private set; } = 1;

    public float curValue { get; private set; }

    /// <summary>Sets the bar without animation, ends a running one and shows the level icon.</summary>
    public void Initialize(int value, int max, bool enableTickSound = false, bool enableCompletionSound = false)
    {
        StopAllRoutines();
        if (_isInProgress)
            Object.LocalScale = _initialScale;
        _tickSoundEnabled = enableTickSound;
        _completionSoundEnabled = enableCompletionSound;
        _text = "";
        _isInProgress = false;
        _prevValue = null;
        maxValue = max;
        curValue = value;
        ShowLevelIcon();
    }

    /// <summary>Replaces the label until the next <see cref="Initialize"/>; an empty text brings the numbers back.</summary>
    public void SetText(string text)
    {
        _text = text;
        DrawLabel();
    }

    /// <summary>Counts by an amount over some seconds. Ignored while it counts; a hidden bar is activated.</summary>
    public void AddValue(int amount, float time, float delay)
    {
        if (_isInProgress)
            return;
        if (Object.ActiveInHierarchy)
        {
            StartRoutine(Count(amount, time, delay));
            return;
        }
        _pendingAnimation = Count(amount, time, delay);
        Object.Active = true;
    }

    public void HideIcons() => Face.IsHidden = true;

    public void ShowIcons() => Face.IsHidden = false;

    public void HideLevelIcon() => Face.ShowsIcon = false;

    public void ShowLevelIcon() => Face.ShowsIcon = true;

    protected override void OnWake() => _initialScale = Object.LocalScale;

    protected override void OnEnable()
    {
        _prevValue = null;
        if (_pendingAnimation is not { } pending)
            return;
        _pendingAnimation = null;
        StartRoutine(pending);
    }

    protected override void OnDisable()
    {
        Face.IsFull = false;
        Object.LocalScale = _initialScale;
    }

    // Late, so that a recycled cell never shows its former monster's candy for a frame.
    protected override void OnLateStep()
    {
        if (_prevValue == curValue)
            return;
        var isFull = curValue >= maxValue;
        var hasJustFilled = isFull && !Face.IsFull && _prevValue != null;
        if (hasJustFilled && _completionSoundEnabled)
            AudioManager.Instance.PlayOneShot("LevelCompleted");
        Face.IsFull = isFull;
        Face.Bar.Value = isFull ? 1 : curValue / maxValue;
        DrawLabel();
        _prevValue = curValue;
    }

    private void DrawLabel() => Face.Bar.Label.Text = _text.Length > 0 ? _text : string.Format(textFormat, (int)curValue, (int)maxValue);

    private IEnumerator Count(int amount, float time, float delay)
    {
        _isInProgress = true;
        yield return Wait.ForSeconds(delay);
        var from = curValue;
        var to = Math.Max(0, from + amount);
        var lastTick = 0.0;
        for (var left = time; left > 0;)
        {
            Object.LocalScale = _initialScale * (1 + WobbleScale * MathF.Sin(left * WobbleSpeed));
            left = Math.Max(0, left - Clock.FrameTime);
            curValue = Math.Max(0, from + amount * (1 - left / time));
            yield return Wait.ForNextFrame();
            if (_tickSoundEnabled && Clock.GameTime - lastTick >= TickInterval)
            {
                AudioManager.Instance.PlayOneShot("ExpTick");
                lastTick = Clock.GameTime;
            }
        }
        curValue = to;
        Object.LocalScale = _initialScale;
        _isInProgress = false;
    }
}
