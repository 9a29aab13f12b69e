namespace MonsterFive.LocalServers;

/// <summary>What a skill promises, as a player reads it in its text.</summary>
internal static class SkillWorth
{
    /// <summary>Energy from which on a skill is strong enough to be worth an answer. A turbo always is.</summary>
    private const int StrongCost = 4;

    public static bool IsStrong(SkillDef skill) => skill.isTurbo || skill.mpCost >= StrongCost;

    /// <summary>The health that it takes from the enemy: its own damage and that of its debuff.</summary>
    public static float GetDamage(SkillControllerBase skill)
    {
        var levels = skill.mMonster.ModifiableAttributes;
        var buff = BuffControllerBase.FindDef(skill.SkillDef!.buffName);
        return skill.SkillDef.GetScaledCustomDataFloat("damage", levels) + (buff?.GetScaledCustomDataFloat("damage", levels) ?? 0);
    }

    public static float GetDamagePerEnergy(SkillControllerBase skill) => GetDamage(skill) / Math.Max(1, skill.ModifiableMpCost);
}
