using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A missile or a growing explosion. The server decides what it hits; clients fly it in between.</summary>
public class Projectile : ICollideable
{
    /// <summary>An explosion that has grown so far hits nobody any more.</summary>
    private const float MaxHitRadius = 14.5f;

    public int boundEntityId;
    public EffectorType sourceType;

    /// <summary>Id of the skill or buff that fired it.</summary>
    public int effectorId;

    /// <summary>Decides who wins when projectiles and beams meet.</summary>
    public float mPower;

    /// <summary>Units a second; of an explosion, the growth of its radius.</summary>
    public float Speed;

    /// <summary>Ids of the shapes that it has already had its effect on.</summary>
    public readonly List<int> mAffectedEntities = [];
    public bool isAlive = true;
    public bool continueOnCollision;
    public Vector3 InitialPosition;

    /// <summary>A unit vector.</summary>
    public Vector3 Direction;
    public Vector3 Up = Vector3.UnitY;
    public MonsterController? CasterMonster;
    public MonsterController? TargetMonster;

    private float _age;
    private bool _missed;

    public BattleEntity? Entity { get; set; }

    public Vector3 Position => Entity?.Position ?? InitialPosition;

    public Battle? Battle { get; set; }

    /// <summary>What fired it, where that is known: on the server.</summary>
    public IBattleEffector? BattleEffector { get; set; }

    /// <summary>The skill or buff that says how it moves.</summary>
    public IScaledDef? BattleEffectData { get; set; }

    /// <summary>Straight ahead, growing on the spot, or custom: then the skill's or buff's own behaviour moves it.</summary>
    public MovementType MovementType => GetMovementType(BattleEffectData);

    /// <summary>How the projectiles of a skill or buff move.</summary>
    public static MovementType GetMovementType(IScaledDef? def) => def?.ProjectileMovementParams is { type: not MovementType.Insta } flight
        ? flight.type
        : def?.MovementType ?? MovementType.Insta;

    /// <summary>On the server: what the owner of a skill or buff fires at another monster.</summary>
    /// <param name="entityId">For its shape.</param>
    public static Projectile Create(IBattleEffector effector, MonsterController target, int entityId)
    {
        var def = effector.BattleEffectorData!;
        var caster = effector.OwnerMonster!;
        var flight = def.ProjectileMovementParams ?? new();
        BattleEntity shape = flight.projectileShape == ProjectileShape.Box
            ? new BoxEntity
            {
                Width = flight.projectileEntityWidth,
                Height = flight.projectileEntityHeight,
                Depth = flight.projectileEntityDepth,
            }
            : new SphereEntity { Radius = flight.projectileEntityRadius };
        var start = GetStart(flight, caster, target, shape);
        var aim = target.GetTrackeableEntity()!.Position;
        var way = (flight.aimToTheFeet ? aim with { Y = 0 } : aim) - start;
        if (flight.flyHorizontal && !IsAirborne(caster))
            way.Y = 0;
        var projectile = new Projectile
        {
            boundEntityId = entityId,
            sourceType = effector is BuffControllerBase ? EffectorType.BUFF : EffectorType.SKILL,
            effectorId = def.ID,
            mPower = flight.projectilePower,
            Speed = flight.projectileSpeed,
            continueOnCollision = flight.continueOnCollision,
            Entity = shape,
            Direction = MathX.Normalize(way),
            Battle = caster.CurrentBattle,
            CasterMonster = caster,
            TargetMonster = target,
            BattleEffector = effector,
            BattleEffectData = def,
        };
        shape.id = entityId;
        shape.collisionType = BattleEntity.CollisionType.PROJECTILE;
        shape.collideable = projectile;
        shape.ignoreCollisionIds.Add(caster.DynamicEntity!.id);
        projectile.InitializeMotion(start);
        return projectile;
    }

    /// <summary>Whether it has flown past its target without any effect.</summary>
    public bool HasMissed() => _missed;

    public IScaledDef? GetBattleEffectorData() => BattleEffectData;

