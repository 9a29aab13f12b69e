/*
 * Checks projectiles in two ways: some tests serialize a served projectile and look at what the
 * client builds from the message, others call OnUpdate on the served one and follow its motion.
 * The constructor defines one skill for each kind of movement and fills _spawned and Heard from
 * the client's battle events. Serve builds the projectile, with entity id 70 and a speed of 20,
 * and Send passes it through the connection to the client's handlers.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>Projectiles fly from the local player's monster at z = -7 to the other one at 7, whose body is 1 deep.</summary>
public sealed class ProjectileTests : BattleTest
{
    private const int Spark = 50;
    private const int Blast = 51;
    private const int Orb = 52;
    private const int EntityId = 70;

    private readonly List<Projectile> _spawned = [];

    public ProjectileTests()
    {
        foreach (var (id, type) in new[] { (Spark, MovementType.Projectile), (Blast, MovementType.Explosion), (Orb, MovementType.Custom) })
        {
            var flight = new ProjectileMovementParams { type = type, projectileEntityRadius = 1, flightTime = 0.8f };
            GameDataManager.Instance.SkillDefs[id] = new() { id = id, projectileMovementParams = flight };
        }
        NetClient.RegisterHandler(ProjectileMessageCode.Created, ProjectileMessage.OnCreated);
        NetClient.RegisterHandler(ProjectileMessageCode.Destroyed, ProjectileMessage.OnDestroyed);
        BattleEvents.ClientOnProjectileSpawned.Add(_spawned.Add);
        BattleEvents.ClientOnProjectileDestroyed.Add(projectile => Heard.Add($"{projectile.boundEntityId} ends"));
    }

    /// <summary>
    /// Each row spoils one value of an otherwise valid projectile. Entity 10 is the box of the
    /// first monster, where a projectile needs a sphere.
    /// </summary>
    public static TheoryData<string, Action<Projectile>> Impossible => new()
    {
        { "unknown skill", served => served.effectorId = 999 },
        { "unknown buff", served => served.sourceType = EffectorType.BUFF },
        { "a monster's body as its shape", served => served.boundEntityId = 10 },
    };

    [Fact]
    public void AProjectileComesWithItsShape()
    {
        var served = Serve(Spark);
        Send(served, ProjectileMessageCode.Created);
        var projectile = Assert.Single(_spawned);
        Assert.Equal((Mine, Theirs, Battle), (projectile.CasterMonster, projectile.TargetMonster, projectile.Battle));
        Assert.Equal((served.Position, served.Position), (projectile.InitialPosition, projectile.Position));
        var shape = Assert.IsType<SphereEntity>(BattleEntitySystem.Find(EntityId));
        Assert.Equal((1, BattleEntity.CollisionType.PROJECTILE), (shape.Radius, shape.collisionType));
        Assert.Equal((projectile, shape), (shape.collideable, projectile.Entity));
        Assert.False(projectile.CanCollideWith(null, null));

        ((SphereEntity)served.Entity!).Radius = 2;
        // A second message with the same entity id updates the sphere that is already there
        // instead of adding another, but it still makes a new projectile.
        Send(served, ProjectileMessageCode.Created);
        Assert.Equal((2, shape), (shape.Radius, _spawned[1].Entity));
    }

    [Fact]
    public void TheEndOfAProjectileNeverBringsItsShapeBack()
    {
        var served = Serve(Spark);
        Send(served, ProjectileMessageCode.Created);
        // The message about the end carries the whole projectile, just as the first one does, so
        // reading it could put the removed sphere back.
        BattleEntitySystem.Remove(EntityId);
        Send(served, ProjectileMessageCode.Destroyed);
        Assert.Equal("70 ends", TakeHeard());
        Assert.Null(BattleEntitySystem.Find(EntityId));
    }

    [Theory, MemberData(nameof(Impossible))]
    public void AnImpossibleProjectileIsDropped(string what, Action<Projectile> spoil)
    {
        var known = BattleEntitySystem.entities.Count;
        var served = Serve(Spark);
        spoil(served);
        Send(served, ProjectileMessageCode.Created);
        Assert.True(_spawned.Count == 0 && BattleEntitySystem.entities.Count == known, what);
        Assert.Single(Logged, line => line.StartsWith("Error: [NetClient] a message was dropped"));
    }

    [Fact]
    public void AMissileFliesStraightAndMissesOnceItsRearIsPastTheTarget()
    {
        var missile = Serve(Spark);
        missile.OnUpdate(0.05f);
        Assert.Equal(new Vector3(0, 1.5f, -6), missile.Position);
        // One step covers 20 * 0.05 = 1. From 7.4 the middle comes to 8.4 and the rear, one radius
        // behind, to 7.4, still short of the target's back at 7 + 0.5. The next step takes the
        // rear to 8.4, which is past it.
        missile.Entity!.Position = new(0, 1.5f, 7.4f);
        missile.OnUpdate(0.05f);
        Assert.False(missile.HasMissed());
        missile.OnUpdate(0.05f);
        Assert.True(missile.HasMissed());
    }

    [Fact]
    public void AnExplosionGrowsForItsTimeAndIsHarmlessWhenTooBig()
    {
        var blast = Serve(Blast);
        var shape = (SphereEntity)blast.Entity!;
        // Serve starts a blast at zero, so this position can come from nowhere but the caster's
        // body.
        Assert.Equal(Mine.DynamicEntity!.Position, blast.Position);
        // The radius grows from 1 by the speed: 1 + 20 * 0.6 = 13, then 1 + 20 * 0.75 = 16, by
        // which time collisions are off. Growth ends with the flight time of 0.8 s, at about 17,
        // so a further second adds no more than that.
        Run(0.6f);
        Assert.Equal((13f, true, false), (MathF.Round(shape.Radius, 2), shape.CollisionsEnabled, blast.HasMissed()));
        Run(0.15f);
        Assert.Equal((16f, false, true), (MathF.Round(shape.Radius, 2), shape.CollisionsEnabled, blast.HasMissed()));
        Run(1);
        Assert.InRange(shape.Radius, 16, 17.1f);

        void Run(float seconds)
        {
            // The small remainder keeps rounding errors from adding a step.
            for (var left = seconds; left > 0.001f; left -= 0.05f)
                blast.OnUpdate(0.05f);
        }
    }

    [Fact]
    public void ACustomProjectileIsLeftToItsSkill()
    {
        var orb = Serve(Orb);
        // This is far behind the target at 7, where a missile would count as missed.
        orb.Entity!.Position = new(0, 0, 15);
        orb.OnUpdate(1);
        Assert.Equal((new Vector3(0, 0, 15), false), (orb.Position, orb.HasMissed()));
    }

    [Theory]
    [InlineData(Spark)]
    [InlineData(Blast)]
    public void AStepAllocatesNothing(int skill)
    {
        var projectile = Serve(skill);
        // The first update may allocate things that are needed once, so it runs before the
        // measurement. The 20 steps then last 1 s, which takes the missile past its target and the
        // blast beyond its flight time.
        projectile.OnUpdate(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            projectile.OnUpdate(0.05f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static Vector3 Start => new(0, 1.5f, -7);

    private Projectile Serve(int skill)
    {
        var projectile = new Projectile
        {
            boundEntityId = EntityId,
            effectorId = skill,
            BattleEffectData = GameDataManager.Instance.SkillDefs[skill],
            Speed = 20,
            Direction = Vector3.UnitZ,
            CasterMonster = ServedMine,
            TargetMonster = ServedMonsters[1],
            Entity = new SphereEntity { id = EntityId, Radius = 1 },
        };
        projectile.InitializeMotion(skill == Blast ? Vector3.Zero : Start);
        return projectile;
    }

    private void Send(Projectile served, ushort code) =>
        OnServer(() => Connection.Send(code, writer => ProjectileMessage.Serialize(writer, served)));
}
