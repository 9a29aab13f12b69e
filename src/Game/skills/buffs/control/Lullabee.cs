namespace MonsterFive;

/// <summary>A doze that takes hold only of an idle monster, and that the next skill ends.</summary>
public sealed class Lullabee : Restraint
{
    public override void OnCreate()
    {
        if (mMonster.CurrentStateTag != StateTags.IDLE)
            Stop();
    }

    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster) => Stop();

    public override bool CanUseSkill(int skillIndex, int targetIndex) => false;

    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
}
