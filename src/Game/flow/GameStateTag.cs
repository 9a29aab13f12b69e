/*
 * Keys for the state machine's pool, with NOSTATE reported while no state is set.
 */
namespace MonsterFive;

public enum GameStateTag
{
    NOSTATE,
    INIT,
    AUTHENTICATION,
    CLIENT_GAMEDATA_RETRIEVAL,
    SYSTEM_AVAILABILITY_CHECK,
    IN_MENU,
    IN_BATTLE,
    ERROR,
}
