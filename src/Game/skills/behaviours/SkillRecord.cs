namespace MonsterFive;

/// <summary>A skill as it was when its monster cast or finished it.</summary>
public class SkillRecord
{
    /// <summary>The hashed id of the skill's monster.</summary>
    public int monsterUID;
    public int skillID;
    public int skillIndex;
    public int mpCost;
    public float castTime;
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> modifiableAttributes = [];
    public MonsterMovementParams? monsterMovementParams;
}
