namespace MonsterFive;

/// <summary>One item to give to a player.</summary>
public class ItemGrantData
{
    public string Annotation;
    public Dictionary<string, string>? Data;
    public string ItemId;
    public string PlayerId;
}
