namespace MonsterFive;

/// <summary>What the skill does to its targets. The server asks when it hits.</summary>
public partial class SkillControllerBase
{
    protected Dictionary<MonsterDef.Attribute, ModifiableIntStat> AttributeLevels =>
        mockupAttributeLevels.Count > 0 ? mockupAttributeLevels : mMonster.ModifiableAttributes;

    /// <summary>The skill's whole damage to one target: the caster's buffs, the skill's own rules, then the target's buffs.</summary>
    public int CalculateDamageAfterModifiers(MonsterController target) =>
        CalculateDamageAfterTargetModifiers(target, CalculateDamageAfterCasterModifiers());

    public int CalculateDamageAfterCasterModifiers() =>
        SkillDef == null ? 0 : CalculateDamageAfterCasterModifiers(mMonster, SkillDef.GetScaledCustomDataFloat("damage", AttributeLevels));

    public int CalculateDamageAfterCasterModifiers(MonsterController caster, float damage) =>
        ModifyDamageRegardingCaster(caster.ModifyInflictedDamage(SkillDef!, damage));

    public int CalculateDamageAfterTargetModifiers(MonsterController target, int intendedDamage) =>
        target.ModifyReceivedDamage(this, SkillDef!, ModifyDamageRegardingTarget(target, intendedDamage));

    public int CalculateHeal() => SkillDef!.GetScaledCustomDataInt("baseHeal", AttributeLevels);

    /// <summary>Whether a hit breaks off what the target is doing, as far as the caster has a say in it.</summary>
    public bool DetermineInterruption(MonsterController target)
    {
        var interrupted = SkillDef!.interruptFlags;
        foreach (var buff in mMonster.BuffDebuffs)
            interrupted |= buff.WillSkillExecutionInterruptTarget(SkillDef, target);
        return (interrupted & target.CurrentStateTag switch
        {
            StateTags.IDLE => InterruptFlags.Idle,
            StateTags.CAST => InterruptFlags.Cast,
            StateTags.MOVE => InterruptFlags.Movement,
            StateTags.ATTACK => InterruptFlags.Attack,
            StateTags.CHANGE => InterruptFlags.Change,
            _ => InterruptFlags.None,
        }) != 0;
    }
}
