namespace MonsterFive;

/// <summary>One text that the back end keeps for a player.</summary>
public class UserDataRecord
{
    public DateTime LastUpdated;
    public string Value;
}
