using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>Charges at the home of a target that is away from it, so that the leap keeps its line while that one runs about.</summary>
internal sealed class CustomTargetScript : SkillScript<CustomTargetSkill>
{
    protected override IEnumerable Approach()
    {
        if (Target.Monster.OriginEntity is { } home && !Target.Body.CollidesWith(home))
            Skill.SetCustomTarget(home);
        return base.Approach();
    }
}
