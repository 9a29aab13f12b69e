/*
 * Tells the receiver whether ProjectileMessage should spawn or end a projectile.
 */
namespace MonsterFive;

public static class ProjectileMessageCode
{
    public const ushort Created = 800;
    public const ushort Destroyed = 802;
}
