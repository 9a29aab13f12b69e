/*
 * Has a single value, 0, which is also the default of a message's Type.
 */
namespace MonsterFive;

public enum PlayerInboxMessageTypes
{
    SEASON_END_REWARD,
}
