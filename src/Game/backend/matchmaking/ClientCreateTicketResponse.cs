namespace MonsterFive;

public class ClientCreateTicketResponse
{
    public string? Ticket;
    public string? ErrorMessage;
    public PlayerMatchmakingStatus Status;
}
