using MonsterFive.Engine;
using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive.Game.Tests;

/// <summary>Skills whose slot changes with a buff that they give.</summary>
public sealed class StagedSkillTests : MoveSkillTest
{
    private SkillControllerBase Slot => Own.Shown.Skills[0];

    [Theory]
    [InlineData(1, 100, false)]
    [InlineData(3, 225, false)]
    [InlineData(3, 225, true)]
    public void ChargesCompoundIntoOneBeam(int charges, int damage, bool rejoins)
    {
        StartWith("EnergyBlast");
        Row("EnergyBlastBeam").SetCustomDataInt("baseDamage", 100);
        Row("EnergyBlastBeam").SetCustomDataInt("DamagePerChargePercent", 50);
        for (var charge = 0; charge < charges; charge++)
            Perform(Own, 0);
        Assert.Equal(SkillAvailability.PREVENTED_BY_BUFF, Own.Shown.Skills[1].CanBeUsed());
        var shownCost = Slot.ModifiableMpCost;
        Own.Shown.monsterSkillStatsModifiedEvent += _ => shownCost = Slot.ModifiableMpCost;
        PlayUntil(() => !Bears(Own, "EnergyBlastCharge"));
        Assert.Equal(Row("EnergyBlastBeam").mpCost, shownCost);
        if (rejoins)
            Rejoin();
        Assert.Equal("EnergyBlastBeam", Slot.SkillDef!.name);

        Perform(Own, 0);
        Assert.Equal(damage, LostBy(Enemy));
        Assert.Equal("EnergyBlast", Slot.SkillDef.name);
        AssertNoErrors();
    }

    /// <summary>No part of that record has a length, so a client that does not expect this one would misread all that follows.</summary>
    [Fact]
    public void AnEnergyBlastAddsNothingToItsMonstersRecord()
    {
        StartWith("EnergyBlast");
        var record = new PacketWriter();
        Own.Served.Skills[0].Serialize(record);
        Assert.Equal(0, record.Length);
    }

    [Fact]
    public void AClientThatComesBackDuringABeamsCastSeesThatCast()
    {
        StartWith("EnergyBlast");
        Row("EnergyBlastBeam").castTime = 2;
        Perform(Own, 0);
        PlayUntil(() => !Bears(Own, "EnergyBlastCharge"));
        Own.Use(0);
        Play(0.5f);

        Rejoin();

        Assert.Equal(("EnergyBlastBeam", 2), (Own.Shown.CurrentSkill!.SkillDef!.name, Own.Shown.totalCastTime));
        Assert.Equal(Own.Served.CastTimer, Own.Shown.CastTimer, 0.01f);
    }

    [Fact]
    public void ARefusedCastLeavesTheBeamInItsSlot()
    {
        StartWith("EnergyBlast");
        Perform(Own, 0);
        PlayUntil(() => !Bears(Own, "EnergyBlastCharge"));

        OnServer(() => Own.Fighter.AddEnergy(-Own.Served.CurMP));
        Own.Shown.OwnerPlayer!.DoSkill(1, 1, param: 0f);
        Play(0.2f);

        Assert.Equal("EnergyBlastBeam", Slot.SkillDef!.name);
        Perform(Own, 0);
        AssertNoErrors();
    }

    [Fact]
    public void AChargeBegunInTheLastMomentStillCounts()
    {
        StartWith("EnergyBlast");
        Perform(Own, 0);
        PlayUntil(() => Own.Served.BuffDebuffs[0].LifeTimeRemaining < 0.2f);
        Perform(Own, 0);
        Assert.Equal(2, Own.Shown.BuffDebuffs.Single().BuffLevel);
    }

    [Fact]
    public void FuryTurnsItsSlotIntoCalmingDownWhichHeals()
    {
        StartWith("BoilOver");
        Perform(Own, 0);
        var restarts = 0;
        Own.Shown.BuffRestartedEvent += _ => restarts++;
        Own.Hurt(50);
        Play(0.5f);
        Assert.Equal(1, restarts);
        Rejoin();
        Assert.Equal(Value("BoilOver", "calmDownMpCost"), Slot.ModifiableMpCost);
        Assert.Equal(Value("BoilOver", "calmDownIcon"), Slot.GetDisplayableIconIndex_Cast());
        Assert.Equal(Value("BoilOver", "calmDownIcon"), Slot.GetDisplayableIconIndex_Button());

        Perform(Own, 0);
        Assert.False(Bears(Own, "FuryBuff"));
        Assert.Equal(50 - Value("BoilOver", "healAmount"), LostBy(Own));
        Assert.Equal(Row("BoilOver").mpCost, Slot.ModifiableMpCost);
    }

