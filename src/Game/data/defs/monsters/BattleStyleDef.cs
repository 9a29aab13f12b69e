namespace MonsterFive;

/// <summary>When a monster's turbo becomes ready.</summary>
public class BattleStyleDef
{
    public int id;
    public string name;
    public string displayName;
    public string description;
}
