using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Passes every picture of the camera on its object through a material.</summary>
public class RenderToMaterial : Component
{
    public Material mat;

    protected override void OnEnable() => Object.Get<Camera>()?.Filter = mat;

    protected override void OnDisable() => Object.Get<Camera>()?.Filter = null;
}
