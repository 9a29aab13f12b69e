namespace MonsterFive;

/// <summary>An effect that shakes the camera, until its time is over or it is stopped.</summary>
public class CameraShakeFX : BaseFX
{
    public float shakeDuration = 0.5f;
    public float shakeMagnitude = 0.1f;

    protected override void CustomStart() => BattleView.ShakeCamera(shakeDuration, shakeMagnitude);

    protected override void CustomStop() => BattleView.StopCameraShake();
}
