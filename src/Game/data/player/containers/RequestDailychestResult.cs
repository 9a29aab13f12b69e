namespace MonsterFive;

/// <summary>Answer to the request for the daily chest.</summary>
public class RequestDailychestResult
{
    public bool success;
    public List<ItemInstanceData>? data;
    public string message;
    public string newKoChestTimerOrigin;
    public int killsCounter;
}
