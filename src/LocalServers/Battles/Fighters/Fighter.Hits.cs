using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>What can be done to a monster's hit points and energy. Nothing reaches one that is not standing.</summary>
internal sealed partial class Fighter
{
    /// <summary>Takes hit points. The amount is final: the cause has asked the buffs of both sides.</summary>
    /// <param name="flags">Besides those for damage, its source and death.</param>
    /// <returns>The damage done.</returns>
    public int Hurt(int damage, IBattleEffector cause, DamageFlags flags = DamageFlags.None)
    {
        if (!IsStanding)
            return 0;
        damage = Math.Max(0, damage);
        if (damage == 0 && Monster.BuffDebuffs.Exists(buff => !buff.AllowZeroDamageEvent(cause, cause.BattleEffectorData!)))
            return 0;
        SetHealth(Monster.CurHP - damage);
        if (Monster.CurHP == 0)
        {
            Report(flags | DamageFlags.Damage | DamageFlags.Deadly, damage, cause);
            Die();
            return damage;
        }
        Report(flags | DamageFlags.Damage, damage, cause);
        _use?.OnHurt(damage, cause);
        TellBuffScripts(script => script.OnHurt(damage, cause));
        return damage;
    }

    /// <summary>Takes hit points as a price: past all buffs, and never the last one.</summary>
    public void PayHealth(int price, IBattleEffector cause)
    {
        if (Math.Min(price, Monster.CurHP - 1) is > 0 and var paid)
            Hurt(paid, cause);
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

    /// <summary>Heals the monster by its share of damage that it has done.</summary>
    public void StealLife(int damage, IBattleEffector cause)
    {
        var heal = (int)(damage * Monster.LifeStealPct.GetTotalValue());
        if (heal > 0)
            Heal(heal, cause);
    }

    /// <summary>Gives energy, or takes it. It sends no damage event, which some buffs would count as a hit.</summary>
    public void AddEnergy(float amount)
    {
        if (!IsStanding)
            return;
        Monster.AddMP(amount);
        Monster.ForceReplicateMP();
    }

    /// <summary>Breaks off what the monster is doing, unless a buff protects it.</summary>
    public void TryInterrupt(IBattleEffector cause)
    {
        if (!IsStanding || Monster.BuffDebuffs.Exists(buff => buff.ProtectsFromInterrupt()))
            return;
        Report(DamageFlags.Interrupted, 0, cause);
        Interrupt();
    }

    /// <summary>Sends a damage event, with the flag of its source added. It changes nothing by itself.</summary>
    public void Report(DamageFlags flags, int amount, IBattleEffector cause) => Monster.TriggerDamageEvent(new()
    {
        damageFlags = flags | (cause is BuffControllerBase ? DamageFlags.FromBuff : DamageFlags.FromSkill),
        amount = amount,
        skillOrBuffId = cause.BattleEffectorData!.ID,
        casterMonsterUID = cause.HashedOwnerMonsterUID,
    });

    private void SetHealth(int health)
    {
        Monster.SetHP(health);
        Monster.SendChanges(Monster.CurHPSyncVar);
    }
}
