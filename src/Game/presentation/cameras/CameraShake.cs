/*
 * Counts a shake down frame by frame and, while time is left, passes its strength to the
 * CameraNoise found on the same object at start.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shakes the virtual camera on its object for a while.</summary>
public class CameraShake : Component
{
    public float ShakeDuration = 0.3f;
    public float ShakeAmplitude = 1.2f;
    public float ShakeFrequency = 2;

    /// <summary>Seconds that the shake has left.</summary>
    private float _shakeElapsedTime;
    private CameraNoise? _virtualCameraNoise;

    /// <summary>
    /// Replaces a shake still running instead of adding to it; the frequency stays as set.
    /// </summary>
    public void Shake(float duration, float amplitude)
    {
        ShakeDuration = duration;
        ShakeAmplitude = amplitude;
        _shakeElapsedTime = duration;
    }

    public void Stop() => _shakeElapsedTime = 0;

    protected override void OnStart() => _virtualCameraNoise = Object.Get<CameraNoise>();

    protected override void OnStep()
    {
        // Tested before the subtraction, so even a duration shorter than one frame shakes once.
        if (_shakeElapsedTime <= 0)
            return;
        _shakeElapsedTime -= Clock.FrameTime;
        _virtualCameraNoise?.Shake(ShakeAmplitude, ShakeFrequency);
    }
}
