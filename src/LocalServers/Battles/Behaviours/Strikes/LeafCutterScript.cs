using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>Shoots as many leaves as the row's "projectiles" says, each with a hit of its own.</summary>
internal sealed class LeafCutterScript : SkillScript<LeafCutter>
{
    protected override IEnumerable Deliver()
    {
        var count = Def.GetScaledCustomDataInt("projectiles", null);
        var start = Monster.TimeInCurrentState;
        var leaves = new List<Shot>();
        while (leaves.Count < count)
        {
            yield return Fighter.WaitInState(start + leaves.Count * Skill.projectileStep);
            leaves.Add(Shoot(Target));
        }
        foreach (var leaf in leaves)
            yield return leaf.WaitForEnd();
    }
}
