/*
 * Numbers the join message; as a const it is compiled into its users.
 */
namespace MonsterFive;

public static class MessageCode
{
    public const ushort Join = 100;
}
