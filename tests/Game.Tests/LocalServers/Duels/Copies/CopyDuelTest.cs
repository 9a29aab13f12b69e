namespace MonsterFive.Game.Tests;

/// <summary>Duels whose monsters have a copying skill.</summary>
public abstract class CopyDuelTest : DuelTest
{
    protected const int Forgery = 200;
    protected const int FalseCover = 201;
    protected const int GuestSolo = 202;
    protected const int Afterglow = 203;

    protected const int CopySlot = 2;
    protected const int TurboSlot = MonsterData.TurboSlot;

    protected static SkillDef Row(int id) => GameDataManager.Instance.SkillDefs[id];

    /// <summary>On the server and on the client.</summary>
    protected static void AssertSlotHolds(DuelSide side, int slot, int skillId)
    {
        Assert.Equal(Row(skillId).name, side.Served.Skills[slot].SkillDef!.name);
        Assert.Equal(Row(skillId).name, side.Shown.Skills[slot].SkillDef!.name);
    }

    /// <summary>Starts a duel of monsters that survive anything.</summary>
    protected void StartWith(int slot, int skillId, Action<MonsterDataInBattle>? adjust = null) => Start(teamSize: 4, adjust: monster =>
    {
        monster.curHP = monster.maxHP = 5000;
        monster.SetSkill(slot, skillId);
        adjust?.Invoke(monster);
    });

    /// <summary>Performs a skill with full energy, and returns the damage that the other side took.</summary>
    protected int Strike(DuelSide side, int slot)
    {
        var victim = side.Fighter.Enemy.Monster;
        var health = victim.CurHP;
        side.Recharge();
        Perform(side, slot);
        return health - victim.CurHP;
    }
}
