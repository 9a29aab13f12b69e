namespace MonsterFive;

/// <summary>A skin that the player owns.</summary>
public class MonsterSkinItemData
{
    /// <summary>Id of the skin family.</summary>
    public string Id;
    public string ItemInstanceId;
}
