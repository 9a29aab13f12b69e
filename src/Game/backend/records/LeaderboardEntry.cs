namespace MonsterFive;

public class LeaderboardEntry
{
    public string DisplayName;
    public string PlayerId;
    /// <summary>0 is the first place.</summary>
    public int Position;
    public int StatValue;
}
