namespace MonsterFive;

/// <summary>A skill that a race can learn.</summary>
public class MonsterSkillDef
{
    public string MonsterRaceID;
    public string MonsterName;
    public string SkillName;
    public int SkillId;
    public int MinLevel;

    /// <summary>In gold; 0 means the race has it without learning.</summary>
    public int Price;
    public int PriorityForTeamCreator = 1;

    /// <summary>Weight of the skill's attribute when points are spent automatically.</summary>
    public int AttributePriority = 5;
}
