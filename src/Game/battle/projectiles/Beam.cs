using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A lasting ray from one monster towards another. The server moves its shape and decides what it does.</summary>
public class Beam : ICollideable
{
    public int boundEntityId;
    public int skillId;

    /// <summary>Projectiles of less power do not count for it.</summary>
    public float mPower;
    public Vector3 targetPos;
    public MonsterController? Caster;
    public MonsterController? Target;

    /// <summary>Seconds since it started. Only the server counts them.</summary>
    public float beamTimer;

    /// <summary>It has been told to end, at <see cref="startDestructionTime"/> of its timer.</summary>
    public bool beingDestroyed;
    public float startDestructionTime;

    /// <summary>What its shape touches now; a shape may be listed twice.</summary>
    public readonly List<BattleEntity?> mCollidingEntities = [];

    /// <summary>The monsters among them, each once.</summary>
    public readonly List<MonsterController> mCollidingMonsters = [];

    public BattleEntity? Entity { get; set; }

    public SkillDef? SkillDef { get; set; }

    /// <summary>The horizontal unit vector from home to home.</summary>
    public Vector3 mBeamDirection { get; private set; }

    /// <summary>Units a second at which it reaches its target in the skill's flight time.</summary>
    public float mFlightSpeed { get; private set; }

    /// <summary>On the server: the beam of a skill, whose tip is still at the caster.</summary>
    /// <param name="entityId">For its shape.</param>
    public static Beam Create(SkillControllerBase skill, MonsterController target, int entityId)
    {
        var def = skill.SkillDef!;
        var beam = new Beam
        {
            boundEntityId = entityId,
            skillId = def.id,
            mPower = def.projectileMovementParams?.projectilePower ?? 1,
            targetPos = target.InitialPosition,
            Caster = skill.mMonster,
            Target = target,
            SkillDef = def,
        };
        beam.CreateBeamEntity();
        beam.FollowEntity();
        return beam;
    }

    /// <summary>On a client: finds its skill and begins to follow its shape. Monsters and shape must be set.</summary>
    /// <exception cref="InvalidDataException">The game's data has no such skill.</exception>
    public void ClientInitialize(int skillId)
    {
        SkillDef = GameDataManager.Instance.SkillDefs.GetValueOrDefault(skillId)
            ?? throw new InvalidDataException($"A beam comes from the unknown skill {skillId}");
        FollowEntity();
    }

    /// <summary>Takes its speed from where its shape is now.</summary>
    public void InitializeMotion() =>
        mFlightSpeed = Vector3.Distance(Entity!.Position, Target!.InitialPosition) / (SkillDef?.movementParams?.flightTime ?? 0);

    /// <summary>A step of the server. Clients get all they need from its shape.</summary>
    public void OnUpdate(float dt) => beamTimer += dt;

    /// <summary>No beam of this game slows whoever runs through it.</summary>
    public void SlowDownMonsterMovement(MonsterController monster) { }

    /// <inheritdoc cref="SlowDownMonsterMovement"/>
    public void UndoSlowDownMonsterMovement(MonsterController monster) { }

    public void StartDestroying()
    {
        beingDestroyed = true;
        startDestructionTime = beamTimer;
    }

    public IScaledDef? GetBattleEffectorData() => SkillDef;

    /// <summary>Light passes through.</summary>
    public bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) =>
        battleEffectorData?.Attribute != MonsterDef.Attribute.Light;

    /// <summary>Stops listening to its shape, which may live on.</summary>
    public void ExternalDestroy()
    {
        if (Entity == null)
            return;
        Entity.CollisionEntered -= OnEntityCollisionEnter;
        Entity.CollisionExited -= OnEntityCollisionExit;
    }

    private void CreateBeamEntity()
    {
        var body = Caster!.DynamicEntity!;
        Entity = new SphereEntity
        {
            id = boundEntityId,
            collisionType = BattleEntity.CollisionType.PROJECTILE,
            collideable = this,
            Position = body.Position,
            Radius = SkillDef!.movementParams?.projectileEntityRadius ?? 0,
            ignoreCollisionIds = { body.id },
        };
    }

    private void FollowEntity()
    {
        Entity!.CollisionEntered += OnEntityCollisionEnter;
        Entity.CollisionExited += OnEntityCollisionExit;
        var way = Target!.OriginEntity!.Position - Caster!.OriginEntity!.Position;
        mBeamDirection = MathX.Normalize(way with { Y = 0 });
        InitializeMotion();
    }

    private void OnEntityCollisionEnter(BattleEntity caller, BattleEntity? collidedEntity, Vector3 position)
    {
        if (collidedEntity?.collideable is Projectile projectile && projectile.mPower < mPower)
            return;
        mCollidingEntities.Add(collidedEntity);
        if (collidedEntity?.collideable is MonsterController monster && !mCollidingMonsters.Contains(monster))
            mCollidingMonsters.Add(monster);
    }

    private void OnEntityCollisionExit(BattleEntity caller, BattleEntity? collidedEntity)
    {
        mCollidingEntities.Remove(collidedEntity);
        if (collidedEntity?.collideable is MonsterController monster)
            mCollidingMonsters.Remove(monster);
    }
}
