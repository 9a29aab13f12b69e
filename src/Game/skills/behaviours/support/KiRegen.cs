/*
 * Lowers the cast time in Initialize, by a percentage scaled with the monster's attributes.
 */
namespace MonsterFive;

/// <summary>Gathers energy. Attribute levels shorten its cast.</summary>
public sealed class KiRegen : SkillControllerBase
{
    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        var percent = SkillDef!.GetScaledCustomDataFloat("castTimeReduction", monster.ModifiableAttributes);
        // The percentage becomes a negative fraction: 20 gives a bonus of -0.2.
        m_modifiableCastTime!.AddBonusPercent(percent * -0.01f);
    }
}
