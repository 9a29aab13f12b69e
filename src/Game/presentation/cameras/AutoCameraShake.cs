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
    private CameraNoise? _shakeComponent;

    protected override void OnEnable() => _shakeTimeLeft = shakeDuration;

    protected override void OnStep()
    {
        var activeNoise = BattleView.ActiveCamera?.Object.Get<CameraNoise>();
        if (activeNoise != _shakeComponent)
        {
            Silence();
            _shakeComponent = activeNoise;
        }
        if (shakeDuration <= 0 || _shakeTimeLeft > 0)
        {
            _shakeComponent?.Amplitude = shakeMagnitude;
            _shakeComponent?.Frequency = shakeFreq;
            _shakeTimeLeft -= Clock.FrameTime;
        }
        else
        {
            _shakeComponent?.Amplitude = 0;
        }
    }

    protected override void OnDisable() => Silence();

    private void Silence()
    {
        _shakeComponent?.Amplitude = 0;
        _shakeComponent?.Frequency = 0;
    }
}
