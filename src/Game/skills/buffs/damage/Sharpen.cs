/*
 * Raises dealt damage by a fraction from the row, except for skills whose ids OnCreate has
 * gathered from the row's list of names.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Its monster hits harder, but for the skills that the row leaves out.</summary>
public sealed class Sharpen : BuffControllerBase
{
    private readonly List<int> _excludedSkillsAndBuffs = [];

    public override void OnCreate()
    {
        // A row without the list excludes nothing.
        foreach (var name in Def.GetCustomDataStringList("exludedSkills") ?? [])
        {
            // An unknown name is logged and passed over, so that skill still gets the bonus.
            if (GameDataManager.Instance.FindSkillByName(name) is { } excluded)
                _excludedSkillsAndBuffs.Add(excluded.id);
            else
                Log.Error("[Sharpen] there is no skill named {0}", name);
        }
    }

    public override void ModifyInflictedDamage(IScaledDef skillData, ref float damage)
    {
        if (!_excludedSkillsAndBuffs.Contains(skillData.ID))
            damage *= 1 + Def.GetScaledCustomDataFloat("damageAddedPercent", mMonster.ModifiableAttributes);
    }
}
