using static MonsterFive.StampedeSkill;

namespace MonsterFive.Game.Tests;

/// <summary>Skills that move their monster, or take it out of reach.</summary>
public sealed class MovementSkillTests : MoveSkillTest
{
    private StampedeSkill ShownStampede => (StampedeSkill)Own.Shown.Skills[0];

    private static int StampedeDamage =>
        Value("DrumParade") + Value("DrumParade", "numWaves") * BuffControllerBase.FindDef("StampedeBuff")!.GetCustomDataInt("damage");

    [Fact]
    public void AStampedeTramplesSendsItsWavesAndLeavesItsMonsterSolid()
    {
        StartWith("DrumParade");
        var impacts = 0;
        ShownStampede.OnHitTarget += () => impacts++;
        Own.Use(0);
        PlayUntil(() => ShownStampede.CurStampedeState == StampedeStates.WAITING_SHOT);
        Enemy.Use(2);
        PlayUntilIdle();

        Assert.Equal(StampedeDamage, LostBy(Enemy));
        Assert.Equal(0, LostBy(Own));
        Assert.Equal(1, impacts);
        Perform(Enemy, 1);
        Assert.Equal(Value("CinderSpit"), LostBy(Own));
    }

    [Theory]
    [InlineData(StampedeStates.RAMING)]
    [InlineData(StampedeStates.WAITING_SHOT)]
    public void AJoiningClientGoesOnWithTheStampedesPhase(StampedeStates phase)
    {
        StartWith("DrumParade");
        Own.Use(0);
        PlayUntil(() => ShownStampede.CurStampedeState == phase);
        Play(0.5f);
        Rejoin();
        Play(0.1f);
        Assert.Equal(phase, ShownStampede.CurStampedeState);
        PlayUntilIdle();
        Assert.Equal(StampedeDamage, LostBy(Enemy));
    }

    [Theory]
    [InlineData(StampedeStates.RAMING)]
    [InlineData(StampedeStates.WAITING_SHOT)]
    public void WhoIsKnockedOutFarFromItsPlaceFallsThere(StampedeStates phase)
    {
        StartWith("DrumParade");
        Own.Use(0);
        PlayUntil(() => ShownStampede.CurStampedeState == phase);
        Play(0.6f);
        Own.Kill();
        Play(0.1f);
        Assert.Equal(Own.Served.InitialPosition, Own.Fighter.Body.Position);
        Assert.Equal(Own.Served.InitialPosition, Own.Shown.GetEntityPosition());
    }

    /// <summary>Our server ends the run before this phase; another one may leave it to the client.</summary>
    [Fact]
    public void AStampedeWithoutWavesWalksHomeByItself()
    {
        Row("DrumParade").custom["numWaves"] = 0;
        Row("DrumParade").custom["returningTime"] = 1;
        StartWith("DrumParade");
        Own.Use(0);
        PlayUntil(() => ShownStampede.CurStampedeState == StampedeStates.RAMING);

        // From here on the server is paused.
        for (var frames = 0; frames < 600 && ShownStampede.CurStampedeState != StampedeStates.RETURNING; frames++)
            Step(1, 0.02);
        Step(24, 0.02);
        Assert.Equal(Own.Shown.InitialPosition.Z - 5, Own.Shown.PredictedEntityPosition.Z, tolerance: 0.01f);
        Step(30, 0.02);
        Assert.Equal(StateTags.IDLE, Own.Shown.CurrentStateTag);
        Assert.Equal(Own.Shown.InitialPosition.Z, Own.Shown.PredictedEntityPosition.Z, tolerance: 0.01f);
        Assert.True(Own.Shown.DynamicEntity!.CollisionsEnabled);
    }

    [Theory]
    [InlineData("BarrelRoll")]
    [InlineData("OffbeatKick")]
    public void AChargeKeepsItsLineAgainstARunnerAndStillMeetsIt(string skill)
    {
        StartWith(skill);
        Enemy.Use(0);
        Play(0.3f);
        Own.Use(0);
        PlayUntil(() => Own.Shown.CurrentStateTag == StateTags.MOVE);
        Assert.Same(Enemy.Shown.OriginEntity, Own.Shown.mMovementTarget);
        PlayUntilIdle();
        Assert.Equal(Value(skill), LostBy(Enemy));
        Assert.Null(Own.Shown.Skills[0].GetCustomTarget(null));
    }

    [Theory]
    [InlineData("11", 0.5f)]
    [InlineData("10", 0.6f)]
    public void ATackleTakesItsRacesCurveOrTheDefault(string race, float flightTime)
    {
        Start(ownRace: race);
        Own.Equip(Row("BarrelRoll").id);
        Assert.Equal(flightTime, Own.Shown.Skills[0].GetMovementParams()!.flightTime);
    }

    [Theory]
    [InlineData("RootCellar", "CinderSpit", 0)]
    [InlineData("RootCellar", "FarThought", 0)]
    [InlineData("KiteDive", "CinderSpit", 0)]
    [InlineData("KiteDive", "MindNudge", 0)]
    [InlineData("ShadowStitch", "MindNudge", 0)]
    [InlineData("Watermark", "CinderSpit", 0)]
    [InlineData("Watermark", "FarThought", 0.3f)]
    public void AnAttackFindsNobodyWhileItsTargetIsOutOfReach(string skill, string attack, float delay)
    {
        StartWith(skill, attack);
        Own.Use(0);
        Play(delay);
        Enemy.Use(0);
        PlayUntilIdle();
        Assert.Equal(0, LostBy(Own));
        Assert.Equal(Row(skill).GetScaledCustomDataInt("damage", null), LostBy(Enemy));

        PlayUntil(() => Own.Served.BuffDebuffs.Count == 0);
        Play(1);
        Perform(Enemy, 0);
        Assert.Equal(Value(attack), LostBy(Own));
    }

    [Theory]
    [InlineData(MonsterDef.Attribute.Light, false)]
    [InlineData(MonsterDef.Attribute.Fire, true)]
    public void AnImmaterialMonsterIsHitByLightAndWhileItCasts(MonsterDef.Attribute attribute, bool isCasting)
    {
        StartWith("Watermark", "InkyBoo");
        Row("InkyBoo").attribute = attribute;
        Perform(Own, 0);
        if (isCasting)
            Own.Use(1);
        Perform(Enemy, 0);
        Assert.Equal(Value("InkyBoo"), LostBy(Own));
    }
}
