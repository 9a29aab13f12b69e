using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Plays a side as a person does who follows one idea, and is as quick as a practised one.</summary>
internal abstract class Strategy(Fighter fighter)
{
    private float _rest = 0.5f;

    /// <summary>Seconds from one action to the next on average, and until the enemy's cast is noticed.</summary>
    public float ReactionTime { get; init; } = 0.5f;

    /// <summary>Whether they hold their fire while the next enemy is still arriving.</summary>
    protected virtual bool WaitsForEnemy => true;

    /// <summary>
    /// Any skill would end a buff that still works for them, like a leech. And to charge a beam again would add less than a new one deals.
    /// </summary>
    protected bool IsKeptWaiting => Bot.IsKeptWaiting(fighter) || Monster.BuffDebuffs.Exists(buff => buff is EnergyBlastCharge);

    protected MonsterController Monster => fighter.Monster;

    protected MonsterController Enemy => fighter.Enemy.Monster;

    /// <summary>Call it before every step of the battle.</summary>
    public void Step()
    {
        TapAgain();
        if (Monster.CurrentStateTag != StateTags.IDLE || (WaitsForEnemy && !fighter.Enemy.IsStanding))
            return;
        _rest -= Room.StepTime;
        if (_rest <= 0 && TryAct())
            _rest = ReactionTime * (0.5f + fighter.Room.Random.NextSingle());
    }

    /// <returns>Whether it has done something.</returns>
    protected abstract bool TryAct();

    protected bool CanUse(int slot) => Monster.CanUseSkill(slot, fighter.Enemy.Player.TeamNumber);

    protected bool TryUse(int slot)
    {
        if (!CanUse(slot))
            return false;
        fighter.UseSkill(slot, fighter.Enemy.Player.TeamNumber);
        return true;
    }

    protected bool TryChange(int slot)
    {
        if (fighter.Player.CanChangeMonster(slot) != ChangeAvailability.AVAILABLE)
            return false;
        fighter.ChangeMonster(slot);
        return true;
    }

    /// <summary>The waiting monster with the most health.</summary>
    protected int? FindHealthiest()
    {
        var team = fighter.Player.MonsterTeam!;
        var slot = Enumerable.Range(1, team.NumMonsters - 1).MaxBy(i => team.GetMonster(i)!.curHP);
        return team.GetMonster(slot)!.curHP > Monster.CurHP ? slot : null;
    }

    /// <summary>The first slot whose skill can be used but for the energy that it may still lack.</summary>
    protected int? FindSlot(Predicate<SkillControllerBase> match)
    {
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            if (IsUsable(slot) && match(Monster.Skills[slot]))
                return slot;
        }
        return null;
    }

    /// <summary>Whether a slot's skill lacks nothing but energy.</summary>
    protected virtual bool IsUsable(int slot) =>
        Monster.Skills[slot].CanBeUsed() is SkillAvailability.AVAILABLE or SkillAvailability.NOT_ENOUGH_MP;

    /// <summary>The buff or debuff of a skill, or one that follows it.</summary>
    protected bool IsAtWork(SkillDef skill)
    {
        for (var buff = BuffControllerBase.FindDef(skill.buffName); buff != null; buff = BuffControllerBase.FindDef(buff.buffProducedName))
        {
            if ((buff.isDebuff ? Enemy : Monster).HasBuff(buff.ID))
                return true;
        }
        return false;
    }

    /// <summary>The buff or debuff that using the skill again would only start anew.</summary>
    protected BuffControllerBase? FindRestartable(SkillControllerBase skill) =>
        BuffControllerBase.FindDef(skill.SkillDef!.buffName) is { } def
        && (def.isDebuff ? fighter.Enemy : fighter).FindBuff(def) is { IsRestartable: true } present
            ? present.Buff
            : null;

    /// <summary>Whoever is practised hits the middle of the green when a cast waits for a second tap.</summary>
    private void TapAgain()
    {
        if (Monster.CurrentStateTag != StateTags.CAST
            || Monster.CurrentSkill?.SkillDef is not { castType: SkillDef.CastType.DoubleTap } skill)
            return;
        var middle = Monster.totalCastTime * (1 - skill.GetScaledCustomDataFloat("middlePoint", null));
        if (Monster.CastTimer <= middle)
            fighter.UseSkill(Monster.CurrentSkillIndex, fighter.Enemy.Player.TeamNumber, Monster.CastTimer);
    }
}
