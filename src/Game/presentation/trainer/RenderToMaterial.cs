using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Passes every picture of the camera on its object through a material.</summary>
public class RenderToMaterial : Component
{
    public Material mat;

    protected override void OnEnable() => OnCamera();

    // In every frame, since the material may change, and another such component may have been switched off.
    protected override void OnCamera() => Object.Get<Camera>()?.Filter = mat;

    protected override void OnDisable() => Object.Get<Camera>()?.Filter = null;
}
