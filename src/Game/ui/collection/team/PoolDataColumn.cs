namespace MonsterFive;

/// <summary>A column of the monster pool's list: two monsters above each other. The last column may have only the upper one.</summary>
public sealed class PoolDataColumn
{
    public MonsterCollectionData? dataTop;
    public MonsterCollectionData? dataBottom;
}
