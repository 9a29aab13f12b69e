using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>One side of a <see cref="DuelTest"/>: its monster on the server and on the client, and its player's commands.</summary>
public sealed class DuelSide
{
    /// <summary>The distance that a monster runs home in two steps.</summary>
    private const float MaxErrorInMotion = 2 * MonsterController.HomeSpeed * Room.StepTime;
    private const float MaxErrorAtRest = 0.1f;
    private const float MaxEnergyError = 0.1f;

    internal DuelSide(Fighter fighter) => Fighter = fighter;

    public MonsterController Served => Fighter.Monster;

    public MonsterController Shown => (MonsterController)NetClient.Find(Served.NetId)!;

    public bool IsIdle => Served.CurrentStateTag == StateTags.IDLE;

    internal Fighter Fighter { get; }

    private bool IsLocal => Served.Owner != null;

    /// <summary>Puts rows into the slots from 0 on, by their ids; -1 empties a slot. Energy is full afterwards.</summary>
    public void Equip(params int[] skills) => DuelTest.OnServer(() =>
    {
        foreach (var (slot, skill) in skills.Index())
            Served.Data.SetSkill(slot, skill);
        Served.Data.curMP = Served.maxMP;
        Served.RpcSetMonsterData(Served.Data);
        Served.SetMonsterData(Served.Data);
    });

    /// <summary>Taps a skill: the local player with prediction and a command, the enemy on the server. No time passes.</summary>
    public void Use(int slot)
    {
        var target = Fighter.Enemy.Player.TeamNumber;
        if (IsLocal)
            Shown.OwnerPlayer!.DoSkill(slot, target, allowWhenFrozen: false);
        Command(() => Fighter.UseSkill(slot, target, Served.CastTimer));
    }

    public void Change(int slot)
    {
        if (IsLocal)
            Shown.OwnerPlayer!.ChangeMonster(slot);
        Command(() => Fighter.ChangeMonster(slot));
    }

    /// <summary>Gives it a buff of the game's data, as from its own first skill.</summary>
    public void GiveBuff(string name, int creationParam = 0) =>
        DuelTest.OnServer(() => Fighter.GiveBuff(BuffControllerBase.FindDef(name)!, Served.Skills[0], creationParam));

    /// <summary>Removes hit points, bypassing all buffs, as the enemy's first skill would.</summary>
    public void Hurt(int damage) => DuelTest.OnServer(() => Fighter.Hurt(damage, Fighter.Enemy.Monster.Skills[0]));

    public void Kill() => Hurt(Served.CurHP);

    /// <summary>Full energy, and the turbo unused.</summary>
    public void Recharge()
    {
        Served.Data.statistics.turboUsed = false;
        Shown.Data.statistics.turboUsed = false;
        DuelTest.OnServer(() => Fighter.AddEnergy(Served.maxMP));
    }

    /// <summary>What the server's messages set must be the same at every step.</summary>
    internal void AssertSameState() => Assert.Equal(DescribeState(Served), DescribeState(Shown));

    /// <summary>What the client computes itself may lag a little. Null when it agrees with the server.</summary>
    internal string? FindDrift()
    {
        var served = DescribeSkills(Served);
        var shown = DescribeSkills(Shown);
        if (served != shown)
            return $"server: {served}\nclient: {shown}";
        if (MathF.Abs(Served.CurMP - Shown.CurMP) > MaxEnergyError)
            return $"energy: server {Served.CurMP}, client {Shown.CurMP}";
        var isAtRest = IsIdle && Served.TimeInCurrentState > 1 && Served.ShouldReturnToOriginOnIdle();
        if (Vector3.Distance(Fighter.Body.Position, Shown.GetEntityPosition()) > (isAtRest ? MaxErrorAtRest : MaxErrorInMotion))
            return $"position in {Served.CurrentStateTag}: server {Fighter.Body.Position}, client {Shown.GetEntityPosition()}";
        return null;
    }

    private static string DescribeState(MonsterController monster)
    {
        var buffs = monster.BuffDebuffs.Select(buff => $"{buff.Def.name}#{buff.EffectorId}");
        return $"{monster.Data.monsterUID} {monster.CurrentStateTag} hp {monster.CurHP} buffs [{string.Join(' ', buffs)}]";
    }

    private static string DescribeSkills(MonsterController monster)
    {
        var slots = monster.Skills.Take(MonsterData.SkillSlots)
            .Select(skill => $"{skill.SkillDef?.name} cost {skill.ModifiableMpCost} cast {skill.ModifiableCastTime:0.00}");
        var levels = monster.BuffDebuffs.Select(buff => buff.BuffLevel);
        return $"{string.Join(", ", slots)}; buff levels [{string.Join(' ', levels)}]";
    }

    private void Command(Action asEnemy) => DuelTest.OnServer(() =>
    {
        if (!IsLocal)
            asEnemy();
    });
}
