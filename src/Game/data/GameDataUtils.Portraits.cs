using System.Runtime.CompilerServices;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Portraits: a monster's head in its colours. Each is drawn once and kept.</summary>
public static partial class GameDataUtils
{
    private static readonly Dictionary<string, Sprite> bakedHeadSprites = [];

    // Lists reuse their images, so only the latest wish of an image counts.
    private static readonly ConditionalWeakTable<Image, MonsterSkinData> Wanted = [];
    private static long _lastBakingFrame;

    /// <summary>Shows a monster's portrait on an image, as soon as it is there.</summary>
    public static async Task SetImageWithMonsterHead(Image image, MonsterSkinData? skinConfig)
    {
        if (skinConfig == null || FindSkin(skinConfig) is not { } skin)
            return;
        Wanted.AddOrUpdate(image, skinConfig);
        if (await GetPortrait(skin, MonsterColors.Of(skin, skinConfig)) is { } portrait
            && Wanted.TryGetValue(image, out var latest) && latest == skinConfig)
            image.Sprite = portrait;
    }

    /// <summary>Frees a portrait whose colours the monster no longer wears.</summary>
    public static void ReleaseCachedMonsterSkinHeadTexture(MonsterSkinData? skinConfig)
    {
        if (skinConfig == null || FindSkin(skinConfig) is not { } skin)
            return;
        if (bakedHeadSprites.Remove(GetKey(skin, MonsterColors.Of(skin, skinConfig)), out var portrait))
            TextureBaker.Instance.ReleaseCachedBakedTexture(portrait.Texture);
    }

    public static void CleanHeadSpritesCache() => bakedHeadSprites.Clear();

    private static string GetKey(MonsterSkinDef skin, MonsterColors colors) => DataUtils.CalculateMD5Hash(skin.headAssetRef.Address + colors);

    private static async Task<Sprite?> GetPortrait(MonsterSkinDef skin, MonsterColors colors)
    {
        var key = GetKey(skin, colors);
        if (bakedHeadSprites.TryGetValue(key, out var portrait))
            return portrait;
        var load = skin.headAssetRef.Load<MonsterHeadAsset>();
        try
        {
            if (await load is not { } head)
                return null;
            // A full page asks for dozens at once; one a frame keeps the page moving.
            while (_lastBakingFrame == Clock.FrameCount && !bakedHeadSprites.ContainsKey(key))
                await Wait.ForNextFrame();
            if (bakedHeadSprites.TryGetValue(key, out portrait))
                return portrait;
            _lastBakingFrame = Clock.FrameCount;
            var texture = TextureBaker.Instance.GetBakedTexture(head.baseTexture, head.colorMaskTexture, head.lightingTexture, colors);
            return bakedHeadSprites[key] = new Sprite(texture.Name + "_bakedSprite", texture);
        }
        finally
        {
            load.Release();
        }
    }
}
