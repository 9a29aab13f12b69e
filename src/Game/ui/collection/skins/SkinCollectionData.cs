namespace MonsterFive;

/// <summary>A skin that fits a monster.</summary>
public sealed class SkinCollectionData : CollectionDataBase
{
    public MonsterData monsterData;
    public FamilySkinDef familySkinDef;

    /// <summary>The skin with its colours. The cell makes it, and the tab edits it in place.</summary>
    public MonsterSkinData monsterSkinData;
}
