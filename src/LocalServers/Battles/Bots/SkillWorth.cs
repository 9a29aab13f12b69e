using Levels = System.Collections.Generic.Dictionary<MonsterFive.MonsterDef.Attribute, MonsterFive.ModifiableIntStat>;

namespace MonsterFive.LocalServers;

/// <summary>What a skill promises, as a player reads it in its text.</summary>
internal static class SkillWorth
{
    /// <summary>Energy from which on a skill is strong enough to be worth an answer. A turbo always is.</summary>
    private const int StrongCost = 4;

    public static bool IsStrong(SkillDef skill) => skill.isTurbo || skill.mpCost >= StrongCost;

    /// <summary>How often one use deals the damage of its row, as a rule. One that grows from use to use counts for more than 1.</summary>
    public static float GetHits(SkillDef skill) => skill.ai.ContainsKey("hits") ? skill.GetAIDataFloat("hits") : 1;

    /// <summary>What one blow takes from the enemy: its own damage and that of its debuff.</summary>
    public static float GetBlow(SkillControllerBase skill)
    {
        var levels = skill.mMonster.ModifiableAttributes;
        var buff = BuffControllerBase.FindDef(skill.SkillDef!.buffName);
        return skill.SkillDef.GetScaledCustomDataFloat("damage", levels) + (buff?.GetScaledCustomDataFloat("damage", levels) ?? 0);
    }

    /// <summary>The health that it takes from the enemy in all, as a rule.</summary>
    public static float GetDamage(SkillControllerBase skill) => GetHitDamage(skill) + GetBuffDamage(skill);

    public static float GetDamagePerEnergy(SkillControllerBase skill) => GetDamage(skill) / Math.Max(1, skill.ModifiableMpCost);

    /// <summary>What it is worth to a monster that has spent no attribute points.</summary>
    public static float GetDamagePerEnergy(SkillDef skill) =>
        (GetHitDamage(skill, null) + GetBuffDamage(skill, null)) / Math.Max(1, skill.mpCost);

    /// <summary>The damage of its own hits.</summary>
    public static float GetHitDamage(SkillControllerBase skill) => GetHitDamage(skill.SkillDef!, skill.mMonster.ModifiableAttributes);

    /// <summary>The damage of what it leaves behind: a debuff, a fire or an orb.</summary>
    public static float GetBuffDamage(SkillControllerBase skill) => GetBuffDamage(skill.SkillDef!, skill.mMonster.ModifiableAttributes);

    private static float GetHitDamage(SkillDef skill, Levels? levels)
    {
        if (skill.controllerScript == nameof(EnergyBlast))
            skill = GameDataManager.Instance.FindSkillByName(EnergyBlast.BeamName)!;
        return GetHits(skill) * skill.GetScaledCustomDataFloat("damage", levels) + skill.GetScaledCustomDataFloat("baseDamage", levels);
    }

    private static float GetBuffDamage(SkillDef skill, Levels? levels)
    {
        var name = skill.controllerScript == nameof(FlameOceanSkill) ? FlameOcean.FirstDebuffName : skill.buffName;
        if (BuffControllerBase.FindDef(name) is not { } buff)
            return 0;
        var burns = buff.timeStepInSecs > 0 ? MathF.Floor(buff.lifeTimeInSecs / buff.timeStepInSecs) : 0;
        return GetHits(skill) * buff.GetScaledCustomDataFloat("damage", levels)
            + buff.GetScaledCustomDataFloat("totalDamage", levels)
            + burns * buff.GetScaledCustomDataFloat("burnDamage", levels);
    }
}
