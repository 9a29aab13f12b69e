using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Game.Tests;

/// <summary>Buffs that change attributes, costs, cast times and energy.</summary>
public sealed class StatBuffTests : BuffDuelTest
{
    public static TheoryData<string> Buffs =>
    [
        "StokedUp", "Hugify", "Ultraspeed", "Lightweight", "YellowCandyPrimary", "BloodLust", "QuickBoil",
        "SelfExplosion_Basic", "SelfExplosion_Color2",
    ];

    [Theory]
    [MemberData(nameof(Buffs))]
    public void ABuffTakesBackAllThatItGave(string buff)
    {
        var plain = Describe(Own.Served);
        Own.GiveBuff(buff);
        Assert.NotEqual(plain, Describe(Own.Served));
        Own.GiveBuff(buff);
        PlayUntil(() => !Has(Own, buff));
        Assert.Equal(plain, Describe(Own.Served));
        Assert.Equal(plain, Describe(Own.Shown));
    }

    [Theory]
    [MemberData(nameof(Buffs))]
    public void StatsThatWereResetMeanwhileLoseNothing(string buff)
    {
        var plain = Describe(Own.Served);
        Own.GiveBuff(buff);
        Equip(Own);
        PlayUntilEnded(Own, buff);
        Assert.Equal(plain, Describe(Own.Served));
        Assert.Equal(plain, Describe(Own.Shown));
    }

    [Fact]
    public void ASkillThatWasInitializedAgainLosesNothing()
    {
        var skill = Own.Served.Skills[0];
        var bonuses = new StatBonuses();
        bonuses.ReduceCosts(Own.Served, 1);
        skill.Initialize(Own.Served, 0, skill.SkillDef, isAux: false);
        bonuses.Undo();
        Assert.Equal(skill.SkillDef!.mpCost, skill.ModifiableMpCost);
    }

    [Theory]
    [InlineData("StokedUp", 5)]
    [InlineData("Hugify", 3)]
    public void FiveUsesStackUpToTheLimit(string buff, int levels)
    {
        for (var i = 0; i < 5; i++)
        {
            Own.GiveBuff(buff);
            Play(0.1f);
        }
        Assert.Equal(levels, Own.Shown.BuffDebuffs[0].BuffLevel);
        Assert.Equal(
            levels * BuffRow(buff).GetCustomDataInt("bonusPerLevel"),
            Own.Served.ModifiableAttributes[Attribute.Fire].GetTotalValue());
    }

    [Theory]
    [InlineData("Hugify")]
    [InlineData("MeditateBuff")]
    [InlineData("FuryBuff")]
    [InlineData("FlameOcean")]
    [InlineData("EnergyBlastCharge")]
    public void ABuffsRecordTellsAClientThatComesBackItsLevel(string buff)
    {
        for (var i = 0; i < 3; i++)
        {
            Own.GiveBuff(buff);
            Own.Hurt(1);
            Play(0.2f);
        }
        var served = Own.Served.BuffDebuffs[0];
        Assert.True(served.BuffLevel >= 3);

        RejoinWithoutOwnCalls();

        var shown = Own.Shown.BuffDebuffs[0];
        Assert.Equal((served.BuffLevel, served.LifeTimeRemaining), (shown.BuffLevel, shown.LifeTimeRemaining));
        Assert.Equal(Describe(Own.Served), Describe(Own.Shown));
    }

    /// <summary>The client's clock may be ahead of the server's at that moment, or behind it.</summary>
    [Theory]
    [InlineData("MeditateBuff", true, 3)]
    [InlineData("MeditateBuff", false, 2)]
    [InlineData("FlameOcean", true, 3)]
    [InlineData("FlameOcean", false, 2)]
    public void ABuffThatIsGivenAgainInItsLastInstantHasTheServersLevel(string buff, bool isClientAhead, int level)
    {
        Own.GiveBuff(buff);
        Own.GiveBuff(buff);
        var served = Own.Served.BuffDebuffs.Single();
        PlayUntil(() => served.LifeTimeRemaining < 0.06f);
        for (var step = 0; step < 4; step++)
        {
            if (isClientAhead)
                Step(1, 0.05);
            else
                OnServer(Room.Step);
        }
        Own.GiveBuff(buff);
        Play(0.2f);
        Assert.Equal(level, served.BuffLevel);
        Assert.Equal(level, Own.Shown.BuffDebuffs.Single().BuffLevel);
    }

