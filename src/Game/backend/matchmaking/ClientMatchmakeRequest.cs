namespace MonsterFive;

/// <summary>Asks how far the search of a ticket is.</summary>
public class ClientMatchmakeRequest
{
    public string Ticket;
}
