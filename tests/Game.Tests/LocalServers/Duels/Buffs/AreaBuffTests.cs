namespace MonsterFive.Game.Tests;

/// <summary>Flame ocean, vortex, pepper seed and planet.</summary>
public sealed class AreaBuffTests : BuffDuelTest
{
    private const string Ocean = nameof(FlameOcean);
    private const string Vortex = nameof(VortexBuff);
    private const string Seed = nameof(PiroPiroSeedBuff);
    private const string Planet = nameof(PlanetBuff);

    [Fact]
    public void AFlameOceanBurnsOnceItHasSpreadAndNoLongerThanItLasts()
    {
        Own.GiveBuff(Ocean);
        Play(1);
        Assert.Empty(Enemy.Served.BuffDebuffs);
        Rejoin();
        var shown = (FlameOcean)Own.Shown.BuffDebuffs.Single();
        Assert.Equal(10, shown.EffectRadius, tolerance: 0.01f);
        Assert.Equal(Own.Served.BuffDebuffs.Single().LifeTimeRemaining, shown.LifeTimeRemaining, tolerance: 0.01f);
        PlayUntilEnded(Own, Ocean);
        Play(2);

        Assert.Empty(Enemy.Served.BuffDebuffs);
        Assert.Equal(4 * ValueOf(FlameOcean.FirstDebuffName, "damage"), Lost(Enemy));
    }

    [Fact]
    public void AStokedFlameOceanDiesDownLevelByLevelAlsoForAClientThatRejoins()
    {
        for (var i = 0; i < 4; i++)
            Own.GiveBuff(Ocean);
        Play(1.5f);
        Rejoin();
        var burns = new List<string>();
        PlayUntil(() =>
        {
            burns.AddRange(Enemy.Shown.BuffDebuffs.Select(buff => buff.Def.name));
            Assert.True(Enemy.Served.BuffDebuffs.Count <= 1);
            return !Has(Own, Ocean);
        });

        Assert.Equal(["FlameOceanDebuff_Lv3", "FlameOceanDebuff_Lv2", "FlameOceanDebuff_Lv1"], burns.Distinct());
    }

    [Fact]
    public void AFlameOceanWhoseRowNamesNoRadiusDiesDownForTheClientToo()
    {
        BuffRow(Ocean).perLevelParams.Remove("radius");
        Own.GiveBuff(Ocean);
        Own.GiveBuff(Ocean);
        PlayUntilEnded(Own, Ocean);
    }

    [Fact]
    public void ADodgeLeavesTheFireForAsLongAsItLasts()
    {
        Own.GiveBuff(Ocean);
        PlayUntil(() => Has(Enemy, FlameOcean.FirstDebuffName));
        Enemy.GiveBuff("Sidestep");
        PlayUntilEnded(Enemy, "Sidestep");
        Assert.Equal(0, Lost(Enemy));
        PlayUntil(() => Lost(Enemy) > 0, seconds: 1.2f);
    }

    [Fact]
    public void AVortexSwallowsAHitAndThrowsAShareOfItBack()
    {
        Begin(Enemy, "CinderSpit");
        Play(0.8f);
        Own.GiveBuff(Vortex);
        var shown = (VortexBuff)Own.Shown.BuffDebuffs.Single();
        var hits = 0;
        Own.Shown.EventDamageReceived += _ => hits++;
        Play(4);

        Assert.Equal(0, hits);
        Assert.Equal(DamageOf("CinderSpit"), shown.DamageAbsorbed);
        Assert.Equal(DamageOf("CinderSpit") * ValueOf(Vortex, "returnPercent") / 100f, Lost(Enemy), tolerance: 0.51f);
        Assert.Empty(Own.Served.BuffDebuffs);
    }

    [Fact]
    public void AVortexThrowsBackNoMoreThanItsBearerCouldLose()
    {
        const int health = 100;
        Own.Hurt(FullHealth - health);
        Begin(Enemy, "BakedToACrisp");
        PlayUntil(() => Enemy.Served.CurrentStateTag == StateTags.ATTACK);
        Own.GiveBuff(Vortex);
        Play(4);
        Assert.Equal(health * ValueOf(Vortex, "returnPercent") / 100f, Lost(Enemy), tolerance: 0.51f);
    }

    [Fact]
    public void AVortexLetsPoisonThroughAndThrowsNothingBack()
    {
        Own.GiveBuff(Vortex);
        Own.GiveBuff("Scorch");
        PlayUntilEnded(Own, Vortex);
        Assert.True(Lost(Own) > 0);
        Play(2);
        Assert.Equal(0, Lost(Enemy));
    }

    [Fact]
    public void AVortexEndsALifeLeechAndKeepsOffTheNext()
    {
        Perform(Enemy, "LifeLeech");
        Own.GiveBuff(Vortex);
        Play(0.05f);

        Assert.False(Has(Enemy, nameof(LifeLeechBuff)));
        Assert.False(Own.Served.IsAffectedBySkill(Row("LifeLeech"), Enemy.Served));
    }

    [Theory]
    [InlineData("PepperPip", Seed, null, true)]
    [InlineData("PepperPip", Seed, "Sidestep", false)]
    [InlineData("Conjunction", Planet, null, true)]
    [InlineData("Conjunction", Planet, "Sidestep", false)]
    public void WhatWaitsHurtsAtItsEndUnlessThatIsDodged(string skill, string buff, string? defence, bool hurts)
    {
        Assert.Equal(0, Deal(skill));
        PlayUntil(() => Enemy.Served.BuffDebuffs[0].LifeTimeRemaining < 1);
        if (defence != null)
            Enemy.GiveBuff(defence);
        PlayUntilEnded(Enemy, buff);

        Assert.Equal(hurts ? ValueOf(buff, "damage") : 0, Lost(Enemy));
    }

    [Fact]
    public void ASeedMissesAMonsterThatHasRunOff()
    {
        Perform(Own, "PepperPip");
        Begin(Enemy, "Claws");
        PlayUntil(() => Enemy.Served.CurrentStateTag == StateTags.ATTACK);
        Enemy.Served.BuffDebuffs.Single().SetLifetime(0.05f);
        PlayUntilEnded(Enemy, Seed);

        Assert.Equal(0, Lost(Enemy));
    }

    [Fact]
    public void APlanetGainsByEachOrb()
    {
        Own.GiveBuff(nameof(RockOrbBuff));
        Own.GiveBuff(nameof(WaterOrbBuff));
        Perform(Own, "Conjunction");
        PlayUntilEnded(Enemy, Planet);

        Assert.Equal(ValueOf(Planet, "damage") + 2 * ValueOf(Planet, "damagePerOrb"), Lost(Enemy));
    }

    [Fact]
    public void WhatStrengthensTheGiverLaterDoesNotStrengthenItsPlanet()
    {
        Perform(Own, "Conjunction");
        Own.GiveBuff(nameof(SuicideStance));
        PlayUntilEnded(Enemy, Planet);

        Assert.Equal(ValueOf(Planet, "damage"), Lost(Enemy));
    }
}