    [Fact]
    public void APriceInHealthDoesNotFeedAFury()
    {
        StartWith("BoilOver");
        Own.Equip(Row("BoilOver").id, Row("BlowTheLid").id);
        Perform(Own, 0);
        var events = new List<(DamageFlags, int)>();
        Own.Shown.EventDamageReceived += data => events.Add((data.damageFlags, data.amount));
        Perform(Own, 1);
        var price = Value("BlowTheLid", "healthCost");
        Assert.Equal(price, LostBy(Own));
        Assert.Equal([(DamageFlags.Heal | DamageFlags.FromSkill, -price)], events);
        Assert.Equal(1, Own.Shown.BuffDebuffs.Find(buff => buff is FuryBuff)!.BuffLevel);
    }

    [Fact]
    public void AFuryAtItsHeightObeysNobodyAndAttacksHarder()
    {
        StartWith("BoilOver");
        Own.Equip(Row("BoilOver").id, Claws, -1, -1);
        Perform(Own, 0);
        for (var hit = 0; hit < 5; hit++)
            Own.Hurt(1);
        Assert.Equal(SkillAvailability.PREVENTED_BY_BUFF, Slot.CanBeUsed());
        OnServer(() => Own.Fighter.UseSkill(0, 1));
        Assert.True(Own.IsIdle);

        PlayUntil(() => LostBy(Enemy) > 0);
        var percent = BuffControllerBase.FindDef("FuryBuff")!.GetCustomDataFloat("damageAddedPercent4");
        Assert.Equal(MathF.Round(Value("Claws") * (1 + percent / 100)), LostBy(Enemy));
    }

    [Fact]
    public void AChargeThatEndsInARageOutOfControlBecomesNoBeam()
    {
        StartWith("EnergyBlast");
        Perform(Own, 0);
        Enrage();
        PlayUntil(() => !Bears(Own, "EnergyBlastCharge"));
        Assert.Equal(["EnergyBlast", "EnergyBlast"], new[] { Own.Served, Own.Shown }.Select(monster => monster.Skills[0].SkillDef!.name));
    }

    [Fact]
    public void AMonsterOutOfControlFiresItsBeamButChargesNone()
    {
        StartWith("EnergyBlast");
        Own.Equip(Row("EnergyBlast").id, -1, -1, -1);
        Perform(Own, 0);
        PlayUntil(() => !Bears(Own, "EnergyBlastCharge"));
        Enrage();
        PlayUntil(() => LostBy(Enemy) > 0);
        Own.Recharge();
        Play(5);
        Assert.Equal(["FuryBuff"], Own.Shown.BuffDebuffs.Select(buff => buff.Def.name));
        Assert.Equal(Own.Served.maxMP, Own.Served.CurMP);
    }

    [Fact]
    public void ALeechDrainsInGrowingStepsWhateverTheLifeSteal()
    {
        StartWith("LifeLeech");
        var leech = BuffControllerBase.FindDef("LifeLeechBuff")!;
        leech.custom["damage"] = 10;
        leech.custom["increasePercentEachTick"] = 0.25;
        Own.Hurt(200);
        Own.Served.LifeStealPct.AddBonusAbsolute(0.5f);
        Perform(Own, 0);
        Assert.Equal(0, Slot.ModifiableMpCost);
        PlayUntil(() => !Bears(Own, "LifeLeechBuff"));

        Assert.Equal(10 + 13 + 16 + 19 + 22, LostBy(Enemy));
        Assert.Equal(200 - LostBy(Enemy), LostBy(Own));
        Assert.Equal(0.5f, Own.Served.LifeStealPct.GetTotalValue());
        Assert.Equal(Row("LifeLeech").mpCost, Slot.ModifiableMpCost);
    }

    [Theory]
    [InlineData("hit")]
    [InlineData("other skill")]
    [InlineData("second use")]
    [InlineData("opponent falls")]
    public void ALeechBreaks(string cause)
    {
        StartWith("LifeLeech");
        Perform(Own, 0);
        if (cause == "hit")
            Own.Hurt(1);
        else if (cause == "opponent falls")
            Enemy.Kill();
        else
            Own.Use(cause == "second use" ? 0 : 1);
        Assert.True(TryPlayUntil(() => !Bears(Own, "LifeLeechBuff"), 2));
    }

    private void Enrage()
    {
        Own.GiveBuff("FuryBuff");
        for (var hit = 0; hit < 3; hit++)
            Own.Hurt(1);
    }
}
