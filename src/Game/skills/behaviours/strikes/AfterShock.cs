/*
 * Fills the skill's description from two buff definitions: the one named by skillDef.buffName
 * gives the damage and the first duration, AftershockStun the second.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Leaves an <see cref="AftershockDebuff"/>, and describes both that and the stun that follows.</summary>
public sealed class AfterShock : SkillControllerBase
{
    public override string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes)
    {
        var shock = BuffControllerBase.FindDef(skillDef.buffName);
        var stun = BuffControllerBase.FindDef(nameof(AftershockStun));
        if (shock == null || stun == null)
        {
            Log.Error("[AfterShock] {0} lacks its buff or its stun", skillDef.name);
            return "FORMAT_ERROR";
        }
        // The text receives shock seconds, stun seconds and damage in this order; the casts cut
        // fractions, so 2.9 seconds show as 2.
        return DataUtils.SafeFormatDescription(LocalizationManager.GetLocalizedValue(skillDef.localizedDescription),
            (int)shock.lifeTimeInSecs, (int)stun.lifeTimeInSecs, shock.GetScaledCustomDataInt("damage", monsterAttributes));
    }
}
