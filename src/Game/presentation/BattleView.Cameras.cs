using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The cameras, for static access. Outside an arena they are null, and calls do nothing.</summary>
public partial class BattleView
{
    private const int ActivePriority = 100;

    public CameraPivot[] mCameraPivots;
    public VirtualCamera cameraTeam0;
    public VirtualCamera cameraTeam1;

    private static TargetGroupTracker? _cameraTarget;

    /// <summary>The arena's main camera.</summary>
    public static Camera? physicalCamera { get; private set; }

    /// <summary>The virtual camera of the team from whose side the battle is seen.</summary>
    public static VirtualCamera? ActiveCamera { get; private set; }

    public static Camera? GetPhysicalCamera() => physicalCamera;

    public static void ShakeCamera(float duration, float magnitude) => ActiveCamera?.Object.Get<CameraShake>()?.Shake(duration, magnitude);

    public static void StopCameraShake() => ActiveCamera?.Object.Get<CameraShake>()?.Stop();

    /// <summary>To be called when a monster has appeared or changed its size.</summary>
    public static void ReframeCamera() => _cameraTarget?.UpdateBounds();

    protected override void OnStep()
    {
        _uploads.UploadNext();
        if (GameConfig.ENABLE_CONSOLE != 0 && Keyboard.WasPressed(Key.Space))
            SwapCamera();
    }

    private static void Activate(VirtualCamera camera)
    {
        ActiveCamera = camera;
        camera.Priority = ActivePriority;
    }

    private static void ForgetCameras()
    {
        physicalCamera = null;
        ActiveCamera = null;
        _cameraTarget = null;
    }

    private void ActivateLocalCamera()
    {
        cameraTeam0.Follow = mCameraPivots[0].Object;
        cameraTeam1.Follow = mCameraPivots[1].Object;
        Activate(BattleUtils.GetLocalPlayer() is { TeamNumber: not 0 } ? cameraTeam1 : cameraTeam0);
    }

    private void SwapCamera()
    {
        ActiveCamera?.Priority = 0;
        Activate(ActiveCamera == cameraTeam0 ? cameraTeam1 : cameraTeam0);
        ReframeCamera();
    }
}
