namespace MonsterFive;

/// <summary>The winners of a past season.</summary>
public class HallOfFameEntry
{
    public int SeasonId;
    public List<HallOfFamePlayerData> Winners;
}
