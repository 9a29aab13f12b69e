/*
 * Holds the room disconnect code as a compile-time ushort constant.
 */
namespace MonsterFive;

public static class BattleMessageCode
{
    public const ushort RoomDisconnect = 1200;
}
