namespace MonsterFive.LocalServers;

/// <summary>Does what the real skill does. The other copying skills need no script: a copy in a slot finds its own.</summary>
internal sealed class DeceiveScript : SkillScript<DeceiveSkill>
{
    public override SkillControllerBase? Substitute => Skill.RealSkill;
}
