using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>Each step hurts the opponent and heals the bearer, unless the opponent is out of the skill's reach just then.</summary>
internal sealed class LifeLeechBuffScript : BuffScript<LifeLeechBuff>
{
    public override bool KeepsBotWaiting => true;

    public override void OnStep()
    {
        var victim = Fighter.Enemy;
        var skill = GameDataManager.Instance.SkillDefs.GetValueOrDefault(LifeLeechBuff.lifeLeechSkillId);
        if (skill != null && !victim.Monster.IsAffectedBySkill(skill, Monster))
        {
            victim.Report(DamageFlags.Dodged, 0, Buff);
            return;
        }
        if (victim.Hurt(Buff.CalculateDamageAfterModifiers(victim.Monster, Buff.StepDamage), Buff) is > 0 and var drained)
            Fighter.Heal(drained, Buff);
    }
}
