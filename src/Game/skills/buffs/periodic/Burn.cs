namespace MonsterFive;

/// <summary>Hurts at every step, and each fire skill that hits gives it its full time again.</summary>
public sealed class Burn : BuffControllerBase
{
    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster)
    {
        if (isAffected && skillData.attribute == MonsterDef.Attribute.Fire)
            Restart();
    }
}
