namespace MonsterFive;

public partial class MonsterController
{
    /// <summary>The least speed factor: without it, enough slowing buffs would stop a cast for ever.</summary>
    private const float MinSpeed = 0.25f;

    /// <summary>In percent of full health: a monster that has more loses no more than this to one blow.</summary>
    private const int HardestBlow = 95;

    /// <summary>Oldest first. Only the server removes them.</summary>
    public List<BuffControllerBase> BuffDebuffs { get; } = [];

    public bool HasBuff(int iD)
    {
        foreach (var buff in BuffDebuffs)
        {
            if (buff.Def.ID == iD)
                return true;
        }
        return false;
    }

    internal BuffControllerBase? FindBuff(int effectorId) => BuffDebuffs.Find(buff => buff.EffectorId == effectorId);

    /// <summary>Stops all buffs of this kind. They stay listed until the server takes them away.</summary>
    public void RemoveBuff(int id)
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
        {
            if (BuffDebuffs[i].Def.ID == id)
                BuffDebuffs[i].Stop();
        }
    }

    /// <inheritdoc cref="RemoveBuff"/>
    public void ForceRemoveAllBuffsAndDebuffs()
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
            BuffDebuffs[i].Stop();
    }

    public bool CanMove()
    {
        foreach (var buff in BuffDebuffs)
        {
            if (!buff.CanMove())
                return false;
        }
        return true;
    }

    /// <summary>Whether no buff keeps the monster from using the skill in this slot.</summary>
    internal bool BuffsAllowSkill(int skillIndex)
    {
        foreach (var buff in BuffDebuffs)
        {
            if (!buff.CanUseSkill(skillIndex, 0))
                return false;
        }
        return true;
    }

    public bool ShouldReturnToOriginOnIdle()
    {
        if (CurrentSkill?.OverridesMonsterMovement() == true)
            return false;
        foreach (var buff in BuffDebuffs)
        {
            if (buff.OverridesMonsterMovement())
                return false;
        }
        return true;
    }

    public bool IsAffectedBySkill(SkillDef skillData, MonsterController attacker)
    {
        foreach (var buff in BuffDebuffs)
        {
            if (buff.ProtectsFromSkill(skillData, attacker))
                return false;
        }
        return true;
    }

    /// <summary>Damage that this monster deals, after each of its buffs has modified it in turn.</summary>
    public int ModifyInflictedDamage(IScaledDef def, float damage)
    {
        foreach (var buff in BuffDebuffs)
            buff.ModifyInflictedDamage(def, ref damage);
        return (int)MathF.Round(damage);
    }

    /// <summary>
    /// Damage that this monster takes, after each of its buffs has modified it in turn. With nearly full health it survives any blow.
    /// </summary>
    public int ModifyReceivedDamage(IBattleEffector effector, IScaledDef def, float damage)
    {
        foreach (var buff in BuffDebuffs)
            buff.ModifyReceivedDamage(effector, def, ref damage);
        var hardest = maxHP * HardestBlow / 100;
        return (int)MathF.Round(CurHP > hardest ? Math.Min(damage, hardest) : damage);
    }

    /// <summary>Healing that this monster gets, after each of its buffs has modified it in turn.</summary>
    public int ModifyReceivedHeal(IBattleEffector effector, float heal)
    {
        foreach (var buff in BuffDebuffs)
            buff.ModifyReceivedHeal(effector, ref heal);
        return (int)MathF.Round(heal);
    }

    /// <summary>No rule of this game lets a monster react to that.</summary>
    public void OnEnemyReceivedDamage(DamageEventData data) { }

    /// <summary>A factor: 1.3 is 30 % faster.</summary>
    public float GetCastSpeedMofifier() => GetSpeed(buff => buff.CastSpeedModifier);

    public float GetMoveSpeedMofifier() => GetSpeed(buff => buff.MoveSpeedModifier);

    public float GetAttackSpeedMofifier() => GetSpeed(buff => buff.AttackSpeedModifier);

    private float GetSpeed(Func<BuffControllerBase, float> getModifier)
    {
        var factor = 1f;
        foreach (var buff in BuffDebuffs)
            factor += getModifier(buff);
        return Math.Max(MinSpeed, factor);
    }
}
