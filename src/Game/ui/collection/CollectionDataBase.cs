namespace MonsterFive;

/// <summary>What a <see cref="UICollectionElementPanel"/> shows.</summary>
public abstract class CollectionDataBase;
