namespace MonsterFive;

/// <summary>A saved team: its own monsters first, then what further monsters wear in it.</summary>
public class MonsterTeamData
{
    public const int MAX_MONSTERS_PER_TEAM = 5;

    /// <summary>
    /// The members and the other monsters whose set-up a team remembers. More would make the stored teams too long to be read.
    /// </summary>
    public const int MaxEntries = 500;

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
