namespace MonsterFive;

/// <summary>A chest or egg whose time is running, as the back end tells it.</summary>
public class UnlockingContainerData
{
    public string containerItemInstanceId;

    /// <summary>A time without a zone is UTC.</summary>
    public DateTime startUnlockingTime;
}
