namespace MonsterFive;

public class ClientMatchmakeResponse
{
    /// <summary>The error message once the friend no longer searches. The game shows it in the player's language.</summary>
    public const string FriendLeft = "friend_left_mm_state";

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

    /// <summary>The other side of a challenge, until it has come. Only our own matchmaker names it.</summary>
    public MatchMakingPlayerData? AwaitedFriend;
}
