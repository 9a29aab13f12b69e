namespace MonsterFive.Game.Tests;

/// <summary>Buffs that change, block or reflect damage.</summary>
public sealed class DamageBuffTests : BuffDuelTest
{
    [Theory]
    [InlineData("Shell", "Claws", 50)]
    [InlineData("Shell", "Scorch", 100)]
    [InlineData("HardShell", "Claws", 25)]
    [InlineData("DefensiveStance", "Claws", 50)]
    [InlineData("SuicideStance", "Claws", 200)]
    [InlineData("SuicideStance", "Scorch", 100)]
    [InlineData("Lightweight", "Claws", 200)]
    [InlineData("Lightweight", "Scorch", 100)]
    [InlineData("Ultraspeed", "Scorch", 200)]
    [InlineData("RockSkin", "Scorch", 95)]
    [InlineData("Oil", "CinderSpit", 200)]
    [InlineData("Oil", "Claws", 100)]
    [InlineData("Oil", "Scorch", 100)]
    public void AHitOf100IsChanged(string buff, string source, int expected)
    {
        Own.GiveBuff(buff);
        var def = BuffControllerBase.FindDef(source) ?? (IScaledDef)Row(source);
        Assert.Equal(expected, Own.Served.ModifyReceivedDamage(Enemy.Served.Skills[0], def, 100));
    }

    [Theory]
    [InlineData(0, 0.95f)]
    [InlineData(0.05f, 2)]
    public void OnlyAHealthyMonsterSurvivesAnyBlow(float wound, float expected)
    {
        Own.Hurt((int)(wound * FullHealth));
        Assert.Equal(expected * FullHealth, Own.Served.ModifyReceivedDamage(Enemy.Served.Skills[0], Row("Claws"), 2 * FullHealth));
    }

    [Fact]
    public void AStanceEndsTheOtherAndItself()
    {
        Perform(Own, "SlowMarch");
        Assert.Equal(50, Own.Served.ModifyInflictedDamage(Row("Claws"), 100));
        Perform(Own, "WildBeat");
        Assert.Equal(200, Own.Served.ModifyInflictedDamage(Row("Claws"), 100));
        Perform(Own, "WildBeat");
        Assert.Empty(Own.Shown.BuffDebuffs);
    }

    [Fact]
    public void SharpenLeavesOutTheSkillsThatItsRowNames()
    {
        Own.GiveBuff("Sharpen");
        Assert.True(Own.Served.ModifyInflictedDamage(Row("Claws"), 100) > 100);
        Assert.Equal(100, Own.Served.ModifyInflictedDamage(Row("StormBanner"), 100));
    }

    [Fact]
    public void OilDoublesOneFireSkill()
    {
        Perform(Own, "LampOil");
        Assert.Equal(2 * DamageOf("CinderSpit"), Deal("CinderSpit"));
        Assert.Equal(DamageOf("CinderSpit"), Deal("CinderSpit"));
    }

    [Theory]
    [InlineData("CinderSpit", true, false)]
    [InlineData("BassDrop", false, false)]
    [InlineData("MindNudge", false, true)]
    public void AMirrorReturnsShotsAndStopsBlasts(string skill, bool hurtsCaster, bool hurtsBearer)
    {
        Begin(Own, skill);
        PlayUntil(() => Own.Served.CurrentStateTag == StateTags.ATTACK);
        Enemy.GiveBuff("MirrorBuff");
        PlayUntilIdle();
        Assert.Equal(hurtsCaster ? DamageOf(skill) : 0, Lost(Own));
        Assert.Equal(hurtsBearer ? DamageOf(skill) : 0, Lost(Enemy));
    }

    [Fact]
    public void AShotBetweenTwoMirrorsEnds()
    {
        Begin(Own, "CinderSpit");
        for (var i = 0; i < 8; i++)
        {
            Own.GiveBuff("MirrorBuff");
            Enemy.GiveBuff("MirrorBuff");
            Play(1);
        }
        Assert.True(Own.IsIdle);
        Assert.Equal(0, Lost(Own) + Lost(Enemy));
    }

    [Fact]
    public void UltraspeedDodgesUntilACastIsHit()
    {
        Equip(Enemy, "StarNeedle");
        Enemy.GiveBuff("Ultraspeed");
        Assert.Equal(0, Deal("CinderSpit"));

        Begin(Own, "MindNudge");
        Play(1);
        Begin(Enemy, "StarNeedle");
        PlayUntilIdle();
        Assert.Equal(2 * DamageOf("MindNudge"), Lost(Enemy));
        Assert.False(Has(Enemy, "Ultraspeed"));
    }

    [Theory]
    [InlineData("Concentration")]
    [InlineData("HungerageBuff")]
    public void ACastIsNotInterrupted(string buff)
    {
        Begin(Enemy, "StarNeedle");
        Enemy.GiveBuff(buff);
        Perform(Own, "MindNudge");
        Assert.Equal(DamageOf("StarNeedle"), Lost(Own));
    }

    [Fact]
    public void HungerageKeepsTheLastHitPoint()
    {
        Enemy.Hurt(FullHealth - 5);
        Enemy.GiveBuff("HungerageBuff");
        Assert.Equal(4, Deal("CinderSpit"));
    }

    [Fact]
    public void LuminaGrowsToItsLastChargeAndStartsAnewWithoutItsBuff()
    {
        Row("Moonbeam").custom["damage"] = 101;
        Assert.Equal([101, 122, 146, 146, 146], Enumerable.Range(0, 5).Select(_ => Deal("Moonbeam")).ToArray());
        PlayUntilEnded(Own, "LuminaBuff");
        Assert.Equal(101, Deal("Moonbeam"));
    }

    [Fact]
    public void ASacrificeIsNeverDeadlyAndDoublesOneEvilAttack()
    {
        BuffRow(nameof(SacrificeBuff)).lifeTimeInSecs = 10;
        Own.Hurt(FullHealth - 3);
        Perform(Own, "FinePrint");
        Assert.Equal(1, Own.Served.CurHP);
        Assert.Equal(DamageOf("CinderSpit"), Deal("CinderSpit"));
        Assert.Equal(2 * DamageOf("InkBlot"), Deal("InkBlot"));
        Assert.Equal(DamageOf("InkBlot"), Deal("InkBlot"));
    }

    [Theory]
    [InlineData("WildBeat", "DrumSolo")]
    [InlineData("WildBeat", "PulsePalm")]
    [InlineData("LampOil", "KilnRoar")]
    [InlineData("FinePrint", "LastPage")]
    public void WhatDoublesDamageEndsBeforeAStrongBlow(string buff, string blow)
    {
        Equip(Own, buff, blow);
        Perform(Own, buff);
        Assert.Equal(DamageOf(blow), Deal(blow));
    }
}
