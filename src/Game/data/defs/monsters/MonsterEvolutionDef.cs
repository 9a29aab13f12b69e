namespace MonsterFive;

/// <summary>A race and what it evolves into.</summary>
public class MonsterEvolutionDef
{
    public int monsterEvoFamily;
    public string monsterRaceID;
    public string evoMonsterRaceID;

    /// <summary>From this level on the monster can evolve.</summary>
    public int evoLevel;
    public int gold;
}
