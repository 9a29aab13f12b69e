using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// The thoughtful player: evades or interrupts strong casts and lets the others pass, strengthens a turbo before using it, and takes a
/// monster off the field that is losing.
/// </summary>
internal sealed class Thinker(Fighter fighter) : BestAttack(fighter)
{
    /// <summary>Energy.</summary>
    private const int StrongSkillCost = 4;

    /// <summary>The share of its health below which a monster may leave for a healthier one.</summary>
    private const float ChangeThreshold = 0.3f;

    protected override bool TryAct()
    {
        if (IsStrongCastComing() && FindSlot(IsAnswer) is { } answer && TryUse(answer))
            return true;
        if (IsLosing() && FindHealthiest() is { } next && TryChange(next))
            return true;
        if (IsUsable(MonsterData.TurboSlot) && FindSlot(IsStrengthening) is { } buff)
            return CanAfford(buff, MonsterData.TurboSlot) && TryUse(buff);
        return base.TryAct();
    }

    private bool IsStrongCastComing() =>
        Enemy.CurrentStateTag == StateTags.CAST && Enemy.TimeInCurrentState >= ReactionTime
        && Enemy.CurrentSkill is { SkillDef: { } cast } && (cast.isTurbo || cast.mpCost >= StrongSkillCost);

    private bool IsAnswer(SkillControllerBase skill) =>
        skill.SkillDef!.HasAITag("dodge")
        || skill.SkillDef.HasInterruptFlag(InterruptFlags.Cast) && skill.ModifiableCastTime < Enemy.CastTimer;

    private bool IsStrengthening(SkillControllerBase skill) =>
        BuffControllerBase.FindDef(skill.SkillDef!.buffName) is { isDebuff: false } buff
        && buff.custom.ContainsKey("damageAddedPercent") && !Monster.HasBuff(buff.ID);

    private bool CanAfford(int first, int second) =>
        Monster.CurMP >= Monster.Skills[first].ModifiableMpCost + Monster.Skills[second].ModifiableMpCost;

    private bool IsLosing()
    {
        var health = (float)Monster.CurHP / Monster.maxHP;
        return health < ChangeThreshold && health < (float)Enemy.CurHP / Enemy.maxHP && !IsUsable(MonsterData.TurboSlot);
    }
}
