namespace MonsterFive;

/// <summary>
/// Quicker and cheaper skills. The enemy's skills reach its monster only during a cast: such a hit does double damage and ends the buff.
/// </summary>
public sealed class Ultraspeed : StatBuff
{
    private bool IsCasting => mMonster.CurrentStateTag == StateTags.CAST;

    public override void OnCreate()
    {
        Bonuses.ReduceCastTimes(mMonster, Def.GetCustomDataFloat("castTimeBonus"));
        Bonuses.ReduceCosts(mMonster, Def.GetCustomDataInt("mpCostBonus"));
    }

    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster)
    {
        // A hit that has got through may have interrupted the cast by now.
        if (IsCasting || isAffected && caster != mMonster)
            Stop();
    }

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) => damage *= 2;

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => attacker != mMonster && !IsCasting;
}
