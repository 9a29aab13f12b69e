using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class OrbTests : BuffDuelTest
{
    private const string Fire = nameof(FireOrbBuff);
    private const string Water = nameof(WaterOrbBuff);
    private const string Electric = nameof(ElectricOrbBuff);
    private const string Rock = nameof(RockOrbBuff);
    private const string Evil = nameof(EvilOrbBuff);
    private const string Super = nameof(SuperOrbBuff);

    [Theory]
    [InlineData(Fire, 3)]
    [InlineData(Super, 3)]
    [InlineData(Electric, 1)]
    [InlineData(Evil, 1)]
    public void AnOrbHitsAnEnemyWhoStaysAtHome(string orb, int hits)
    {
        foreach (var (bearer, victim) in new[] { (Own, Enemy), (Enemy, Own) })
        {
            var before = Lost(victim);
            bearer.GiveBuff(orb);
            PlayUntilEnded(bearer, orb);
            Assert.Equal(hits * ValueOf(orb, "damage"), Lost(victim) - before);
        }
        Assert.Empty(Battle.Projectiles);
    }

    [Theory]
    [InlineData(Fire)]
    [InlineData(Rock)]
    [InlineData(Super)]
    public void TheClientKeepsTheOrbWhereTheServerHasIt(string orb)
    {
        Enemy.GiveBuff(orb);
        AssertSameCourse();
        // By now a bouncing orb circles in the opposite direction.
        Rejoin();
        AssertSameCourse();

        void AssertSameCourse()
        {
            var start = OrbOf(Enemy.Served).OrbProjectile!.Position;
            for (var i = 0; i < 4; i++)
            {
                Play(0.2f);
                Assert.InRange(
                    Vector3.Distance(OrbOf(Enemy.Served).OrbProjectile!.Position, OrbOf(Enemy.Shown).OrbProjectile!.Position),
                    0,
                    0.1f);
            }
            Assert.True(Vector3.Distance(start, OrbOf(Enemy.Served).OrbProjectile!.Position) > 1);
        }
    }

    [Fact]
    public void AnOrbStaysThroughAChangeAndSlidesToTheNewMonstersSize()
    {
        Own.Fighter.Player.MonsterTeam!.GetMonster(1)!.MonsterSkinDataActive = new("3", "base");
        Own.Fighter.Player.MonsterTeam!.GetMonster(1)!.monsterRaceID = "3";
        Own.GiveBuff(Rock);
        var small = OrbOf(Own.Shown).OrbitRadius;
        Own.Change(1);
        PlayUntil(() => Own.Served.CurrentStateTag == StateTags.SPAWN);
        var large = OrbOf(Own.Served).OrbitRadius;
        Assert.True(large > small);
        Play(0.5f);
        Assert.Equal((small + large) / 2, OrbOf(Own.Shown).OrbitRadius, tolerance: 0.03f);
        Play(0.6f);
        Assert.Equal(large, OrbOf(Own.Shown).OrbitRadius);
    }

    [Fact]
    public void ASecondOrbStartsBesideTheFirst()
    {
        Own.GiveBuff(Water);
        Own.GiveBuff(Water);

        Assert.Equal([300f, 265f], Own.Shown.BuffDebuffs.Cast<BaseOrbBuff>().Select(orb => orb.CurrentAngle));
    }

    [Theory]
    [InlineData(-10, 10, 350, 355, true)]
    [InlineData(-10, 10, 11, 349, false)]
    [InlineData(20, 30, 0, 90, true)]
    [InlineData(-370, -350, 5, 20, true)]
    [InlineData(-370, -350, 100, 120, false)]
    public void ArcsOverlapAlsoAcrossZero(float a1, float a2, float b1, float b2, bool expected) =>
        Assert.Equal(expected, BaseOrbBuff.intervalsIntersect(a1, a2, b1, b2));

    [Theory]
    [InlineData("reactsToAllyOrbs", true, true)]
    [InlineData("reactsToEnemyOrbs", false, true)]
    [InlineData("reactsToAllyProjectiles", true, false)]
    [InlineData("reactsToEnemyProjectiles", false, false)]
    public void AnOrbReactsOnlyToTheKindThatItsRowNames(string flag, bool toAlly, bool toOrb)
    {
        foreach (var key in BuffRow(Fire).custom.Keys.Where(key => key.StartsWith("reactsTo")).ToArray())
            BuffRow(Fire).custom[key] = key == flag;
        Own.GiveBuff(Fire);
        var orb = OrbOf(Own.Shown);

        foreach (var caster in new[] { Own, Enemy })
        {
            Assert.Equal(caster == Own, orb.EntityIsAlly(caster.Shown.DynamicEntity!));
            foreach (var row in new[] { BuffRow(Rock), orb.VortexExplosionBuffDef! })
            {
                var other = new Projectile { CasterMonster = caster.Shown, effectorId = row.ID };
                var isNamedKind = toAlly == (caster == Own) && toOrb == (row.name == Rock);
                Assert.Equal(caster == Enemy, orb.IsFromEnemy(other));
                Assert.Equal(!isNamedKind, orb.ShouldAvoidCollision(other));
            }
        }
    }

    [Fact]
    public void AFullCircleHasNoRoomForAnotherOrb()
    {
        Own.GiveBuff(Fire);
        List<BaseOrbBuff> ring = [.. Enumerable.Range(0, 36).Select(place => new FireOrbBuff { CurrentAngle = 10 * place })];
        Assert.Equal(360, OrbOf(Own.Shown).FindSpawnAngle(ring));
        Assert.Contains("valid angle", Logged[^1]);
    }

    [Fact]
    public void ACreationMessageNamesTheProjectileOfAnOrbThatHasNone()
    {
        Own.GiveBuff(Fire);
        var projectile = Battle.Projectiles.Single();
        var late = new FireOrbBuff();
        late.Initialize(Own.Shown, Own.Shown, BuffRow(Fire), creationParam: 0);
        late.OnCreate();
        Assert.Null(late.OrbProjectile);
        var writer = new Engine.PacketWriter();
        new OrbCreationMessage { entityId = projectile.boundEntityId, currentAngle = -30 }.Serialize(writer);

        late.ReceiveMessage(new(writer.ToArray()));

        Assert.Same(projectile, late.OrbProjectile);
        Assert.Equal(-30, late.CurrentAngle);
    }

    [Theory]
    [InlineData("Focus", Electric, 1.3f)]
    [InlineData("FuryBuff", Electric, 1)]
    [InlineData("Focus", Evil, 1)]
    public void OnlySomeBuffsOfItsMakerStrengthenAnOrb(string buff, string orb, float factor)
    {
        Own.GiveBuff(buff);
        Own.GiveBuff(orb);
        PlayUntilEnded(Own, orb);

        Assert.Equal(factor * ValueOf(orb, "damage"), Lost(Enemy), tolerance: 0.51f);
    }

    [Fact]
    public void ADodgedElectricOrbComesRoundAgainAndBreaksOffACast()
    {
        Enemy.GiveBuff("Sidestep");
        Own.GiveBuff(Electric);
        Play(3.2f);
        Assert.Equal(0, Lost(Enemy));
        Begin(Enemy, "CinderSpit");
        PlayUntilEnded(Own, Electric);

        Assert.True(Enemy.IsIdle);
        Assert.Equal(ValueOf(Electric, "damage"), Lost(Enemy));
        Play(2);
        Assert.Equal(0, Lost(Own));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void ARockStopsWeakerShotsAndIsSmashedByStrongerOnes(float power, bool holds)
    {
        Row("CinderSpit").projectileMovementParams!.projectilePower = power;
        HoldInFront(Rock);
        Perform(Enemy, "CinderSpit");

        Assert.Equal(holds, Has(Own, Rock));
        Assert.Equal(holds ? 0 : DamageOf("CinderSpit"), Lost(Own));
    }

    [Fact]
    public void ARockStunsWhoRunsIntoIt()
    {
        HoldInFront(Rock);
        Perform(Enemy, "Claws");

        Assert.Equal(0, Lost(Own));
        Assert.False(Has(Own, Rock));
        Assert.Equal(SkillAvailability.PREVENTED_BY_BUFF, Enemy.Served.Skills[0].CanBeUsed());
    }

    [Fact]
    public void AWaterOrbHealsItsTotalUnlessAShotPopsIt()
    {
        Own.Hurt(200);
        Own.GiveBuff(Water);
        PlayUntilEnded(Own, Water);
        var lost = 200 - ValueOf(Water, "totalHeal");
        Assert.Equal(lost, Lost(Own));

        HoldInFront(Water);
        Perform(Enemy, "CinderSpit");
        Assert.False(Has(Own, Water));
        Assert.InRange(Lost(Own) - DamageOf("CinderSpit"), lost - ValueOf(Water, "totalHeal") / 4, lost);
    }

    [Fact]
    public void AShotSetsOffAnEvilOrbWhichHurtsBothMonstersOnce()
    {
        HoldInFront(Evil);
        Perform(Enemy, "CinderSpit");
        Assert.False(Has(Own, Evil));
        Play(4);

        Assert.Equal(ValueOf(Evil, "damage"), Lost(Enemy));
        Assert.Equal(ValueOf(Evil, "selfDamage") + DamageOf("CinderSpit"), Lost(Own));
    }

    [Fact]
    public void ANewFlameOceanSetsOffFireWaterAndElectricOrbsOnly()
    {
        Own.Hurt(200);
        foreach (var orb in new[] { Fire, Water, Water, Electric, Rock, Evil, Super })
            Own.GiveBuff(orb);
        Own.GiveBuff(nameof(FlameOcean));
        Assert.Equal(4, Own.Shown.BuffDebuffs.Count(buff => buff.ShouldBeDestroyed));
        Play(0.05f);

        Assert.Equal([Rock, Evil, Super, nameof(FlameOcean)], Own.Shown.BuffDebuffs.Select(buff => buff.Def.name));
        Assert.Equal(ValueOf(Fire, "damage") + ValueOf(Electric, "damage"), Lost(Enemy));
        Assert.Equal(200 - 2 * ValueOf(Water, "totalHeal"), Lost(Own));
    }

    private static BaseOrbBuff OrbOf(MonsterController monster) => monster.BuffDebuffs.OfType<BaseOrbBuff>().Single();

    /// <summary>Gives the local player an orb that stands still in the line of fire.</summary>
    private void HoldInFront(string orb)
    {
        BuffRow(orb).custom["speed"] = 0;
        BuffRow(orb).custom["spawnAngle"] = 0;
        Own.GiveBuff(orb);
    }
}
