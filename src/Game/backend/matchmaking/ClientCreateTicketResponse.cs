namespace MonsterFive;

public class ClientCreateTicketResponse
{
    /// <summary>The error message for a session that the servers no longer know.</summary>
    public const string SessionEnded = "The session is unknown or has ended";

    public string? Ticket;
    public string? ErrorMessage;
    public PlayerMatchmakingStatus Status;
}
