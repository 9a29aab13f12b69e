namespace MonsterFive;

/// <summary>The egg that is being hatched, or waits to be opened.</summary>
public class EggUnlockingData
{
    public string ItemUID = "";

    /// <summary>Its time is over.</summary>
    public bool unlocked;
}
