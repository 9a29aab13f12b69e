/*
 * Checks at each step whether the earthquake skill would affect the enemy at that moment, and
 * deals the step's damage or reports a dodge.
 */
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>Each step hurts the enemy, unless that evades the earthquake skill.</summary>
internal sealed class EarthquakeScript : BuffScript<Earthquake>
{
    public override void OnStep()
    {
        var target = Fighter.Enemy;
        // Such a step passes without even a dodge report.
        if (Buff.StepAmount <= 0 || !target.IsStanding || Buff.earthquakeSkillDef is not { } skill)
            return;
        if (target.Monster.IsAffectedBySkill(skill, Monster))
            Damage(target, Buff.StepAmount);
        else
            target.Report(DamageFlags.Dodged, 0, Buff);
    }
}
