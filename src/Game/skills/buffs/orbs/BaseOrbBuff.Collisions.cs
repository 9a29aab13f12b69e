using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What an orb reacts to, and where on the circle it starts. Only the server calls this.</summary>
public partial class BaseOrbBuff
{
    /// <summary>Kept free on each side of an orb.</summary>
    private const float EpsilonDegrees = 5;
    private const float SearchStepDegrees = 5;
    private const int SearchAttempts = 71;

    private bool _reactsToEnemyProjectiles;
    private bool _reactsToAllyProjectiles;
    private bool _reactsToEnemyOrbs;
    private bool _reactsToAllyOrbs;

    public BuffDef? VortexExplosionBuffDef => field ??= FindDef(nameof(VortexExplosionBuff));

    public BuffDef? SuperOrbBuffDef => field ??= FindDef(nameof(SuperOrbBuff));

    public BuffDef? WaterOrbBuffDef => field ??= FindDef(nameof(WaterOrbBuff));

    public BuffDef? FireOrbBuffDef => field ??= FindDef(nameof(FireOrbBuff));

    public BuffDef? EvilOrbBuffDef => field ??= FindDef(nameof(EvilOrbBuff));

    public BuffDef? ElectricOrbBuffDef => field ??= FindDef(nameof(ElectricOrbBuff));

    public BuffDef? RockOrbBuffDef => field ??= FindDef(nameof(RockOrbBuff));

    /// <summary>Meeting the enemy is its end.</summary>
    public bool ExplodesOnEnemyCollision { get; private set; }

    /// <summary>Whether two arcs overlap. Each runs from its first bound to its second, in degrees.</summary>
    public static bool intervalsIntersect(float a1, float a2, float b1, float b2)
    {
        a1 = Wrap(a1);
        a2 = Wrap(a2);
        b1 = Wrap(b1);
        b2 = Wrap(b2);
        return pointInInterval(a1, b1, b2) || pointInInterval(a2, b1, b2) || pointInInterval(b1, a1, a2) || pointInInterval(b2, a1, a2);
    }

    /// <summary>An arc whose first bound is the greater one runs through 0.</summary>
    public static bool pointInInterval(float b, float a1, float a2) => a1 <= a2 ? a1 <= b && b <= a2 : b >= a1 || b <= a2;

    /// <summary>The row's angle, or the first one below it at which this orb touches none of the others.</summary>
    public float FindSpawnAngle(List<BaseOrbBuff> existingOrbs)
    {
        var half = EpsilonDegrees + float.RadiansToDegrees(MathF.Atan(_orbScale / OrbitRadius));
        var candidate = _spawnAngle;
        CurrentAngle %= FullCircle;
        for (var attempt = 0; attempt < SearchAttempts; attempt++)
        {
            if (candidate < 0)
                candidate += FullCircle;
            if (!existingOrbs.Exists(orb => Touches(orb.CurrentAngle)))
                return candidate;
            candidate -= SearchStepDegrees;
        }
        Log.Error("Something went wrong looking ofr a valid angle");
        return FullCircle;

        bool Touches(float angle) => intervalsIntersect(candidate - half, candidate + half, angle - half, angle + half);
    }

    public void OnOrbCollisionBase(BattleEntity orbEntity, BattleEntity otherEntity, Vector3 collisionCoords) =>
        OnOrbCollision(orbEntity, otherEntity, collisionCoords);

    /// <summary>True for the kinds of projectile that the orb ignores.</summary>
    public bool ShouldAvoidCollision(Projectile collidedProjectile)
    {
        if (IsOrb(collidedProjectile))
            return !(IsFromAlly(collidedProjectile) ? _reactsToAllyOrbs : _reactsToEnemyOrbs);
        return !(IsFromAlly(collidedProjectile) ? _reactsToAllyProjectiles : _reactsToEnemyProjectiles);
    }

    public bool IsFromAlly(Projectile projectile) =>
        projectile.CasterMonster?.DynamicEntity?.id == OrbProjectile?.CasterMonster?.DynamicEntity?.id;

    public bool IsFromEnemy(Projectile projectile) => !IsFromAlly(projectile);

    public bool IsOrb(Projectile projectile)
    {
        BuffDef?[] orbs = [SuperOrbBuffDef, WaterOrbBuffDef, FireOrbBuffDef, EvilOrbBuffDef, ElectricOrbBuffDef, RockOrbBuffDef];
        return Array.Exists(orbs, orb => orb?.ID == projectile.effectorId);
    }

    public bool EntityIsEnemy(BattleEntity entity) => IsBodyOf(_opponent, entity);

    public bool EntityIsAlly(BattleEntity entity) => IsBodyOf(OrbProjectile?.CasterMonster, entity);

    /// <summary>On the server: the orb has begun to touch a monster, or a projectile that it reacts to.</summary>
    protected virtual void OnOrbCollision(BattleEntity orbEntity, BattleEntity otherEntity, Vector3 collisionCoords) { }

    // An orb that goes round the other way has angles down to -360, and its arc begins below that.
    private static float Wrap(float degrees) => (degrees % FullCircle + FullCircle) % FullCircle;

    private static bool IsBodyOf(MonsterController? monster, BattleEntity entity) =>
        entity.collisionType == BattleEntity.CollisionType.MONSTER && entity.id == monster?.DynamicEntity?.id;

    private void ReadReactions()
    {
        _reactsToEnemyProjectiles = Def.GetCustomDataBool("reactsToEnemyProjectiles");
        _reactsToAllyProjectiles = Def.GetCustomDataBool("reactsToAllyProjectiles");
        _reactsToEnemyOrbs = Def.GetCustomDataBool("reactsToEnemyOrbs");
        _reactsToAllyOrbs = Def.GetCustomDataBool("reactsToAllyOrbs");
        ExplodesOnEnemyCollision = Def.GetCustomDataBool("explodesOnEnemyCollision");
    }
}