    [Fact]
    public void MeditationLosesOneLevelWithEachLifetime()
    {
        var row = BuffRow("MeditateBuff");
        row.custom["statBonus"] = 10;
        for (var i = 0; i < 3; i++)
        {
            Own.GiveBuff(row.name);
            Play(0.1f);
        }
        foreach (var level in new[] { 3, 2, 1 })
        {
            Assert.Equal(1 + 0.1f * level, Own.Shown.GetCastSpeedMofifier(), 0.001f);
            Assert.Equal(100 + 10 * level, Own.Served.ModifyInflictedDamage(Row("Claws"), 100));
            Assert.Equal(100 - 10 * level, Own.Served.ModifyReceivedDamage(Enemy.Served.Skills[0], Row("Claws"), 100));
            Play(row.lifeTimeInSecs + 0.2f);
        }
        Assert.Empty(Own.Shown.BuffDebuffs);
    }

    [Theory]
    [InlineData(null, "SelfExplosion_Basic", 1, 100)]
    [InlineData("ColorChange1", "SelfExplosion_Color1", 1.3f, 100)]
    [InlineData("ColorChange3", "SelfExplosion_Color3", 1, 130)]
    public void ASelfExplosionGoesByMissingHealthAndColour(string? color, string expected, float speed, int damage)
    {
        BuffRow("ColorChange1").custom["speedBonus"] = 0.1f;
        BuffRow("ColorChange3").custom["damageAddedPercent"] = 0.1f;
        Row("BlowTheLid").custom["percentPerStep"] = 25;
        Own.Hurt(FullHealth / 2);
        if (color != null)
            Own.GiveBuff(color);
        Perform(Own, "BlowTheLid");

        Assert.True(Has(Own, expected));
        Assert.True(Lost(Own) > FullHealth / 2);
        Assert.All(Own.Shown.ModifiableAttributes.Values, stat => Assert.Equal(3, stat.GetTotalValue()));
        Assert.Equal(speed, Own.Shown.GetCastSpeedMofifier(), 0.001f);
        Assert.Equal(damage, Own.Served.ModifyInflictedDamage(Row("Claws"), 100));
    }

    [Theory]
    [InlineData("SecondWind", 3)]
    [InlineData("AuraOfPeace", 3)]
    public void ABuffGivesEnergy(string buff, float energy)
    {
        OnServer(() =>
        {
            Own.Fighter.AddEnergy(-10);
            Enemy.Fighter.AddEnergy(-10);
        });
        Own.GiveBuff(buff);
        PlayUntilEnded(Own, buff);
        Assert.Equal(energy, Own.Shown.CurMP - Enemy.Shown.CurMP, 0.1f);
    }

    [Fact]
    public void BloodLustHealsByTheDamageDealt()
    {
        BuffRow("BloodLust").custom["lifeStealPct"] = 0.5f;
        Own.Hurt(100);
        Own.GiveBuff("BloodLust");
        var dealt = Deal("CinderSpit");
        Assert.Equal(100 - (int)MathF.Round(0.5f * dealt), Lost(Own));
    }

    [Theory]
    [InlineData("SlowSimmer", true)]
    [InlineData("PepperPip", true)]
    [InlineData("InkBomb", true)]
    [InlineData("LifeLeech", false)]
    public void BloodLustHealsByWhateverIsReallyLostButToALeech(string skill, bool heals)
    {
        const int wound = 500;
        const int rest = 10;
        BuffRow("BloodLust").lifeTimeInSecs = 60;
        BuffRow("EvilOrbBuff").custom["selfDamage"] = 0;
        Own.Hurt(wound);
        Enemy.Hurt(FullHealth - rest);
        Equip(Own, skill);
        Own.GiveBuff("BloodLust");
        Perform(Own, skill);
        PlayUntil(() => Enemy.Fighter.MonstersLost == 1);
        Assert.Equal(wound - (heals ? rest * 4 / 10 : rest), Lost(Own));
    }

    private static string Describe(MonsterController monster) => string.Join(' ',
    [
        .. monster.Skills.Take(MonsterData.SkillSlots).Select(skill => $"{skill.ModifiableMpCost}/{skill.ModifiableCastTime:0.00}"),
        .. monster.ModifiableAttributes.Values.Select(stat => $"{stat.bonus}"),
        $"{monster.ModifiableEnergyRecoverRate.GetTotalValue():0.00} {monster.LifeStealPct.bonus:0.00}",
    ]);
}
