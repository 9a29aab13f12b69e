using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>What the default script and the room do with each kind of row that has no class of its own.</summary>
public sealed class ShotTests : DuelTest
{
    private const int Damage = 10;

    private static int Lost(DuelSide side) => side.Shown.maxHP - side.Shown.CurHP;

    [Theory]
    [InlineData(MovementType.Insta, 1)]
    [InlineData(MovementType.Charge, 1)]
    [InlineData(MovementType.Custom, 1)]
    [InlineData(MovementType.Projectile, 1)]
    [InlineData(MovementType.Disconnected_Projectile, 1)]
    [InlineData(MovementType.Explosion, 1)]
    [InlineData(MovementType.Beam, 3)]
    public void EveryMovementHitsUnlessItIsDodged(MovementType movement, int hits)
    {
        var row = AddRow(CreateRow(movement));
        Start();
        Own.Equip(row);
        Perform(Own, 0);
        Play(1);
        Assert.Equal(hits * Damage, Lost(Enemy));

        var countMisses = CountMisses(Enemy);
        BuffControllerBase.FindDef("Sidestep")!.lifeTimeInSecs = 10;
        Enemy.GiveBuff("Sidestep");
        Perform(Own, 0);
        Play(1);
        Assert.Equal((hits * Damage, 1, 0), (Lost(Enemy), countMisses(), Lost(Own)));
        Assert.Empty(Room.Shots.All);
        AssertNoErrors();
    }

    [Theory]
    [InlineData(MovementType.Melee)]
    [InlineData(MovementType.Projectile)]
    public void ASkillShowsThatItMissesAMonsterThatIsStillArrivingButNotAFallenOne(MovementType movement)
    {
        var row = AddRow(CreateRow(movement));
        Start();
        Own.Equip(row);
        var countMisses = CountMisses(Enemy);
        Own.Use(0);
        Play(0.4f);
        Enemy.Kill();
        PlayUntil(() => Own.IsIdle);
        Assert.Equal(0, countMisses());

        PlayUntil(() => Enemy.Served.CurrentStateTag == StateTags.SPAWN);
        Own.Use(0);
        PlayUntil(() => Own.IsIdle);
        Assert.Equal((StateTags.SPAWN, 1, 0), (Enemy.Served.CurrentStateTag, countMisses(), Lost(Enemy)));
        AssertNoErrors();
    }

    [Theory]
    [InlineData(MovementType.Projectile, 0)]
    [InlineData(MovementType.Beam, 0)]
    [InlineData(MovementType.Disconnected_Projectile, Damage)]
    public void OnlyADisconnectedShotOutlivesItsCastersDeathAndAJoiningClientSeesEach(MovementType movement, int damage)
    {
        var row = AddRow(CreateRow(movement));
        Start();
        Enemy.Equip(row);
        Enemy.Use(0);
        PlayUntil(() => Room.Shots.All.Any());
        Rejoin();
        Play(0.1f);
        Enemy.Kill();
        Play(2);
        Assert.Equal(damage, Lost(Own));
        AssertNoErrors();
    }

    [Theory]
    [InlineData(1, Damage)]
    [InlineData(2, 0)]
    public void AStrongerShotDestroysAWeakerOne(float power, int damageTaken)
    {
        var strong = CreateRow(MovementType.Projectile);
        strong.projectileMovementParams!.projectilePower = power;
        Start();
        Own.Equip(AddRow(strong));
        Enemy.Equip(AddRow(CreateRow(MovementType.Projectile)));
        Enemy.Use(0);
        Perform(Own, 0);
        Assert.Equal((Damage, damageTaken), (Lost(Enemy), Lost(Own)));
    }

    [Fact]
    public void ASkillForAllHitsBothAndMayFellItsCaster()
    {
        var row = CreateRow(MovementType.Insta);
        row.targetType = SkillDef.TargetType.All;
        Start();
        Own.Equip(AddRow(row));
        Own.Hurt(Own.Served.CurHP - 1);
        Perform(Own, 0);
        Assert.Equal(("own1", Damage), (Own.Shown.Data.monsterUID, Lost(Enemy)));
        AssertNoErrors();
    }

    private static Func<int> CountMisses(DuelSide side)
    {
        var misses = 0;
        side.Shown.EventDamageReceived += damage => misses += damage.HasFlag(MonsterController.DamageEventData.DamageFlags.Dodged) ? 1 : 0;
        return () => misses;
    }

    private static SkillDef CreateRow(MovementType movement) => new()
    {
        movementType = movement,
        castTime = 0.5f,
        attackTime = 0.5f,
        custom = new() { ["damage"] = new JValue(Damage) },
        projectileMovementParams = new() { projectileEntityRadius = 0.4f, projectileSpeed = 18, flightTime = 0.8f },
        movementParams = new() { projectileEntityRadius = 0.5f, flightTime = 0.5f, effectPeriod = 0.2f, curveName = "Melee_Standard" },
    };
}
