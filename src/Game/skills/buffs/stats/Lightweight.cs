/*
 * Lowers skill costs through Bonuses, which StatBuff undoes on destruction, and doubles received
 * damage unless PiercesShields holds for the skill.
 */
namespace MonsterFive;

/// <summary>Cheaper skills, but hits hurt twice as much.</summary>
public sealed class Lightweight : StatBuff
{
    public override void OnCreate() => Bonuses.ReduceCosts(mMonster, Def.GetCustomDataInt("mpCostBonus"));

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (!PiercesShields(skillData))
            damage *= 2;
    }
}
