/*
 * Lists projectile shapes; an unset shape is Sphere, the zero value.
 */
namespace MonsterFive;

public enum ProjectileShape
{
    Sphere,
    Box,
}
