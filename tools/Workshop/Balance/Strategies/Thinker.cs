using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// The thoughtful player: dodges or interrupts strong casts and lets the others pass, takes a monster off the field that such a cast
/// would fell, strengthens a turbo before using it, and spends no more energy than an enemy is worth.
/// </summary>
internal sealed class Thinker(Fighter fighter) : BestAttack(fighter)
{
    /// <summary>What is left of a strong attack's worth against an enemy who dodges.</summary>
    private const float DodgedShare = 0.5f;

    protected override bool TryAct()
    {
        if (IsStrongCastComing() && TryEvade())
            return true;
        if (IsUsable(MonsterData.TurboSlot) && FindSlot(IsStrengthening) is { } buff)
            return CanAfford(buff, MonsterData.TurboSlot) && TryUse(buff);
        return FindBest() is { } slot && TryUse(slot);
    }

    /// <summary>Health that it takes or gives back, as far as there is any, for its energy.</summary>
    protected override float GetWorth(SkillControllerBase skill)
    {
        var buffDamage = IsAtWork(skill.SkillDef!) ? 0 : SkillWorth.GetBuffDamage(skill);
        var damage = Math.Min(SkillWorth.GetHitDamage(skill) + buffDamage, Enemy.CurHP);
        var heal = Math.Min(skill.CalculateHeal(), Monster.maxHP - Monster.CurHP);
        var share = !skill.IsTurbo && SkillWorth.IsStrong(skill.SkillDef!) && HasDodged() ? DodgedShare : 1;
        return share * (damage + heal) / Math.Max(1, skill.ModifiableMpCost);
    }

    private bool IsStrongCastComing() =>
        Enemy.CurrentStateTag == StateTags.CAST && Enemy.TimeInCurrentState >= ReactionTime
        && SkillWorth.IsStrong(Enemy.CurrentSkill!.SkillDef!);

    private bool TryEvade()
    {
        if (FindSlot(skill => SkillAnswer.GetDelay(skill, Enemy) != null) is { } answer && (IsEarly(answer) || TryUse(answer)))
            return true;
        return SkillWorth.GetBlow(Enemy.CurrentSkill!) >= Monster.CurHP && FindHealthiest() is { } next && TryChange(next);
    }

    /// <summary>A dodge would wear off before the blow.</summary>
    private bool IsEarly(int slot) => SkillAnswer.GetDelay(Monster.Skills[slot], Enemy) > 0;

    private bool IsStrengthening(SkillControllerBase skill) =>
        BuffControllerBase.FindDef(skill.SkillDef!.buffName) is { isDebuff: false } buff
        && buff.custom.ContainsKey("damageAddedPercent") && !Monster.HasBuff(buff.ID);

    private bool CanAfford(int first, int second) =>
        Monster.CurMP >= Monster.Skills[first].ModifiableMpCost + Monster.Skills[second].ModifiableMpCost;

    /// <summary>To give a buff or debuff again mostly just starts it anew.</summary>
    private bool IsAtWork(SkillDef skill) =>
        BuffControllerBase.FindDef(skill.buffName) is { } buff && (buff.isDebuff ? Enemy : Monster).HasBuff(buff.ID);

    private bool HasDodged() =>
        GameDataManager.Instance.SkillDefs.GetValueOrDefault(Enemy.LastSkillCasted?.skillID ?? -1)?.HasAITag("dodge") == true;
}
