/*
 * Lists the kinds of movement; Insta, being zero, is the default.
 */
namespace MonsterFive;

public enum MovementType
{
    Insta,
    Melee,
    Charge,
    Projectile,
    Disconnected_Projectile,
    Beam,
    Explosion,
    Custom,
}
