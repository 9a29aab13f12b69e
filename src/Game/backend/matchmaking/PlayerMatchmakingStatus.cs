/*
 * Names the stages and failures of a player's matchmaking; EMPTY_RESPONSE is 0 and so the default.
 */
namespace MonsterFive;

public enum PlayerMatchmakingStatus
{
    EMPTY_RESPONSE,
    NOT_INITIALIZED,
    INITIALIZING,
    WAITING_FOR_PARTY,
    WAITING_FOR_MATCH,
    MATCHED,
    IN_GAME,
    ERROR,
    JOIN_ERROR,
    INAVLID_TICKET,
}
