namespace MonsterFive.Engine;

/// <summary>
/// Lets the virtual cameras place the camera on its object. A change of priorities cuts. Disabled, it leaves the camera alone.
/// </summary>
public sealed class CameraRig : Component
{
    internal static void Step()
    {
        foreach (var component in TypeRegistry.Of(typeof(CameraRig)))
        {
            if (component.IsRunning && component.Object.Get<Camera>() is { } camera)
                FindView()?.Place(camera);
        }
    }

    private static VirtualCamera? FindView()
    {
        VirtualCamera? best = null;
        foreach (var component in TypeRegistry.Of(typeof(VirtualCamera)))
        {
            if (component is VirtualCamera { IsActiveAndEnabled: true } view && (best == null || view.Priority > best.Priority))
                best = view;
        }
        return best;
    }
}
