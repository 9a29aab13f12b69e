using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns a drawing to the camera.</summary>
public class CameraFacingBillboard : Billboard
{
    /// <summary>Shows its back.</summary>
    public bool inverted;

    protected override void Face(SceneObject camera) =>
        Object.Rotation = MathX.LookRotation(inverted ? -camera.Forward : camera.Forward, camera.Up);
}
