/*
 * Holds one skin family's looks, keyed by the monsterRaceId that FindSkin looks up.
 */
namespace MonsterFive;

public class SkinDefPerRaceDictionary : Dictionary<string, MonsterSkinDef>;
