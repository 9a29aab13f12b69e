namespace MonsterFive.Game.Tests;

/// <summary>Arrows, and skills with one rule of their own.</summary>
public sealed class StrikeSkillTests : MoveSkillTest
{
    private const float TooSoon = 0.15f;
    private const float Early = 0.4f;
    private const float WellTimed = 0.6f;

    [Theory]
    [InlineData(TooSoon, 0)]
    [InlineData(Early, 1)]
    [InlineData(WellTimed, 2)]
    [InlineData(0.85f, 1)]
    public void TheSecondTapDecidesAnArrowsDamage(float moment, int factor)
    {
        StartWith("Bullseye");
        TapTwice(moment);
        Assert.Equal(SkillAvailability.MONSTER_NOT_IDLE, Own.Shown.Skills[0].CanBeUsed());
        Play(0.05f);
        Assert.Equal(StateTags.ATTACK, Own.Shown.CurrentStateTag);
        PlayUntilIdle();
        Assert.Equal(factor * Value("Bullseye"), LostBy(Enemy));

        // Without a second tap it is a plain shot, whatever the last one was.
        Perform(Own, 0);
        Assert.Equal((factor + 1) * Value("Bullseye"), LostBy(Enemy));
    }

    [Fact]
    public void AnArcherWhoFallsDuringItsCastTakesNoSecondTap()
    {
        StartWith("Bullseye");
        Own.Use(0);
        Play(0.2f);

        Own.Kill();
        Play(0.2f);

        Assert.NotEqual(SkillAvailability.AVAILABLE, Own.Shown.Skills[0].CanBeUsed());
    }

    [Theory]
    [InlineData(Early, false)]
    [InlineData(WellTimed, true)]
    public void OnlyAWellTimedArrowPins(float moment, bool isPinned)
    {
        StartWith("PinTheTail");
        TapTwice(moment);
        PlayUntilIdle();
        Assert.Equal(Value("PinTheTail"), LostBy(Enemy));
        Assert.Equal(isPinned, Bears(Enemy, "Pinned"));
    }

    [Theory]
    [InlineData(Early, StateTags.CAST)]
    [InlineData(WellTimed, StateTags.IDLE)]
    public void OnlyAWellTimedArrowInterrupts(float moment, StateTags state)
    {
        StartWith("FullStop");
        TapTwice(moment);
        Enemy.Use(2);
        PlayUntil(() => LostBy(Enemy) > 0);
        Assert.Equal(state, Enemy.Shown.CurrentStateTag);
    }

    [Theory]
    [InlineData("PickleFork", 0, 3)]
    [InlineData("BayLeaves", 0, 4)]
    [InlineData("LastEmber", 750, 1)]
    [InlineData("LastEmber", 751, 2)]
    public void DamageIsAMultipleOfTheRows(string skill, int ownLoss, int factor)
    {
        StartWith(skill);
        Own.Hurt(ownLoss);
        Perform(Own, 0);
        Assert.Equal(factor * Value(skill), LostBy(Enemy));
        AssertNoErrors();
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void TheBakingBeamFinishesOnlyBelowItsShare(int belowShare, bool falls)
    {
        StartWith("BakedToACrisp");
        Enemy.Hurt(Health - Health * Value("BakedToACrisp", "hpKillPercent") / 100 + belowShare);
        Perform(Own, 0);
        Assert.Equal(falls, Enemy.Fighter.MonstersLost == 1);
    }

    [Fact]
    public void ABeamIsReportedWithItsHitAndShinesOn()
    {
        StartWith("BakedToACrisp");
        var executions = 0;
        Own.Shown.SkillExecutedEvent += (_, _, _) => executions++;
        Own.Use(0);
        PlayUntil(() => LostBy(Enemy) > 0);
        Play(0.05f);
        Assert.Equal(1, executions);
        Play(0.25f);
        Assert.Single(Battle.Beams);
        PlayUntilIdle();
        Assert.Equal(1, executions);
    }

    [Fact]
    public void LightningStrikesAnElectrifiedMonsterTwice()
    {
        StartWith("LightningRod");
        Perform(Own, 0);
        Assert.Equal(Value("LightningRod"), LostBy(Enemy));
        Perform(Own, 0);
        Assert.Equal(3 * Value("LightningRod"), LostBy(Enemy));
    }

    [Fact]
    public void ARinseEndsOnlyTheNewestDebuff()
    {
        StartWith("GoodRinse");
        foreach (var buff in new[] { "Omen", "Tangled", "Focus" })
            Own.GiveBuff(buff);
        Perform(Own, 0);
        Assert.Equal(["Omen", "Focus"], Own.Shown.BuffDebuffs.Select(buff => buff.Def.name));
    }

    [Fact]
    public void AttributeLevelsShortenTheGatheringOfEnergy()
    {
        Start(adjust: monster => monster.attributeLevels[MonsterDef.Attribute.Ki] = new(10));
        Own.Equip(Row("CountIn").id);
        Assert.Equal(0.6f * Row("CountIn").castTime, Own.Shown.Skills[0].ModifiableCastTime, 0.001f);
        OnServer(() => Own.Fighter.AddEnergy(-10));
        OnServer(() => Enemy.Fighter.AddEnergy(-10));
        Perform(Own, 0);
        Assert.Equal(Value("CountIn", "energy"), Own.Shown.CurMP - Enemy.Shown.CurMP, 0.1f);
    }

    [Fact]
    public void TheFinalFiringRaisesAllAttributesByItsOwnLevelPlusOne()
    {
        Start(adjust: monster => monster.attributeLevels[MonsterDef.Attribute.Rock] = new(4));
        Own.Equip(Row("FinalFiring").id);
        Perform(Own, 0);
        Assert.Equal(5, Own.Shown.ModifiableAttributes[MonsterDef.Attribute.Wind].GetTotalValue());
    }

    /// <param name="moment">The share of the cast after which the second tap comes.</param>
    private void TapTwice(float moment)
    {
        Own.Use(0);
        Play(moment * Own.Served.totalCastTime);
        Own.Use(0);
    }
}
