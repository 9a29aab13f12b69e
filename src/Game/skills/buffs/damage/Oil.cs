/*
 * Doubles the damage of fire skills, and stops when one is received, whether or not it took
 * effect.
 */
namespace MonsterFive;

/// <summary>The next fire skill hurts twice as much.</summary>
public sealed class Oil : BuffControllerBase
{
    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster)
    {
        if (skillData.attribute == MonsterDef.Attribute.Fire)
            Stop();
    }

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        // Fire damage whose source is not a SkillDef, such as a buff's, stays unchanged.
        if (skillData is SkillDef { attribute: MonsterDef.Attribute.Fire })
            damage *= 2;
    }
}
