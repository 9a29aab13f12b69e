namespace MonsterFive;

/// <summary>Speed, strength and toughness for each level. When its time is up it loses one level and restarts.</summary>
public sealed class MeditateBuff : StackingBuff
{
    public override float CastSpeedModifier => Bonus;

    public override float MoveSpeedModifier => Bonus;

    public override float AttackSpeedModifier => Bonus;

    private float Bonus => Def.GetScaledCustomDataFloat("statBonus", mMonster.ModifiableAttributes) * BuffLevel * 0.01f;

    public override bool ShouldExpire()
    {
        if (BuffLevel <= 1)
            return true;
        BuffLevel--;
        SetLifetime(Def.lifeTimeInSecs);
        mMonster.NotifyBuffLevelCustomUpdated(this);
        return false;
    }

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (skillData.ID != SkillIds.Reserved.Piercing)
            damage = Math.Max(0, damage * (1 - Bonus));
    }

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) => damage = Math.Max(0, damage * (1 + Bonus));
}