    /// <summary>Only the server lets it collide, and light passes through all other skills and buffs.</summary>
    public bool CanCollideWith(BattleEntity? entity, IScaledDef? otherEntity_battleEffectordata) =>
        NetUtils.IsServer && (otherEntity_battleEffectordata == null || BattleEffectData?.Attribute != MonsterDef.Attribute.Light);

    /// <summary>On a client: finds the skill or buff that fired it, and puts it where it starts. Its shape must be set.</summary>
    /// <exception cref="InvalidDataException">The game's data has none of this id.</exception>
    public void ClientInitialize(int id, Vector3 customPosition)
    {
        var data = GameDataManager.Instance;
        IScaledDef? def = sourceType == EffectorType.BUFF ? data.BuffDefs.GetValueOrDefault(id) : data.SkillDefs.GetValueOrDefault(id);
        BattleEffectData = def ?? throw new InvalidDataException($"A projectile comes from the unknown {sourceType} {id}");
        InitializeMotion(customPosition);
    }

    /// <summary>Puts it where it starts. Its shape and <see cref="BattleEffectData"/> must be set.</summary>
    /// <param name="customPosition">Zero lets an explosion start at its caster.</param>
    public void InitializeMotion(Vector3 customPosition)
    {
        var type = MovementType;
        if (type == MovementType.Explosion)
        {
            if (Entity is not SphereEntity)
                Log.Error("[Projectile] - Explosions only support spherical entities");
            if (CasterMonster?.DynamicEntity is { } caster)
                Place(caster.Position);
        }
        else if (type is not (MovementType.Projectile or MovementType.Disconnected_Projectile or MovementType.Custom))
        {
            Log.Error("[Projectile] - a projectile object has been created with a skill that doesn't define projectile movements");
        }
        if (MathX.AreEqual(customPosition, Vector3.Zero))
            return;
        Place(customPosition);
        InitialPosition = customPosition;
    }

    public void OnUpdate(float dt)
    {
        if (!isAlive || Entity is not { } entity)
            return;
        _age += dt;
        switch (MovementType)
        {
            case MovementType.Projectile or MovementType.Disconnected_Projectile:
                entity.Position += Direction * (dt * Speed);
                _missed |= IsBeyondTarget(-entity.GetDepth() / 2);
                break;
            case MovementType.Explosion:
                Grow(entity);
                _missed |= IsBeyondTarget(entity.GetDepth() / 2);
                break;
        }
    }

    // From up there a level shot would pass over every target.
    private static bool IsAirborne(MonsterController monster) => monster.DynamicEntity!.Position.Y > monster.GetEntityHeight();

    // A positive offset along z leads towards the target's side.
    private static Vector3 GetStart(ProjectileMovementParams flight, MonsterController caster, MonsterController target, BattleEntity shape)
    {
        var start = flight.spawnRelativeToEnemy ? target.GetTrackeableEntity()!.Position : caster.DynamicEntity!.Position;
        if (flight.startOnGround)
            start.Y = shape.GetHeight() / 2;
        var forward = MathX.Sign(target.InitialPosition.Z - caster.InitialPosition.Z);
        return start + new Vector3(flight.offsetX, flight.offsetY, forward * flight.offsetZ);
    }

    private void Place(Vector3 position)
    {
        if (Entity != null)
            Entity.Position = Entity.positionAtFrameBeginning = position;
    }

    private void Grow(BattleEntity entity)
    {
        if (entity is not SphereEntity sphere || BattleEffectData?.ProjectileMovementParams is not { } growth || _age > growth.flightTime)
            return;
        sphere.Radius = growth.projectileEntityRadius + Speed * _age;
        if (sphere.Radius > MaxHitRadius)
            sphere.CollisionsEnabled = false;
    }

    /// <param name="ahead">How far before its centre is the part of the projectile that has to pass.</param>
    private bool IsBeyondTarget(float ahead)
    {
        if (mAffectedEntities.Count > 0 || TargetMonster is not { OriginEntity: { } home, DynamicEntity: { } body })
            return false;
        return Vector3.Dot(home.Position - Position, Direction) + body.GetDepth() / 2 < ahead;
    }
}
