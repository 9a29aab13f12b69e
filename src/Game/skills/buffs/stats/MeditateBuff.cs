/*
 * Turns the level inherited from FadingBuff into one fraction that drives all three speeds and
 * both damage directions.
 */
namespace MonsterFive;

/// <summary>Speed, strength and toughness for each level.</summary>
public sealed class MeditateBuff : FadingBuff
{
    public override float CastSpeedModifier => Bonus;

    public override float MoveSpeedModifier => Bonus;

    public override float AttackSpeedModifier => Bonus;

    /// <summary>
    /// Computed on each read, so a level change counts at once. A statBonus of 10 at level 3 gives
    /// 0.3: damage taken times 0.7, damage dealt times 1.3.
    /// </summary>
    private float Bonus => Def.GetScaledCustomDataFloat("statBonus", mMonster.ModifiableAttributes) * BuffLevel * 0.01f;

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (skillData.ID != SkillIds.Reserved.Piercing)
            damage = Math.Max(0, damage * (1 - Bonus));
    }

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage) => damage = Math.Max(0, damage * (1 + Bonus));
}
