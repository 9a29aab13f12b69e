namespace MonsterFive;

/// <summary>The season that is running.</summary>
public class SeasonData
{
    public int SeasonId;
    public DateTime EndDate;
}
