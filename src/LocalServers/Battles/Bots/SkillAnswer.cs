namespace MonsterFive.LocalServers;

/// <summary>When a skill dodges or interrupts what the enemy is casting.</summary>
internal static class SkillAnswer
{
    /// <summary>Seconds by which a dodge is ready before the blow, and lasts beyond it.</summary>
    private const float Margin = 0.2f;

    /// <returns>In how many seconds the skill has to be used; none if it is no answer, or comes too late.</returns>
    public static float? GetDelay(SkillControllerBase skill, MonsterController enemy)
    {
        var def = skill.SkillDef!;
        var effect = skill.ModifiableCastTime + def.ReachTime;
        if (def.HasInterruptFlag(InterruptFlags.Cast) && effect < enemy.CastTimer)
            return 0;
        if (!def.HasAITag("dodge") || enemy.CurrentSkill?.SkillDef is not { targetType: not SkillDef.TargetType.Self } attack)
            return null;
        var blow = enemy.CastTimer + attack.ReachTime;
        var end = effect + (BuffControllerBase.FindDef(def.buffName)?.lifeTimeInSecs ?? 0);
        return effect + Margin < blow ? Math.Max(0, blow + Margin - end) : null;
    }
}
