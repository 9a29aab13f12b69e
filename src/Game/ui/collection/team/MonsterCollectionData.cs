namespace MonsterFive;

/// <summary>An entry of the monster pool.</summary>
public sealed class MonsterCollectionData : CollectionDataBase
{
    public string monsterRaceID;

    /// <summary>None for a race that the player does not own.</summary>
    public string? monsterUID;
    public int level;
    public string name;
    public int raceOrder;
}
