namespace MonsterFive.LocalServers;

/// <summary>When a skill dodges or interrupts what the enemy is casting.</summary>
internal static class SkillAnswer
{
    /// <summary>Seconds by which a dodge is ready before the blow, and lasts beyond it.</summary>
    private const float Margin = 0.2f;

    /// <summary>Seconds that a run to the enemy takes, or the flight of a projectile.</summary>
    private const float TravelTime = 0.6f;

    /// <summary>Seconds. A slower skill comes too late for most strong casts.</summary>
    private const float MaxCastTime = 1;

    /// <summary>Whether it dodges or interrupts casts, and is quick enough to be brought for that.</summary>
    public static bool IsAnswer(SkillDef skill) =>
        skill.castTime <= MaxCastTime && (skill.HasAITag("dodge") || skill.HasInterruptFlag(InterruptFlags.Cast));

    /// <returns>In how many seconds the skill has to be used; none if it is no answer, or comes too late.</returns>
    public static float? GetDelay(SkillControllerBase skill, MonsterController enemy)
    {
        var def = skill.SkillDef!;
        var effect = skill.ModifiableCastTime + GetReachTime(def);
        if (def.HasInterruptFlag(InterruptFlags.Cast) && effect < enemy.CastTimer)
            return 0;
        if (!def.HasAITag("dodge") || enemy.CurrentSkill?.SkillDef is not { targetType: not SkillDef.TargetType.Self } attack)
            return null;
        var blow = enemy.CastTimer + GetReachTime(attack);
        var end = effect + (BuffControllerBase.FindDef(def.buffName)?.lifeTimeInSecs ?? 0);
        return effect + Margin < blow ? Math.Max(0, blow + Margin - end) : null;
    }

    /// <summary>Seconds from the end of the cast to the blow, roughly.</summary>
    private static float GetReachTime(SkillDef def) =>
        def.attackTime * def.attackMomentPercent + (def.movementType == MovementType.Insta ? 0 : TravelTime);
}
