namespace MonsterFive.Game.Tests;

public sealed class CopycatTests : CopyDuelTest
{
    private const int BoilOver = 105;
    private const int Charge = 103;
    private const int Beam = 104;

    [Fact]
    public void ACopiedTurboIsCheaperAsStrongAndUsedUpOnce()
    {
        StartWith(CopySlot, Forgery, monster =>
        {
            if (monster.monsterUID == "enemy0")
                monster.attributeLevels[Row(KilnRoar).attribute] = new(5);
        });
        Assert.Equal(SkillAvailability.PREVENTED_BY_SKILL, Own.Shown.Skills[CopySlot].CanBeUsed());
        var original = Strike(Enemy, TurboSlot);
        Assert.Equal(Row(KilnRoar).mpCost - 1, Own.Shown.Skills[CopySlot].ModifiableMpCost);

        Assert.Equal(original, Strike(Own, CopySlot));
        Assert.False(Own.Served.Data.statistics.turboUsed);
        AssertSlotHolds(Own, CopySlot, Forgery);
        Assert.True(Strike(Own, TurboSlot) < original);
    }

    [Fact]
    public void InTheTurbosSlotCopiesNeedNoStyleAndDoNotRunOut()
    {
        StartWith(TurboSlot, Forgery, monster => monster.statistics.styleActivated = false);
        for (var use = 0; use < 2; use++)
        {
            Strike(Enemy, 0);
            Assert.True(Strike(Own, TurboSlot) > 0);
            Assert.False(Own.Served.Data.statistics.turboUsed);
            AssertSlotHolds(Own, TurboSlot, Forgery);
        }
    }

    [Fact]
    public void WhatTheEnemyCastsDuringTheCopyIsTheNextCopyEvenAfterARejoin()
    {
        StartWith(CopySlot, Forgery);
        Strike(Enemy, 0);
        Enemy.Recharge();
        Own.Use(CopySlot);
        Enemy.Use(1);
        Rejoin();
        AssertSlotHolds(Own, CopySlot, Claws);
        PlayUntilIdle();
        AssertSlotHolds(Own, CopySlot, CinderSpit);
    }

    [Theory]
    [InlineData(Forgery)]
    [InlineData(Afterglow)]
    public void ARefusedCastIsNotCopiedAndUsesUpNoCopy(int copier)
    {
        StartWith(CopySlot, copier);
        Strike(Own, 0);
        Strike(Enemy, 0);
        Strike(Own, 0);
        foreach (var slot in new[] { 1, CopySlot })
        {
            Own.Recharge();
            Own.Served.SetMP(0);
            Own.Use(slot);
            Play(0.2f);
            Assert.True(Own.IsIdle);
            AssertSlotHolds(Own, CopySlot, Claws);
            AssertSlotHolds(Enemy, CopySlot, Claws);
        }
    }

    [Fact]
    public void ATapThatCrossesTheEnemysCastUsesTheNewCopyOnBothMachines()
    {
        StartWith(CopySlot, Forgery);
        Strike(Enemy, 0);
        Enemy.Recharge();
        Own.Shown.ClientUseSkill(CopySlot, 1, 0);
        Step(1, 0);
        Enemy.Use(1);
        OnServer(() => Own.Fighter.UseSkill(CopySlot, 1));
        AssertSlotHolds(Own, CopySlot, CinderSpit);
        PlayUntilIdle();
        AssertNoErrors();
    }

    [Fact]
    public void ACopiedChargeCannotBePumpedButFiresItsBeamWhichIsNotCopied()
    {
        StartWith(CopySlot, Forgery, monster => monster.SetSkill(0, Charge));
        Strike(Enemy, 0);
        Strike(Own, CopySlot);
        Rejoin();
        Assert.Equal(SkillAvailability.PREVENTED_BY_SKILL, Own.Shown.Skills[CopySlot].CanBeUsed());
        PlayUntil(() => Own.Served.BuffDebuffs.Count == 0);
        AssertSlotHolds(Own, CopySlot, Beam);
        Assert.True(Strike(Own, CopySlot) > 0);
        AssertSlotHolds(Own, CopySlot, Forgery);
        Assert.Equal(Row(Charge), ((Copycat)Enemy.Shown.GetSkillByControllerId(CopySlot + 100)!).QueuedCopiedSkillDef);
    }

