namespace MonsterFive;

/// <summary>A skill in one of a monster's slots, or in the list of its race's skills.</summary>
public sealed class SkillCollectionData : CollectionDataBase
{
    public bool isInPool;
    public MonsterData monsterData;

    /// <summary>None for an empty slot.</summary>
    public MonsterSkillDef? skillInfo;
}
