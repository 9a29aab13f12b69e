/*
 * Settles a skill's hit and holds the health changes that buffs use too. Hit decides whether the
 * target is affected, has Affect deal damage, heal and interrupt in that order, and then hands out
 * the skill's buff. Hurt and Heal set the health, send it and report a damage event. A deadly Hurt
 * runs Die before it returns, so the target may no longer be standing afterwards.
 */
using static MonsterFive.MonsterController;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>What happens when a skill hits. How much it does and what protects from it, the skills and buffs say themselves.</summary>
internal sealed partial class Fighter
{
    /// <param name="hasMissed">The shot has flown past its target.</param>
    private void Hit(SkillControllerBase skill, Fighter target, bool hasMissed = false)
    {
        var def = skill.SkillDef!;
        var isAffected = target.IsStanding && !hasMissed && target.Monster.IsAffectedBySkill(def, Monster);
        target.Monster.RpcOnSkillReceived(Monster, def.id, isAffected);
        if (isAffected)
            Affect(skill, target);
        else if (target.IsStanding)
            target.Report(DamageFlags.Dodged | DamageFlags.FromSkill, 0, skill);
        // A debuff goes to the target and needs a hit that took effect. Any other buff comes even
        // when the target dodged: to the target if it is on the user's team, otherwise to the
        // user.
        if (GameDataManager.Instance.BuffDefs.TryGetValue(def.buffDebuff, out var buff) && (isAffected || !buff.isDebuff))
            (buff.isDebuff || target.Player.TeamNumber == Player.TeamNumber ? target : this).Receive(buff, skill);
        Monster.TriggerSkillExecuted(def.id, isAffected, isAffected ? [target.Monster] : []);
    }

    private void Affect(SkillControllerBase skill, Fighter target)
    {
        var def = skill.SkillDef!;
        if (def.DoesDamage)
        {
            var damage = target.Hurt(skill.CalculateDamageAfterModifiers(target.Monster), DamageFlags.FromSkill | skill.CalculateDamageFlags(), skill);
            // The cast drops the fraction: 50 damage at a share of 0.25 heals 12.
            if (Monster.LifeStealPct.GetTotalValue() is > 0 and var share)
                Heal((int)(damage * share), DamageFlags.FromSkill, skill);
        }
        if (skill.CalculateHeal() is > 0 and var heal)
            target.Heal(heal, DamageFlags.FromSkill, skill);
        // The damage above may have killed the target, and a fallen one must not be reported as
        // interrupted.
        if (!target.IsStanding || !skill.DetermineInterruption(target.Monster) || target.Monster.BuffDebuffs.Exists(worn => worn.ProtectsFromInterrupt()))
            return;
        target.Report(DamageFlags.Interrupted | DamageFlags.FromSkill, 0, skill);
        target.Interrupt();
    }

    /// <summary>Answers the damage. Buffs may leave less than none of it.</summary>
    private int Hurt(int damage, DamageFlags source, IBattleEffector cause)
    {
        // A negative amount would raise the health in the subtraction below.
        damage = Math.Max(0, damage);
        SetHealth(Monster.CurHP - damage);
        // Read back after the change, so it relies on SetHP stopping at zero when the damage
        // exceeds the health left.
        var isDeadly = Monster.CurHP == 0;
        Report(DamageFlags.Damage | source | (isDeadly ? DamageFlags.Deadly : 0), damage, cause);
        // Comes after the report, so the deadly event goes out before the DEAD state.
        if (isDeadly)
            Die();
        return damage;
    }

    private void Heal(int amount, DamageFlags source, IBattleEffector cause)
    {
        SetHealth(Monster.CurHP + amount);
        Report(DamageFlags.Heal | source, amount, cause);
    }

    private void SetHealth(int health)
    {
        Monster.SetHP(health);
        Monster.SendChanges(Monster.CurHPSyncVar);
    }

    private void Report(DamageFlags flags, int amount, IBattleEffector cause) => Monster.TriggerDamageEvent(new()
    {
        damageFlags = flags,
        amount = amount,
        skillOrBuffId = cause.BattleEffectorData!.ID,
        casterMonsterUID = cause.HashedOwnerMonsterUID,
    });
}
