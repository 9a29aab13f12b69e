namespace MonsterFive.Game.Tests;

public sealed class EchoAndBorrowTests : CopyDuelTest
{
    private const int DrumParade = 100;

    [Fact]
    public void AnEchoIsSoonerAtItsOwnCostAndLevelAndUsedUpOnce()
    {
        StartWith(CopySlot, Afterglow, monster =>
        {
            monster.SetSkill(0, MindNudge);
            monster.attributeLevels[MonsterDef.Attribute.Astral] = new(1);
        });
        Row(MindNudge).mpCost = 1;
        var original = Strike(Own, 0);
        var echo = Own.Shown.Skills[CopySlot];
        var reduction = Row(Afterglow).GetScaledCustomDataInt("castTimePctgReduction", Own.Shown.ModifiableAttributes);
        Assert.Equal(Row(MindNudge).castTime * (100 - reduction) / 100, echo.ModifiableCastTime, 0.001f);
        Assert.Equal(Row(Afterglow).mpCost, echo.ModifiableMpCost);
        Assert.True(Strike(Own, CopySlot) > original);
        AssertSlotHolds(Own, CopySlot, Afterglow);
    }

    [Fact]
    public void AnEchoIsAsSoonInTheGameAsOnTheServerWhileTheMonsterIsHuge()
    {
        StartWith(CopySlot, Afterglow, monster => monster.SetSkill(0, MindNudge));
        Own.GiveBuff(nameof(Hugify));
        Strike(Own, 0);
        Assert.Equal(Own.Served.Skills[CopySlot].ModifiableCastTime, Own.Shown.Skills[CopySlot].ModifiableCastTime, 0.001f);
    }

    [Theory]
    [InlineData("canBeAppliedToTurbos", true, KilnRoar)]
    [InlineData("canBeAppliedToTurbos", false, Afterglow)]
    [InlineData("canBeUsedMultipleTimesPerMove", true, Claws)]
    [InlineData("canBeUsedMultipleTimesPerMove", false, Afterglow)]
    [InlineData("canBeUsedWithPreviousMonsterLastSkill", true, Claws)]
    [InlineData("canBeUsedWithPreviousMonsterLastSkill", false, Afterglow)]
    public void AnEchosRulesHoldAcrossARejoin(string rule, bool value, int expected)
    {
        Row(Afterglow).custom[rule] = value;
        StartWith(CopySlot, Afterglow);
        Strike(Own, 0);
        Strike(Own, CopySlot);
        Rejoin();
        if (rule == "canBeUsedWithPreviousMonsterLastSkill")
            Own.Change(1);
        else
            Strike(Own, rule == "canBeAppliedToTurbos" ? TurboSlot : 0);
        PlayUntilIdle();
        AssertSlotHolds(Own, CopySlot, expected);
    }

    [Fact]
    public void TheLenderIsTheNextLivingMonsterAndLendsItsStrengthForOneTurbo()
    {
        StartBorrowing();
        AssertSlotHolds(Own, TurboSlot, KilnRoar);
        AssertSlotHolds(Enemy, TurboSlot, KilnRoar);
        Assert.True(Strike(Own, TurboSlot) > Strike(Enemy, TurboSlot));
        Assert.Equal(SkillAvailability.IS_TURBO_NOT_READY, Own.Shown.Skills[TurboSlot].CanBeUsed());
        Swap(1, 2);
        AssertSlotHolds(Own, TurboSlot, KilnRoar);
        Rejoin();
        AssertSlotHolds(Own, TurboSlot, KilnRoar);
    }

    [Theory]
    [InlineData(2, DrumParade)]
    [InlineData(3, GuestSolo)]
    public void ANewLenderWaitsUntilTheMonsterIsIdle(int benchSlot, int expected)
    {
        StartBorrowing();
        Own.Use(0);
        Swap(1, benchSlot);
        Rejoin();
        AssertSlotHolds(Own, TurboSlot, KilnRoar);
        PlayUntilIdle();
        AssertSlotHolds(Own, TurboSlot, expected);
    }

    [Fact]
    public void WhoOnlyCopiesHasNothingToLendButTheNextOneMay()
    {
        StartWith(TurboSlot, Forgery, monster =>
        {
            if (monster.monsterUID == "own0")
                monster.SetSkill(TurboSlot, GuestSolo);
            if (monster.monsterUID == "own2")
                monster.SetSkill(TurboSlot, KilnRoar);
        });
        Strike(Enemy, 0);
        Rejoin();
        AssertSlotHolds(Own, TurboSlot, GuestSolo);
        Assert.Equal(SkillAvailability.PREVENTED_BY_SKILL, Own.Shown.Skills[TurboSlot].CanBeUsed());
        Swap(1, 2);
        AssertSlotHolds(Own, TurboSlot, KilnRoar);
        AssertNoErrors();
    }

    [Fact]
    public void ABorrowedSkillThatHasGoneNoLongerFollowsItsMonster()
    {
        const int boilOver = 105;
        StartWith(TurboSlot, -1, monster =>
        {
            if (monster.monsterUID == "own0")
                monster.SetSkill(TurboSlot, GuestSolo);
            if (monster.monsterUID == "own1")
                monster.SetSkill(TurboSlot, boilOver);
        });
        Swap(1, 2);
        var fakedIcons = 0;
        Own.Shown.OnIconFakedEvent += (_, _) => fakedIcons++;
        Own.GiveBuff(nameof(FuryBuff));
        Assert.Equal(0, fakedIcons);
    }

    [Theory]
    [InlineData("StokedUp")]
    [InlineData("Hugify")]
    [InlineData("MeditateBuff")]
    public void ARejoiningClientHasAStackedBuffsLevelTimeAndBonuses(string name)
    {
        Start();
        for (var i = 0; i < 3; i++)
            Own.GiveBuff(name);
        Play(2);
        Rejoin();
        var buff = Assert.Single(Own.Shown.BuffDebuffs);
        Assert.Equal(3, buff.BuffLevel);
        Assert.Equal(Own.Served.BuffDebuffs[0].LifeTimeRemaining, buff.LifeTimeRemaining, 0.1f);
        Assert.Equal(Own.Served.GetCastSpeedMofifier(), Own.Shown.GetCastSpeedMofifier());
        Assert.Equal(
            Own.Served.ModifiableAttributes[MonsterDef.Attribute.Fire].bonus,
            Own.Shown.ModifiableAttributes[MonsterDef.Attribute.Fire].bonus);
    }

    /// <summary>The benches hold KilnRoar, DrumParade and no turbo; the own lender is the stronger one.</summary>
    private void StartBorrowing() => StartWith(CopySlot, MindNudge, monster =>
    {
        int[] turbos = [GuestSolo, KilnRoar, DrumParade, -1];
        monster.SetSkill(TurboSlot, turbos[monster.monsterUID[^1] - '0']);
        if (monster.monsterUID == "own1")
            monster.attributeLevels[Row(KilnRoar).attribute] = new(5);
    });

    private void Swap(int from, int to)
    {
        Own.Shown.OwnerPlayer!.SwapMonster(from, to);
        Play(0.1f);
    }
}
