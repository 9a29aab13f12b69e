namespace MonsterFive;

public class ClientMatchmakeResponse
{
    public PlayerMatchmakingStatus Status;
    public string? ErrorMessage;
    public string? InfoMessage;
    /// <summary>Set when the match is made.</summary>
    public string? ServerAddress;
    public int ServerPort;
    public string? RoomUID;
    public string? Ticket;
    public string? ArenaId;
    public List<MatchMakingPlayerData>? EnemiesPlayerData;
}
