/*
 * Holds the ticket of the search to cancel, which HttpMatchmakingService posts as JSON.
 */
namespace MonsterFive;

public class ClientCancelMatchmakeRequest
{
    public string Ticket;
}
