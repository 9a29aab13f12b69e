using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Hides its object some time after it was shown. A clip played slower makes that time longer.</summary>
public class SelfDisable : Component
{
    /// <summary>Seconds. A change counts from the next time the object is shown.</summary>
    public float timeOut = 1;

    /// <summary>Is called when the object is next hidden, and then forgotten.</summary>
    public Action? OnDisableDelegate;

    private float _timeToDisable;
    private ClipPlayer? _animation;

    protected override void OnEnable()
    {
        _timeToDisable = timeOut;
        _animation = Object.Get<ClipPlayer>();
    }

    protected override void OnStep()
    {
        _timeToDisable -= (_animation?.Speed ?? 1) * Clock.FrameTime;
        if (_timeToDisable <= 0)
            Object.Active = false;
    }

    protected override void OnDisable()
    {
        var callback = OnDisableDelegate;
        OnDisableDelegate = null;
        callback?.Invoke();
    }
}
