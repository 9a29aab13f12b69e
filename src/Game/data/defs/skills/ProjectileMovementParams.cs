/*
 * Groups the settings of one projectile, with defaults for fields that are left unset: it collides
 * with monsters, walls and other projectiles, flies horizontally and has a power of 1.
 */
namespace MonsterFive;

/// <summary>How a projectile is shaped, flies and collides.</summary>
public class ProjectileMovementParams
{
    /// <summary>
    /// Insta unless set; SkillDef holds a movement type of its own, which nothing here keeps equal
    /// to this one.
    /// </summary>
    public MovementType type;
    public ProjectileShape projectileShape;
    public float projectileEntityHeight;
    public float projectileEntityWidth;
    public float projectileEntityDepth;
    public float projectileEntityRadius;
    public float projectileSpeed;
    public float flightTime;
    public bool isAreaOfEffect;
    public bool collidesWithMonsters = true;
    public bool collidesWithOtherProjectiles = true;
    public bool continueOnCollision;
    public bool aimToTheFeet;
    public bool flyHorizontal = true;
    public float effectPeriod;
    public bool collideWithGround;
    public bool collideWithWalls = true;
    public bool startOnGround;
    public bool spawnRelativeToEnemy;
    public float offsetX;
    public float offsetY;
    public float offsetZ;
    public float projectilePower = 1;
    public bool customCollisionHandler;
}
