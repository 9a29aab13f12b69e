namespace MonsterFive;

/// <summary>A saved team: its own monsters first, then what further monsters wear in it.</summary>
public class MonsterTeamData
{
    public const int MAX_MONSTERS_PER_TEAM = 5;

    public string name;
    public string uid;
    public List<MonsterTeamEntry> monsterEntries = [];

    /// <summary>Takes over the name and the entries themselves.</summary>
    public void Copy(MonsterTeamData other)
    {
        name = other.name;
        monsterEntries = [.. other.monsterEntries];
    }
}
