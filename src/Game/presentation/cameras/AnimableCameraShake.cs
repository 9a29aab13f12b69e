using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shakes the active camera as strongly as its two values say, which something else moves over time.</summary>
public class AnimableCameraShake : Component
{
    public float ShakeAmplitude;
    public float ShakeFrequency;

    private CameraNoise? _virtualCameraNoise;

    protected override void OnStart() => _virtualCameraNoise = BattleView.ActiveCamera?.Object.Get<CameraNoise>();

    protected override void OnStep()
    {
        _virtualCameraNoise?.Amplitude = ShakeAmplitude;
        _virtualCameraNoise?.Frequency = ShakeFrequency;
    }

    protected override void OnDestroy() => _virtualCameraNoise?.Amplitude = 0;
}
