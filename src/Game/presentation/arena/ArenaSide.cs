using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Props that only those see who look along their object's +z, so that none stands in the other team's picture.</summary>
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
