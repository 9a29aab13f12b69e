using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shakes the active camera by two values that are meant to be animated from outside.</summary>
public class AnimableCameraShake : Component
{
    public float ShakeAmplitude;
    public float ShakeFrequency;

    private CameraNoise? _virtualCameraNoise;

    protected override void OnStart() => _virtualCameraNoise = BattleView.ActiveCamera?.Object.Get<CameraNoise>();

    protected override void OnStep() => _virtualCameraNoise?.Shake(ShakeAmplitude, ShakeFrequency);
}
