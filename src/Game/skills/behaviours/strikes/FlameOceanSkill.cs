/*
 * Fills the skill's description with the damage of the buff named by FlameOcean.FirstDebuffName,
 * scaled by the attributes passed in, or returns a fixed error text when that buff is not in the
 * data.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Starts a <see cref="FlameOcean"/>, and is described by the burn of its first level.</summary>
public sealed class FlameOceanSkill : SkillControllerBase
{
    public override string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes)
    {
        if (BuffControllerBase.FindDef(FlameOcean.FirstDebuffName) is not { } burn)
        {
            Log.Error("[FlameOceanSkill] there is no buff {0}", FlameOcean.FirstDebuffName);
            return "FORMAT_ERROR";
        }
        // Rounds to a whole number; a half goes to the even neighbour, so 12.5 shows as 12.
        return DataUtils.SafeFormatDescription(LocalizationManager.GetLocalizedValue(skillDef.localizedDescription),
            MathF.Round(burn.GetScaledCustomDataFloat("damage", monsterAttributes)));
    }
}
