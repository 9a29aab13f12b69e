namespace MonsterFive.Game.Tests;

/// <summary>Buffs that hurt or heal periodically, or when they end.</summary>
public sealed class PeriodicBuffTests : BuffDuelTest
{
    private const int Wound = 200;

    public PeriodicBuffTests() => Own.Hurt(Wound);

    private int Healed => Wound - Lost(Own);

    [Theory]
    [InlineData(null)]
    [InlineData("Jump")]
    [InlineData("Sidestep")]
    public void AnEarthquakeDealsItsTotalToAnEnemyThatDoesNotEvade(string? evasion)
    {
        Own.GiveBuff("Earthquake");
        while (Has(Own, "Earthquake"))
        {
            if (evasion != null && !Has(Enemy, evasion))
                Enemy.GiveBuff(evasion);
            Play(0.05f);
        }
        Assert.Equal(evasion == null ? ValueOf("Earthquake", "totalDamage") : 0, Lost(Enemy));
        Assert.Equal(0, Healed);
    }

    [Theory]
    [InlineData("CinderSpit", true)]
    [InlineData("BrineShot", false)]
    public void FireKeepsABurnAlive(string skill, bool renews)
    {
        Perform(Own, "Kindle");
        Perform(Own, skill);
        Play(0.1f);
        var burn = Enemy.Shown.BuffDebuffs.Single();
        Assert.Equal(renews, burn.TotalLifetime - burn.LifeTimeRemaining < 1);
        Assert.True(Lost(Enemy) > DamageOf("Kindle") + DamageOf(skill));
    }

    [Fact]
    public void ALeechSeedGivesWhatItTakes()
    {
        Perform(Own, "Blotter");
        PlayUntilEnded(Enemy, "LeechSeed");
        Assert.Equal(ValueOf("LeechSeed", "damage"), Lost(Enemy));
        Assert.Equal(Lost(Enemy), Healed);
    }

    [Fact]
    public void GrazingHealsMoreEachStepUntilAHit()
    {
        BuffRow("GrazeBuff").custom["firstTickHeal"] = 16;
        BuffRow("GrazeBuff").custom["increasePercentEachTick"] = 25;
        Own.GiveBuff("GrazeBuff");
        Play(2.5f);
        Own.Hurt(1);
        Play(2);
        Assert.Equal(16 + 20 + 25 - 1, Healed);
        Assert.Empty(Own.Shown.BuffDebuffs);
    }

    /// <summary>Up to the level that a monster has with the strongest buff for its attributes.</summary>
    [Fact]
    public void EachSecondOfAMealHealsMoreAsItsTextSays()
    {
        const int highestLevel = 11;
        LoadTexts("en");
        var heals = new List<int>();
        Own.Served.EventDamageReceived += data => heals.Add(data.amount);
        for (var level = 0; level <= highestLevel; level++)
        {
            heals.Clear();
            Own.Served.ModifiableAttributes[MonsterDef.Attribute.Food] = new(level);
            var said = ContentPromiseTests.GetNumbers(new SkillDescription(Row("Nibble"), Own.Served.ModifiableAttributes).GetText());
            Own.GiveBuff("GrazeBuff");
            PlayUntilEnded(Own, "GrazeBuff");
            var expected = new List<int> { (int)said[0] };
            while (expected.Count < said[2])
                expected.Add((int)MathF.Round(expected[^1] * (1 + said[1] / 100)));
            Assert.Equal(expected, heals);
            Assert.Equal(heals.Distinct(), heals);
        }
    }

    [Fact]
    public void TwoMeteorRainsEachDropAllTheirMeteors()
    {
        Perform(Own, "StarShower");
        Perform(Own, "StarShower");
        PlayUntilEnded(Enemy, "MeteorRainBuff");
        Assert.Equal(2 * ValueOf("MeteorRainBuff", "meteors") * ValueOf("MeteorRainBuff", "damage"), Lost(Enemy));
    }

    [Fact]
    public void EachDoseOfSugarHurtsMore()
    {
        var dose = ValueOf("SugarOverdose", "doseDamage");
        Assert.Equal([0, dose, 2 * dose], Enumerable.Range(0, 3).Select(_ => Deal("SyrupShot") - DamageOf("SyrupShot")).ToArray());
    }

    [Fact]
    public void ADumplingIsPlantedOnItsOwnSideAndFeedsTheNextMonster()
    {
        Perform(Own, "Dumpling");
        Assert.Equal(Own.Served.InitialPosition.Z, Own.Shown.BuffDebuffs[0].FX_CustomData!.CustomPosition.Z, 2f);
        Own.Change(1);
        PlayUntilIdle();
        Own.Hurt(Wound);
        PlayUntilEnded(Own, "MochiSeedBuff");
        Assert.Equal(ValueOf("MochiSeedBuff", "totalHeal"), Healed);
    }

    [Fact]
    public void ASecondMintMeltsTheFirstWhichCures()
    {
        Own.GiveBuff("Queasy");
        Own.GiveBuff("Focus");
        Own.GiveBuff("ChillCandy");
        Own.GiveBuff("ChillCandy");
        Play(0.1f);
        Assert.Equal(["Focus"], Own.Shown.BuffDebuffs.Select(buff => buff.Def.name));
        Assert.Equal(ValueOf("ChillCandy", "totalHeal"), Healed);
    }

    [Fact]
    public void LiquoriceTakesItsPriceOnlyWhenItMelts()
    {
        var steps = (int)BuffRow("BlackCandyPrimary").lifeTimeInSecs;
        Own.GiveBuff("BlackCandyPrimary");
        PlayUntilEnded(Own, "BlackCandyPrimary");
        Assert.Equal(steps * (ValueOf("BlackCandyPrimary", "healPerStep") - ValueOf("BlackCandyPrimary", "damagePerStep")), Healed);

        var leaving = Own.Served.Data;
        var before = leaving.curHP;
        Own.GiveBuff("BlackCandyPrimary");
        Own.Change(1);
        PlayUntilIdle();
        Assert.Equal(3 * ValueOf("BlackCandyPrimary", "healPerStep"), leaving.curHP - before);
    }

    [Fact]
    public void ALemonDropHealsForEachSuccessfulSkill()
    {
        Own.GiveBuff("YellowCandyPrimary");
        Perform(Own, "MindNudge");
        Perform(Own, "MindNudge");
        Enemy.GiveBuff("Sidestep");
        Perform(Own, "MindNudge");
        Assert.Equal(2, Own.Shown.BuffDebuffs[0].BuffLevel);
        PlayUntilEnded(Own, "YellowCandyPrimary");
        Assert.Equal(2 * ValueOf("YellowCandyPrimary", "healPerSkill"), Healed);
    }
}
