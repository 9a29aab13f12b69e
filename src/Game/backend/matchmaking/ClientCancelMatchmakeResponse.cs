/*
 * Tells whether the search was cancelled; FacadeMatchmakingService answers true at once.
 */
namespace MonsterFive;

public class ClientCancelMatchmakeResponse
{
    public bool Cancelled;
}
