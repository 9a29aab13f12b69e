/*
 * Sets the slot's cost by whether the LifeLeechBuff is live, on each call that ToggleSkill makes
 * when the buff or the skill's use changes it.
 */
namespace MonsterFive;

/// <summary>Opens a <see cref="LifeLeechBuff"/> channel. While that lasts, the slot ends it for free.</summary>
public sealed class LifeLeechSkillController() : ToggleSkill(nameof(LifeLeechBuff))
{
    /// <summary>
    /// A live Taunt blocks only the use that would end the channel; opening one is left to the base
    /// check.
    /// </summary>
    public override SkillAvailability CanBeUsed() => IsOn && HasLiveBuff("Taunt") ? SkillAvailability.PREVENTED_BY_BUFF : base.CanBeUsed();

    public override string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes)
    {
        var damage = BuffControllerBase.FindDef(nameof(LifeLeechBuff))?.GetScaledCustomDataFloat("damage", monsterAttributes) ?? 0;
        return DataUtils.SafeFormatDescription(LocalizationManager.GetLocalizedValue(skillDef.localizedDescription), MathF.Round(damage));
    }

    protected override void UpdateSlot()
    {
        ModifiableMpCost = IsOn ? 0 : SkillDef!.mpCost;
        mMonster.MonsterSkillStatsModified(m_skillIndex);
    }
}
