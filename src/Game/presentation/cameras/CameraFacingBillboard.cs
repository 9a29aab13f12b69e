using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns a drawing to the camera.</summary>
public class CameraFacingBillboard : Billboard
{
    /// <summary>Shows its back.</summary>
    public bool inverted;

    // One that is shown after the camera's update would face the wrong way for a frame.
    protected override void OnEnable() => OnCamera();

    protected override void Face(SceneObject camera) =>
        Object.Rotation = MathX.LookRotation(inverted ? -camera.Forward : camera.Forward, camera.Up);
}
