using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shakes the active camera each time its object is shown.</summary>
public class AutoCameraShake : Component
{
    /// <summary>Seconds; 0 or less for as long as it is shown.</summary>
    public float shakeDuration = 0.5f;
    public float shakeMagnitude = 0.1f;
    public float shakeFreq = 2;

    private float _shakeTimeLeft;

    protected override void OnEnable() => _shakeTimeLeft = shakeDuration;

    protected override void OnStep()
    {
        if (shakeDuration > 0 && _shakeTimeLeft <= 0)
            return;
        _shakeTimeLeft -= Clock.FrameTime;
        BattleView.ActiveCamera?.Object.Get<CameraNoise>()?.Shake(shakeMagnitude, shakeFreq);
    }
}
