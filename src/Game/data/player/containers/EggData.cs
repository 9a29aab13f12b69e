namespace MonsterFive;

/// <summary>An egg that the player owns.</summary>
public class EggData
{
    public string Name;

    /// <summary>Id of the <see cref="EggDef"/>, in digits.</summary>
    public string Id;
    public string ItemInstanceId;

    public DateTime ObtainedTimestamp;

    /// <summary>The greatest date while it is not being hatched.</summary>
    public DateTime StartUnlockingTimestamp;
}
