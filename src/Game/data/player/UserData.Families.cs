namespace MonsterFive;

/// <summary>Looks monsters up by their line of evolution.</summary>
public partial class UserData
{
    /// <summary>The first monster of the pool at any stage of the race's family. It gets the candy that is bought for the race.</summary>
    public MonsterData? FindMonsterOfFamily(string raceId) => GetFamily(raceId) is { } family
        ? MonsterPool.Find(monster => GetFamily(monster.monsterRaceID) == family)
        : MonsterPool.Find(monster => monster.monsterRaceID == raceId);

    /// <summary>Null for a race that has no evolutions.</summary>
    private static int? GetFamily(string raceId) =>
        Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == raceId || row.evoMonsterRaceID == raceId)?.monsterEvoFamily;
}
