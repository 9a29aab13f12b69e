/*
 * Decides what the monster's renderer shows: which drawing, in which colours, and whether at all.
 * LoadSecondarySprites fills the table of further drawings, from which ChangeToSecondarySprite
 * picks by name, while ChangeToMainSprite returns to the first one. Skin colours go to the
 * material, but tints go to the renderer's overrides, so removing the last tint uncovers the
 * material's own value. Asset handles are kept from loading until ReleaseSecondarySprites.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Colours, outline, visibility and the choice of the drawing.</summary>
public partial class MonsterView2D
{
    private const string TintName = "_Color";

    public SecondarySpriteDictionary secondarySpritesDictionary = [];

    /// <summary>
    /// Read while the view is constructed, so the renderer must have its main sprite by then. Its
    /// pivot is also the measure for the secondary drawings.
    /// </summary>
    private readonly MonsterDrawing _mainDrawing = MonsterDrawing.ShownBy(spriteRenderer);
    private readonly Dictionary<string, MonsterDrawing> _secondaryDrawings = [];
    private readonly List<AssetHandle> _secondaryHandles = [];
    private readonly List<ColorStackEntry> _colorStack = [];
    private bool _isShadowSpriteEnabledAtStart = true;

    public event Action<bool>? OnVisibilityChanged;

    public bool IsHidden => !spriteRenderer.Object.Active;

    public Material Material => spriteRenderer.Material;

    /// <summary>The newest of its tints.</summary>
    internal Color Tint => _colorStack.Count > 0 ? _colorStack[^1].Color : Color.White;

    public void UpdateCustomization(MonsterSkinData skinData)
    {
        // If no skin is found, the material keeps the colours it has.
        if (GameDataUtils.FindSkin(skinData) is { } skin)
            MonsterColors.Of(skin, skinData).ApplyTo(Material);
    }

    /// <summary>Forgets the coloured copy of this drawing, after its colours were rolled anew.</summary>
    public void ReleaseCachedMonsterSkinImage() => TextureBaker.Instance.ReleaseCachedBakedTexture(Material.GetTexture("_MainTex"));

    /// <summary>For menus, which show the drawing from straight ahead: no shadow, and no turning to the main camera.</summary>
    public void MakeFlat()
    {
        RemoveShadow();
        GetSpriteTransform().Get<CameraFacingBillboard>()?.Enabled = false;
    }

    /// <summary>
    /// Deactivates the object, whereas SetVisible only switches the renderer on it. A removed
    /// shadow therefore stays away when the sprite is shown again.
    /// </summary>
    public void RemoveShadow() => shadowSpriteRenderer.Object.Active = false;

    /// <summary>
    /// The returned id is the only key to this tint, so the caller must keep it for
    /// RemoveColorTint.
    /// </summary>
    public Guid AddColorTint(Color color)
    {
        var entry = new ColorStackEntry(Guid.NewGuid(), color);
        _colorStack.Add(entry);
        ShowNewestTint();
        return entry.UID;
    }

    public void RemoveColorTint(Guid colorStackUID)
    {
        // Tints may end in any order. With red and then blue added, removing red leaves blue
        // showing, and removing blue as well clears the override. An unknown id changes nothing.
        _colorStack.RemoveAll(entry => entry.UID == colorStackUID);
        ShowNewestTint();
    }

    public void Alpha(float alpha) => Material.Set("_Alpha", alpha);

    public void SetOutline(OutlineFXParams parameters) => parameters.ApplyTo(spriteRenderer.Overrides);

    public void ShowSprite() => SetVisible(true);

    public void HideSprite() => SetVisible(false);

    public void ChangeToMainSprite()
    {
        ShowSprite();
        _mainDrawing.ShowOn(spriteRenderer);
    }

    public void ChangeToSecondarySprite(string spriteName)
    {
        // This happens even for an empty name, which otherwise keeps the current drawing. Unlike
        // ChangeToMainSprite, this method does not make a hidden monster visible.
        shadowSpriteRenderer.Enabled = _isShadowSpriteEnabledAtStart && !IsHidden;
        if (string.IsNullOrEmpty(spriteName))
            return;
        // Finds only drawings that have finished loading.
        if (_secondaryDrawings.TryGetValue(spriteName, out var drawing))
            drawing.ShowOn(spriteRenderer);
        else
            LogUnknownSprite(spriteName);
    }

    public bool IsUsingSprite(string spriteName)
    {
        // Asks the definitions and not the loaded drawings, so a sprite that is still loading
        // gives false without an error.
        if (!secondarySpritesDictionary.ContainsKey(spriteName))
            LogUnknownSprite(spriteName);
        return _secondaryDrawings.TryGetValue(spriteName, out var drawing) && drawing.Sprite == spriteRenderer.Sprite;
    }

    internal MonsterDrawing MainDrawing => _mainDrawing;

    private static void LogUnknownSprite(string spriteName) =>
        Log.Error("Trying to change to sprite {0}, but it is not defined for this monster", spriteName);

    private void ShowNewestTint()
    {
        if (_colorStack.Count > 0)
            spriteRenderer.Overrides.Set(TintName, _colorStack[^1].Color);
        else
            spriteRenderer.Overrides.Remove(TintName);
    }

    private void SetVisible(bool visible)
    {
        spriteRenderer.Object.Active = visible;
        shadowSpriteRenderer.Enabled = visible;
        // Raised on every call, even if the visibility was the same before.
        OnVisibilityChanged?.Invoke(visible);
    }

    /// <returns>Whether all of them came.</returns>
    private async Task<bool> LoadSecondarySprites()
    {
        await Task.WhenAll(secondarySpritesDictionary.Select(pair => LoadSecondarySprite(pair.Key, pair.Value)));
        var errors = _secondaryHandles.Select(handle => handle.Error).OfType<Exception>().ToList();
        foreach (var error in errors)
            Log.Exception(error, this);
        // The view may have been destroyed during the wait, and then the result is false even
        // without errors.
        return errors.Count == 0 && !IsDestroyed;
    }

    private async Task LoadSecondarySprite(string name, SpriteEntry entry)
    {
        // All three loads start before the first await, so they run side by side.
        var sprite = Load<Sprite>(entry.baseSpriteRef);
        var mask = Load<Texture>(entry.maskTextureRef);
        var lighting = Load<Texture>(entry.lightingTextureRef);
        // Without a sprite the name is not entered, whatever became of mask and lighting.
        if (await sprite is not { } loaded)
            return;
        // The clips move and scale the sprite about its feet, so it takes the main sprite's pivot;
        // with another one it would shift when the drawings change.
        var onItsFeet = new Sprite(loaded.Name, loaded.Texture, loaded.Rect, _mainDrawing.Sprite.Pivot);
        var drawing = new MonsterDrawing(onItsFeet, await mask, await lighting);
        drawing.Preload().Forget();
        _secondaryDrawings[name] = drawing;
    }

    private Task<T?> Load<T>(AssetReference reference) where T : class
    {
        if (!reference.IsSet)
            return Task.FromResult<T?>(null);
        var handle = reference.Load<T>();
        // Kept before the result is known, so that failed loads are also reported and released.
        _secondaryHandles.Add(handle);
        return handle.Task;
    }

    private void ReleaseSecondarySprites()
    {
        foreach (var handle in _secondaryHandles)
            handle.Release();
        // Emptied so that a second call does not release the same handles again.
        _secondaryHandles.Clear();
    }

    private readonly record struct ColorStackEntry(Guid UID, Color Color);
}
