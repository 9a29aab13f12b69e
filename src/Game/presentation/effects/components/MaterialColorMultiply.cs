/*
 * Gathers the renderers once at the start, then writes each material's own tint times the colour
 * to its overrides every late step. The material stays untouched, so the tint does not compound.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tints all meshes and particles at and below its object.</summary>
public class MaterialColorMultiply : Component
{
    private const string Tint = "_TintColor";

    public Color color = Color.White;

    private List<Renderer> _renderers = [];

    protected override void OnStart() =>
        _renderers = [.. Object.GetAllInChildren<MeshRenderer>(), .. Object.GetAllInChildren<ParticleSystem>()];

    protected override void OnLateStep()
    {
        foreach (var renderer in _renderers)
        {
            // Without that property, the colour applies alone.
            var ownTint = renderer.Material.Has(Tint) ? renderer.Material.GetColor(Tint) : Color.White;
            renderer.Overrides.Set(Tint, ownTint * color);
        }
    }
}
