using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>Every row is copied, echoed, disguised and, if a turbo, borrowed, while server and client are compared at every step.</summary>
public sealed class EveryCopyTests : CopyDuelTest
{
    private const float MaxWait = 25;

    public static TheoryData<string, int, bool> Cases()
    {
        GameTables.Load();
        var cases = new TheoryData<string, int, bool>();
        var originals = GameDataManager.Instance.SkillDefs.Values.Where(
            row => row.id is < Forgery or > Afterglow && row.name != EnergyBlast.BeamName);
        foreach (var row in originals)
        {
            foreach (var copier in row.isTurbo ? [Forgery, GuestSolo] : new[] { Forgery, Afterglow, FalseCover })
            {
                cases.Add(row.name, copier, false);
                cases.Add(row.name, copier, true);
            }
        }
        return cases;
    }

    /// <summary>The local player's use is predicted; in the middle of the enemy's, the client rejoins.</summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void TheCopyIsUsedAndServerAndClientAgree(string name, int copier, bool isEnemy)
    {
        var row = Row(name);
        var originalSlot = row.isTurbo ? TurboSlot : 0;
        var slot = Row(copier).isTurbo ? TurboSlot : CopySlot;
        StartWith(originalSlot, row.id, monster =>
        {
            if (monster.monsterUID == (isEnemy ? "enemy0" : "own0"))
                monster.SetSkill(slot, copier);
        });

        var side = isEnemy ? Enemy : Own;
        var other = isEnemy ? Own : Enemy;
        if (copier is Forgery or Afterglow)
        {
            BeginCast(copier == Forgery ? other : side, originalSlot);
            PlayUntilIdle();
        }
        AssertSlotHolds(side, slot, copier == FalseCover ? FalseCover : row.id);

        var executions = 0;
        side.Served.SkillExecutedEvent += (_, _, _) => executions++;
        BeginCast(side, slot);
        PlayUntil(() => side.Served.CurrentStateTag != StateTags.CAST);
        Play(0.2f);
        if (isEnemy)
            Rejoin();
        PlayUntilIdle();
        Assert.True(executions > 0, "The copy was never executed");
        Play(2);
        Rejoin();
        Play(1);
        AssertNoErrors();
    }

    private void BeginCast(DuelSide side, int slot)
    {
        PlayUntil(() =>
        {
            side.Recharge();
            return !side.Served.BuffDebuffs.Exists(buff => buff.Def.isDebuff) && side.Served.CanUseSkill(slot, 0);
        }, MaxWait);
        side.Use(slot);
        Assert.Equal(StateTags.CAST, side.Served.CurrentStateTag);
    }
}
