using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>What can be done to a monster's hit points and energy. Nothing reaches one that is not standing.</summary>
internal sealed partial class Fighter
{
    /// <summary>Takes hit points. The amount is final: the cause has asked the buffs of both sides.</summary>
    /// <param name="flags">Besides those for damage, its source and death.</param>
    /// <returns>The hit points really lost, which a deadly hit may exceed.</returns>
    public int Hurt(int damage, IBattleEffector cause, DamageFlags flags = DamageFlags.None)
    {
        if (!IsStanding)
            return 0;
        damage = Math.Max(0, damage);
        if (damage == 0 && Monster.BuffDebuffs.Exists(buff => !buff.AllowZeroDamageEvent(cause, cause.BattleEffectorData!)))
            return 0;
        var lost = Math.Min(damage, Monster.CurHP);
        SetHealth(Monster.CurHP - lost);
        if (Monster.CurHP == 0)
        {
            Report(flags | DamageFlags.Damage | DamageFlags.Deadly, damage, cause);
            Die();
        }
        else
        {
            Report(flags | DamageFlags.Damage, damage, cause);
            _use?.OnHurt(damage, cause);
            TellBuffScripts(script => script.OnHurt(damage, cause));
        }
        if (cause.OwnerMonster == Enemy.Monster)
            Enemy.StealLife(lost, cause);
        return lost;
    }

    /// <summary>Takes hit points as a price: past all buffs, and never the last one. It is no hit, to whatever counts those.</summary>
    public void PayHealth(int price, IBattleEffector cause)
    {
        var paid = Math.Min(price, Monster.CurHP - 1);
        if (!IsStanding || paid <= 0)
            return;
        SetHealth(Monster.CurHP - paid);
        Report(DamageFlags.Heal, -paid, cause);
    }

    /// <summary>Gives hit points, as many as the monster's buffs make of the amount.</summary>
    public void Heal(int amount, IBattleEffector cause)
    {
        if (!IsStanding)
            return;
        amount = Math.Max(0, Monster.ModifyReceivedHeal(cause, amount));
        SetHealth(Monster.CurHP + amount);
        Report(DamageFlags.Heal, amount, cause);
    }

    /// <summary>Gives energy, or takes it. It sends no damage event, which some buffs would count as a hit.</summary>
    public void AddEnergy(float amount)
    {
        if (!IsStanding)
            return;
        Monster.AddMP(amount);
        Monster.ForceReplicateMP();
    }

    /// <summary>Interrupts what the monster is doing. False when a buff protects it.</summary>
    public bool TryInterrupt(IBattleEffector cause)
    {
        if (!IsStanding || Monster.BuffDebuffs.Exists(buff => buff.ProtectsFromInterrupt()))
            return false;
        Report(DamageFlags.Interrupted, 0, cause);
        Interrupt();
        return true;
    }

    /// <summary>Sends a damage event, with the flag of its source added. It changes nothing by itself.</summary>
    public void Report(DamageFlags flags, int amount, IBattleEffector cause) => Monster.TriggerDamageEvent(new()
    {
        damageFlags = flags | (cause is BuffControllerBase ? DamageFlags.FromBuff : DamageFlags.FromSkill),
        amount = amount,
        skillOrBuffId = cause.BattleEffectorData!.ID,
        casterMonsterUID = cause.HashedOwnerMonsterUID,
    });

    /// <summary>Heals the monster by its share of what its enemy has lost. A leech has its own way to heal.</summary>
    private void StealLife(int lost, IBattleEffector cause)
    {
        var heal = (int)MathF.Round(lost * Monster.LifeStealPct.GetTotalValue());
        if (heal > 0 && cause is not LifeLeechBuff)
            Heal(heal, cause);
    }

    private void SetHealth(int health)
    {
        Monster.SetHP(health);
        Monster.SendChanges(Monster.CurHPSyncVar);
    }
}
