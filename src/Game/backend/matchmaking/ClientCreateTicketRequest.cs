namespace MonsterFive;

public class ClientCreateTicketRequest
{
    public string AuthToken;
    public string ClientVersion;
    public GameMode GameMode;
    /// <summary>Empty for an open search; two friends send the same text.</summary>
    public string PartyPass;
    public int PartyMembersCount;
    public bool IgnoreBots;
    /// <summary>Round trip in milliseconds by region code.</summary>
    public Dictionary<string, int>? RegionalLatency;
}
