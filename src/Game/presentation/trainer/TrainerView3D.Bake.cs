using MonsterFive.Engine;

namespace MonsterFive;

public partial class TrainerView3D
{
    public SceneObject? optimizedMeshGO;
    public Material combinedMaterial;

    private TextureAtlas? _textureBakeResults;
    private List<SkinnedMeshRenderer> _combinedRenderers = [];

    /// <summary>Bakes all visible skinned meshes into one, with one picture. Any change of clothes undoes it.</summary>
    public void Optimize()
    {
        UndoOptimize();
        foreach (var visual in Visuals)
            visual.Optimize().Wait();
        Log.Info("TrainerView3D - all visuals finished their optimizations");
        var sources = TrainerVisual.FindSkinnedRenderers(Object).Where(renderer => renderer.Enabled).ToList();
        _textureBakeResults = new([.. sources.Select(source => source.Material.GetTexture("_MainTex")).OfType<Texture>()]);
        combinedMaterial.Set("_MainTex", _textureBakeResults.Texture);
        optimizedMeshGO = new("optimizedMesh") { Layer = Object.Layer };
        optimizedMeshGO.SetParent(Object);
        if (MeshCombiner.Combine(sources, _textureBakeResults) is not { } combined)
            return;
        combined.Material = combinedMaterial;
        optimizedMeshGO.Add(combined);
        _combinedRenderers = sources;
        sources.ForEach(source => source.Enabled = false);
    }

    public void DebugOptimize() => Optimize();

    /// <summary>Shows the wearables themselves again, with their own materials.</summary>
    public void UndoOptimize()
    {
        if (optimizedMeshGO == null)
            return;
        optimizedMeshGO.Destroy();
        optimizedMeshGO = null;
        _textureBakeResults?.Texture.Destroy();
        _combinedRenderers.ForEach(source => source.Enabled = true);
        _combinedRenderers.Clear();
        foreach (var visual in Visuals)
            visual.UndoOptimize();
    }
}
