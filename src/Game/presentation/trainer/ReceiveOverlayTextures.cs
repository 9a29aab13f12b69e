using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Merges a stack of overlays, one a frame, into the picture that a material blends over its own.</summary>
public class ReceiveOverlayTextures : Component
{
    public Material targetMaterial;

    private readonly List<OverlayTextureData> _textures = [];
    private Texture? _combinedTexture;
    private Routine? _applyOverlayRoutine;

    /// <summary>The material does not show the stack yet. A routine stops when its object is disabled, so a merge may be pending.</summary>
    private bool _isStale;

    public IReadOnlyList<OverlayTextureData> Textures => _textures;

    public void AddOverlayTexture(OverlayTextureData overlayTexture)
    {
        if (_textures.Contains(overlayTexture))
        {
            Log.Warning("[ReceiveOverlayTextures] - texture {0} is already applied", overlayTexture.texture.Name);
            return;
        }
        _textures.Add(overlayTexture);
        ApplyOverlay();
    }

    public void RemoveOverlayTexture(OverlayTextureData overlayTexture)
    {
        if (_textures.Remove(overlayTexture))
            ApplyOverlay();
        else
            Log.Error("[ReceiveOverlayTextures] - texture {0} couldn't be found", overlayTexture.texture.Name);
    }

    protected override void OnEnable()
    {
        if (_isStale)
            ApplyOverlay();
    }

    protected override void OnDestroy() => _combinedTexture?.Destroy();

    private static void MergeTextureData(Picture source, Vector4[] target)
    {
        for (var i = 0; i < target.Length; i++)
        {
            Vector4 color = (Color)source[i % source.Width, i / source.Width];
            target[i] = Vector4.Lerp(target[i], color, color.W);
        }
    }

    private void ApplyOverlay()
    {
        StopRoutine(_applyOverlayRoutine);
        _isStale = true;
        if (Object.ActiveInHierarchy)
            _applyOverlayRoutine = StartRoutine(Inner_ApplyOverlay());
    }

    private IEnumerator Inner_ApplyOverlay()
    {
        if (_textures.Count == 0 || targetMaterial.GetTexture("_MainTex") is not { } main)
        {
            targetMaterial.Set("BlendFactor", 0);
            _isStale = false;
            yield break;
        }
        // Merging multiplies by alpha already; as a mask it is not multiplied again.
        var combined = _combinedTexture ??= new("CombinedOverlay", new Picture(main.Width, main.Height), isMask: true);
        var colors = new Vector4[combined.Width * combined.Height];
        foreach (var overlay in _textures.OrderBy(overlay => overlay.layer))
        {
            if (overlay.texture.Width == combined.Width && overlay.texture.Height == combined.Height)
                MergeTextureData(overlay.texture.GetPicture(), colors);
            yield return null;
        }
        Show(combined, colors);
        _isStale = false;
    }

    private void Show(Texture combined, Vector4[] colors)
    {
        var picture = combined.GetPicture();
        for (var i = 0; i < colors.Length; i++)
            picture[i % picture.Width, i / picture.Width] = new Color(colors[i].X, colors[i].Y, colors[i].Z, colors[i].W);
        combined.ShowChanges();
        targetMaterial.Set("OverlayTexture", combined);
        targetMaterial.Set("BlendFactor", 1);
    }
}
