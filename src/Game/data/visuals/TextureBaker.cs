using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Draws pictures once through a material into pictures of their own, and keeps the recoloured ones.</summary>
public class TextureBaker : SingletonAsset<TextureBaker>
{
    private readonly Material _bakerMaterial = new("Portrait");
    private readonly Dictionary<string, Texture> _cachedTextures = [];
    private readonly DrawList _list = new();
    private readonly Mesh _mesh = new();

    public TextureBaker() => _mesh.AddQuad(Rect.Unit, Rect.Unit, Color32.White);

    /// <summary>The main picture of a material as that material draws it; not kept here.</summary>
    public Texture? GetBakedTexture(Material material)
    {
        if (material.GetTexture("_MainTex") is { } picture)
            return Bake(picture, material, picture.Name);
        Log.Error("cannot optimize a material without main Texture (_MainTex ref in shader)");
        return null;
    }

    /// <summary>A monster's picture in its colours. A missing mask or lighting changes nothing.</summary>
    /// <param name="bypassCache">Always bakes a new texture and does not cache it: the caller destroys it.</param>
    public Texture GetBakedTexture(
        Texture baseTexture, Texture? colorMaskTexture, Texture? lightingTexture, MonsterColors colors, bool bypassCache = false,
        bool hasClosedEyes = false)
    {
        var key = GetKey(baseTexture, colors, hasClosedEyes);
        if (!bypassCache && GetTextureFromCache(key) is { } known)
            return known;
        _bakerMaterial.Set("_colorMaskTexture", colorMaskTexture);
        _bakerMaterial.Set("_lightingTexture", lightingTexture);
        ClosedEyes.Show(hasClosedEyes ? ClosedEyes.Of(baseTexture) : null, _bakerMaterial);
        colors.ApplyTo(_bakerMaterial);
        var baked = Bake(baseTexture, _bakerMaterial, key);
        if (!bypassCache)
            _cachedTextures[key] = baked;
        return baked;
    }

    /// <param name="key">A baked texture's name.</param>
    public Texture? GetTextureFromCache(string key) => _cachedTextures.GetValueOrDefault(key);

    /// <summary>A copy of what a target shows, under the target's name.</summary>
    public static Texture ToTexture2D(RenderTarget target) => target.Copy(target.Texture.Name);

    public void ReleaseCachedBakedTexture(string key)
    {
        if (_cachedTextures.Remove(key, out var cached))
            cached.Destroy();
    }

    public void ReleaseCachedBakedTexture(Texture? texture)
    {
        if (texture != null)
            ReleaseCachedBakedTexture(texture.Name);
    }

    public void CleanCache()
    {
        foreach (var texture in _cachedTextures.Values)
            texture.Destroy();
        _cachedTextures.Clear();
    }

    private static string GetKey(Texture texture, MonsterColors colors, bool hasClosedEyes) =>
        DataUtils.CalculateMD5Hash($"{texture.Name}{colors}{hasClosedEyes}");

    private Texture Bake(Texture picture, Material material, string name)
    {
        using var target = new RenderTarget(name, picture.Width, picture.Height);
        _list.Begin(View.Flat(Rect.Unit));
        _list.Draw(_mesh, picture, Matrix4x4.Identity, Color32.White, material);
        target.Draw(_list, Color.Clear);
        return ToTexture2D(target);
    }
}