    [Theory]
    [InlineData(CinderSpit)]
    [InlineData(BoilOver)]
    [InlineData(FalseCover)]
    public void TheNextCopyIsAnnouncedOnItsButtonWhileTheMonsterCharges(int held)
    {
        StartWith(CopySlot, Forgery, monster =>
        {
            if (monster.monsterUID == "enemy0")
                monster.SetSkill(1, held);
            else
                monster.SetSkill(0, Charge);
        });
        Strike(Enemy, 1);
        AssertSlotHolds(Own, CopySlot, held);
        Own.GiveBuff(nameof(FuryBuff));
        Strike(Own, 0);
        var shown = -1;
        Own.Shown.OnIconFakedEvent += (_, icon) => shown = icon;
        Own.Shown.OnIconFakedToSkillEvent += (_, skill) => shown = Row(skill).icon;

        Strike(Enemy, 0);
        Assert.Equal(Row(Claws).icon, Own.Shown.Skills[CopySlot].GetDisplayableIconIndex_Button());
        OnServer(() => Own.Fighter.EndBuff(Own.Fighter.Buffs.First(script => script.Buff is FuryBuff)));
        Play(0.1f);
        Assert.Equal(Row(Claws).icon, shown);
    }

    [Fact]
    public void ADeceiverCastsAsItsSecondSkillAndHitsAsItsFirst()
    {
        StartWith(CopySlot, FalseCover, monster =>
        {
            if (monster.monsterUID == "enemy0")
                monster.SetSkill(CopySlot, Forgery);
        });
        var real = Strike(Own, 0);
        var trick = Own.Shown.Skills[CopySlot];
        Assert.Equal(Row(Claws).icon, trick.GetDisplayableIconIndex_Button());
        Own.Recharge();
        Own.Use(CopySlot);
        Assert.Equal(Own.Served.maxMP - Row(Claws).mpCost, Own.Served.CurMP);
        Assert.Equal(Row(CinderSpit).icon, trick.GetDisplayableIconIndex_Cast());
        Assert.Equal(Row(CinderSpit).mpCost, trick.GetDisplayableMpCost());
        Assert.Equal(Row(CinderSpit).fxName, trick.GetFxName());
        AssertSlotHolds(Enemy, CopySlot, CinderSpit);

        PlayUntil(() => Own.Served.CurrentStateTag == StateTags.ATTACK);
        Assert.Equal(Row(Claws).fxName, trick.GetFxName());
        PlayUntilIdle();
        Assert.Equal(2 * real, Enemy.Served.maxHP - Enemy.Served.CurHP);
    }

    [Theory]
    [InlineData(Forgery)]
    [InlineData(Afterglow)]
    [InlineData(GuestSolo)]
    [InlineData(FalseCover)]
    public void CopyingSkillsCopyEachOtherAndLeaveNothingBehind(int fake)
    {
        StartWith(CopySlot, Forgery, monster =>
        {
            if (monster.monsterUID == "own1")
                monster.SetSkill(CopySlot, MindNudge);
            if (monster.monsterUID != "enemy0")
                return;
            monster.SetSkill(1, fake);
            monster.SetSkill(CopySlot, FalseCover);
        });
        Strike(Enemy, CopySlot);
        Own.Shown.OwnerPlayer!.SwapMonster(1, 2);
        Play(0.5f);
        Rejoin();
        Own.Change(2);
        PlayUntilIdle();
        AssertSlotHolds(Own, CopySlot, MindNudge);
        AssertNoErrors();
    }

    [Theory]
    [InlineData(Forgery)]
    [InlineData(Afterglow)]
    public void TheAuxiliaryControllerOfACopyEndsWithThatCopy(int copier)
    {
        var className = Guid.NewGuid().ToString();
        SkillFactory.RegisterEffectType<Watcher>(className);
        Row(Claws).auxControllerScript = className;
        StartWith(CopySlot, copier, monster =>
        {
            // An echo would repeat the skill of the monster before it.
            if (monster.monsterUID == "own1")
                monster.SetSkill(CopySlot, MindNudge);
        });
        var original = copier == Forgery ? Enemy : Own;

        Strike(original, 0);
        Assert.Equal(1, CountCopiedWatchers());
        Strike(original, 1);
        Assert.Equal(0, CountCopiedWatchers());
        Strike(original, 0);
        Own.Change(1);
        PlayUntil(() => Own.Shown.Data.monsterUID == "own1");
        Assert.Equal(0, CountCopiedWatchers());

        int CountCopiedWatchers() => Watcher.Living.Count(watcher => watcher.mMonster == Own.Shown && watcher.m_skillIndex == CopySlot);
    }

    private sealed class Watcher : SkillControllerBase
    {
        public Watcher() => Living.Add(this);

        public static List<Watcher> Living { get; } = [];

        public override void OnDestroy() => Living.Remove(this);
    }
}
