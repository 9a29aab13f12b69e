namespace MonsterFive;

/// <summary>A stun that the next skill ends.</summary>
public sealed class Sleep : Stun
{
    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster) => Stop();
}
