using MonsterFive.Engine;

namespace MonsterFive;

public static partial class GameDataUtils
{
    /// <summary>The skin that a monster wears, or its race's base skin. Null, with a log line, for a race without any.</summary>
    public static MonsterSkinDef? GetSkinDefForSkin(MonsterSkinData skinData)
    {
        var data = GameDataManager.Instance;
        var race = skinData.monsterRaceId;
        if (data.GetSkinDef(skinData) is { } family && family.SkinDefs.TryGetValue(race, out var skin)
            || data.GetBaseSkinForMonster(race) is { } baseFamily && baseFamily.SkinDefs.TryGetValue(race, out skin))
            return skin;
        Log.Error("[LoadSkinTemplate] - no base skin found for monsterRaceId:({0}).", race);
        return null;
    }
}
