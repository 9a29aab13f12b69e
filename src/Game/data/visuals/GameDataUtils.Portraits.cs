using System.Runtime.CompilerServices;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Portraits: a monster's head in its colours. Each is drawn once and kept.</summary>
public static partial class GameDataUtils
{
    private static readonly Dictionary<string, Sprite> BakedHeadSprites = [];

    /// <summary>
    /// The key of the portrait that an image was last asked to show. Lists reuse their images, so older requests no longer count.
    /// </summary>
    private static readonly ConditionalWeakTable<Image, string> Wanted = [];
    private static long _lastBakingFrame;

    /// <summary>Shows a monster's portrait on an image, as soon as it is there.</summary>
    public static async Task SetImageWithMonsterHead(Image image, MonsterSkinData? skinConfig, bool hasClosedEyes = false)
    {
        Wanted.Remove(image);
        if (skinConfig == null || FindSkin(skinConfig) is not { } skin)
            return;
        var colors = MonsterColors.Of(skin, skinConfig);
        var key = GetKey(skin, colors, hasClosedEyes);
        Wanted.Add(image, key);
        if (await GetPortrait(image, key, skin, colors, hasClosedEyes) is { } portrait && IsWanted(image, key))
            image.Sprite = portrait;
    }

    /// <summary>Frees a portrait whose colours a monster no longer wears, unless another one's image shows it.</summary>
    public static void ReleaseCachedMonsterSkinHeadTexture(MonsterSkinData? skinConfig)
    {
        if (skinConfig == null || FindSkin(skinConfig) is not { } skin)
            return;
        var colors = MonsterColors.Of(skin, skinConfig);
        ReleaseUnused(GetKey(skin, colors, hasClosedEyes: false));
        ReleaseUnused(GetKey(skin, colors, hasClosedEyes: true));
    }

    /// <summary>Frees all portraits but those that an image shows or waits for, if only on a hidden page.</summary>
    public static void ReleaseUnusedPortraits()
    {
        foreach (var key in BakedHeadSprites.Keys.ToArray())
            ReleaseUnused(key);
    }

    public static Sprite? GetSpriteFromCache(string key) => BakedHeadSprites.GetValueOrDefault(key);

    public static void CleanHeadSpritesCache()
    {
        BakedHeadSprites.Clear();
        Wanted.Clear();
    }

    private static string GetKey(MonsterSkinDef skin, MonsterColors colors, bool hasClosedEyes) =>
        DataUtils.CalculateMD5Hash($"{skin.headAssetRef.Address}{colors}{hasClosedEyes}");

    private static bool IsWanted(Image image, string key) =>
        !image.IsNullOrDestroyed() && Wanted.TryGetValue(image, out var latest) && latest == key;

    private static void ReleaseUnused(string key)
    {
        if (!Wanted.Any(request => IsWanted(request.Key, key)) && BakedHeadSprites.Remove(key, out var portrait))
            TextureBaker.Instance.ReleaseCachedBakedTexture(portrait.Texture);
    }

    /// <summary>None if the image wants another one by the time it would be drawn.</summary>
    private static async Task<Sprite?> GetPortrait(Image image, string key, MonsterSkinDef skin, MonsterColors colors, bool hasClosedEyes)
    {
        if (GetSpriteFromCache(key) is { } cached)
            return cached;
        var load = skin.headAssetRef.Load<MonsterHeadAsset>();
        try
        {
            if (await load is not { } head)
                return null;
            await head.Preload();
            // A full page asks for dozens at once; one a frame keeps the page moving.
            while (_lastBakingFrame == Clock.FrameCount && IsWanted(image, key) && !BakedHeadSprites.ContainsKey(key))
                await Wait.ForNextFrame();
            if (BakedHeadSprites.TryGetValue(key, out var portrait) || !IsWanted(image, key))
                return portrait;
            _lastBakingFrame = Clock.FrameCount;
            var texture = TextureBaker.Instance.GetBakedTexture(
                head.baseTexture, head.colorMaskTexture, head.lightingTexture, colors, hasClosedEyes: hasClosedEyes);
            return BakedHeadSprites[key] = new Sprite(texture.Name + "_bakedSprite", texture);
        }
        finally
        {
            load.Release();
        }
    }
}
