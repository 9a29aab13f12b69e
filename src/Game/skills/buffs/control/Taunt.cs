namespace MonsterFive;

/// <summary>Its monster must stay on the field, and can only attack.</summary>
public sealed class Taunt : Restraint
{
    public override bool CanUseSkill(int skillIndex, int targetIndex) =>
        mMonster.GetSkill(skillIndex)?.SkillDef is { } skill && (skill.DoesDamage || skill.HasAITag("doesDamage"));

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
