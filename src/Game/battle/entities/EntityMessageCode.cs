/*
 * Numbers the messages about shapes; sender and receiver must agree on these values.
 */
namespace MonsterFive;

public static class EntityMessageCode
{
    public const ushort Updated = 701;
    public const ushort Destroyed = 702;
    public const ushort CollisionEnter = 703;

    /// <summary>Clients ignore it.</summary>
    public const ushort CollisionExit = 704;
}
