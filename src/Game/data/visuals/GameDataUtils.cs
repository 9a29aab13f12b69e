using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How monsters look: their skin, the models that wear it, and the portraits that screens show.</summary>
public static partial class GameDataUtils
{
    private static readonly List<AssetHandle> LoadedSkinsHandles = [];

    public enum SpriteOrientation
    {
        FRONT,
        BACK,
    }

    /// <summary>The skin that a monster wears, or its race's base skin. Null, with a log line, for a race without any.</summary>
    public static MonsterSkinDef? GetSkinDefForSkin(MonsterSkinData skinData)
    {
        if (FindSkin(skinData) is { } skin)
            return skin;
        Log.Error("[LoadSkinTemplate] - no base skin found for monsterRaceId:({0}).", skinData.monsterRaceId);
        return null;
    }

    /// <summary>Loads the model that wears a skin. It stays until <see cref="UnloadAllSkinTemplates"/>.</summary>
    public static async Task<Template?> LoadSkinTemplate(MonsterSkinData skinData, SpriteOrientation orientation)
    {
        if (GetSkinDefForSkin(skinData) is not { } skin)
            return null;
        var load = skin.GetTemplate(orientation).Load<Template>();
        LoadedSkinsHandles.Add(load);
        return await load;
    }

    public static void UnloadAllSkinTemplates()
    {
        foreach (var handle in LoadedSkinsHandles)
            handle.Release();
        LoadedSkinsHandles.Clear();
    }

    /// <summary>Whether more candy would be of no use to the monster.</summary>
    public static bool MonsterHasExperienceToMaxLevel(MonsterData monster)
    {
        var data = GameDataManager.Instance;
        if (monster.level >= GameConfig.MONSTER_MAXLEVEL)
            return true;
        if (!data.MonsterDefs.TryGetValue(monster.monsterRaceID, out var race))
            return false;
        return data.MonsterLevelUpCurves.ElementAtOrDefault(race.levelUpCurve) is not { } curve
            || curve.values.Values.Sum() <= monster.totalCandy;
    }

    public static void SaveTextureAsPNG(Texture texture, string fullPath)
    {
        var png = texture.GetPicture().ToPng();
        Files.WriteBytes(fullPath, png);
        Log.Info("{0}Kb was saved as: {1}", png.Length / 1024, fullPath);
    }

    /// <summary>A sink for debugging texts, which it discards.</summary>
    public static void Output(string text)
    {
    }

    /// <summary>As <see cref="GetSkinDefForSkin"/>, without the log line.</summary>
    public static MonsterSkinDef? FindSkin(MonsterSkinData skinData)
    {
        var data = GameDataManager.Instance;
        var race = skinData.monsterRaceId;
        return data.GetSkinDef(skinData)?.SkinDefs.GetValueOrDefault(race) ?? data.GetBaseSkinForMonster(race)?.SkinDefs[race];
    }
}
