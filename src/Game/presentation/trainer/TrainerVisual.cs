/*
 * Tracks which other visuals cover this wearable and hides its renderers by body division, binds
 * its skinned meshes to a skeleton through a map of bones by name, and can swap its materials for
 * baked textures. Adding or removing an occluding visual only changes the set; nothing is shown or
 * hidden until ReApplyOcclusion runs. Optimize records each renderer's material and sprite before
 * it replaces them, and UndoOptimize, which also runs on destruction, puts them back and destroys
 * the textures.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One wearable on an avatar: it follows the avatar's skeleton and hides what higher wearables cover.</summary>
public class TrainerVisual : Component
{
    public List<OverlayTextureData> overlayTextures = [];
    public List<RendererOcclusionData> renderersThatCanBeOccluded = [];
    public Material optimizationMaterial;
    public List<Renderer> renderersToOptimize = [];

    private readonly HashSet<TrainerVisualDef> _visualsOccluding = [];
    private readonly List<(Renderer Renderer, Material Material, Sprite? Sprite)> _unbaked = [];
    private readonly List<Texture> _bakedTextures = [];

    public void AddOccludingVisual(TrainerVisualDef visualdef) => _visualsOccluding.Add(visualdef);

    public void RemoveOccludingVisual(TrainerVisualDef visualdef) => _visualsOccluding.Remove(visualdef);

    public void ReApplyOcclusion()
    {
        // Switching everything on first brings back renderers whose cover has gone. As the second
        // pass only hides, a renderer listed under several divisions stays hidden if any of them
        // is covered.
        foreach (var entry in renderersThatCanBeOccluded)
            entry.renderer?.Enabled = true;
        foreach (var entry in renderersThatCanBeOccluded.Where(IsOccluded))
            entry.renderer?.Enabled = false;
    }

    public void RemapBones(Dictionary<string, SceneObject> boneMap)
    {
        foreach (var renderer in FindSkinnedRenderers(Object))
            BoneSetter.SetBones(renderer, boneMap);
    }

    /// <summary>Bakes each of its materials into a plain picture. The task has ended when it is returned.</summary>
    public Task Optimize()
    {
        // Without this, a second call would bake the baked materials and record them as the state
        // to restore.
        UndoOptimize();
        foreach (var group in renderersToOptimize.GroupBy(renderer => renderer.Material))
        {
            // A material without a baked picture stays on its renderers, and nothing is recorded
            // for them.
            if (TextureBaker.Instance.GetBakedTexture(group.Key) is not { } baked)
                continue;
            _bakedTextures.Add(baked);
            Save(baked);
            var material = optimizationMaterial.Clone();
            material.Name = "optimizedMaterial_Visual";
            material.Set("_MainTex", baked);
            foreach (var renderer in group)
                UseBaked(renderer, material, baked);
        }
        return Task.CompletedTask;
    }

    public void DebugOptimize() => Optimize().Forget();

    /// <summary>Those whose objects are active up to the root, whether or not the root is shown.</summary>
    internal static IEnumerable<SkinnedMeshRenderer> FindSkinnedRenderers(SceneObject root) =>
        root.GetAll<SkinnedMeshRenderer>().Concat(root.Children.Where(child => child.Active).SelectMany(FindSkinnedRenderers));

    internal void UndoOptimize()
    {
        // Renderers get their old materials and sprites back before the textures that they were
        // showing are destroyed.
        foreach (var (renderer, material, sprite) in _unbaked)
        {
            renderer.Material = material;
            (renderer as SpriteRenderer)?.Sprite = sprite;
        }
        _unbaked.Clear();
        _bakedTextures.ForEach(texture => texture.Destroy());
        _bakedTextures.Clear();
    }

    protected override void OnDestroy() => UndoOptimize();

    private static void Save(Texture baked)
    {
        try
        {
            GameDataUtils.SaveTextureAsPNG(baked, Files.DataFolder + "/bakedTexture.png");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("bakedTexture.png cannot be written: {0}", error.Message);
        }
    }

    /// <summary>
    /// One shared bit is enough: 0110 against an entry of 0010 leaves 0010, so the entry is hidden.
    /// </summary>
    private bool IsOccluded(RendererOcclusionData entry) =>
        _visualsOccluding.Any(visual => (visual.occludedDivisions & entry.division) != 0);

    private void UseBaked(Renderer renderer, Material material, Texture baked)
    {
        // Has to precede the assignments below, which overwrite the values recorded here.
        _unbaked.Add((renderer, renderer.Material, (renderer as SpriteRenderer)?.Sprite));
        if (renderer is SpriteRenderer { Sprite: { } old } spriteRenderer)
            spriteRenderer.Sprite = new(old.Name + "_bakedSprite", baked, old.Rect, old.Pivot, old.Border);
        renderer.Material = material;
    }
}
