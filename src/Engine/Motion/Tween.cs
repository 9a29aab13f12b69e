namespace MonsterFive.Engine;

/// <summary>
/// Animates a value from 0 to 1 over some seconds of game time, once or repeatedly. Made by <see cref="Tweens"/>; ends with its object.
/// </summary>
public sealed class Tween
{
    private readonly SceneObject _owner;
    private readonly Action<float> _step;
    private readonly Ease _ease;
    private readonly long _startFrame = Clock.FrameCount;
    private double _elapsed;
    private bool _returns;
    private int _repeats = 1;
    private int _done;
    private Action? _repeated;
    private Action? _completed;

    internal Tween(SceneObject owner, float duration, Action<float> step, Ease ease, string? key)
    {
        _owner = owner;
        Duration = duration;
        _step = step;
        _ease = ease;
        Key = key;
    }

    /// <summary>Seconds of one run. Shortened below what has passed already, it ends at the next update.</summary>
    public float Duration { get; set; }

    public bool IsRunning { get; private set; } = true;

    internal string? Key { get; }

    /// <summary>Repeats it; −1 for an endless loop. At the end of each run the callback follows the last step.</summary>
    public Tween Repeat(int times, Action? each = null)
    {
        _repeats = times;
        _repeated = each;
        return this;
    }

    /// <summary>As <see cref="Repeat"/>, with every second run in reverse: 2 is there and back.</summary>
    public Tween PingPong(int times, Action? each = null)
    {
        _returns = true;
        return Repeat(times, each);
    }

    /// <summary>Runs when the tween has completed, not when it is cancelled.</summary>
    public Tween Then(Action completed)
    {
        _completed += completed;
        return this;
    }

    /// <summary>Leaves everything as it is now.</summary>
    public void Cancel() => IsRunning = false;

    internal bool BelongsTo(SceneObject owner) => _owner == owner;

    internal void Step()
    {
        if (_owner.IsDestroyed)
            Cancel();
        if (!IsRunning)
            return;
        // A tween that began in this frame is shown at its start.
        if (_startFrame != Clock.FrameCount)
            _elapsed += Clock.FrameTime;
        var isOver = _elapsed >= Duration;
        Show(isOver ? 1 : (float)(_elapsed / Duration));
        if (isOver && IsRunning)
            EndRun();
    }

    private void EndRun()
    {
        _elapsed = Math.Min(_elapsed - Duration, Clock.FrameTime);
        _done++;
        if (_repeated != null)
            Guarded.Run(_repeated, _owner);
        if (!IsRunning || _repeats < 0 || _done < _repeats)
            return;
        IsRunning = false;
        if (_completed != null)
            Guarded.Run(_completed, _owner);
    }

    private void Show(float time) => Guarded.Run(_step, _ease.Apply(_returns && _done % 2 == 1 ? 1 - time : time), _owner);
}
