using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Props that are visible only to a camera looking along this object's +z, so that they never block the other team's view.
/// </summary>
public class ArenaSide : Component
{
    private List<Renderer> _renderers = [];

    protected override void OnWake() => _renderers = Object.GetAllInChildren<Renderer>(includeInactive: true);

    protected override void OnCamera()
    {
        if (Camera.Main is not { Object: var camera })
            return;
        var isSeen = Vector3.Dot(camera.Forward, Object.Forward) > 0;
        foreach (var renderer in _renderers)
            renderer.Enabled = isSeen;
    }
}
