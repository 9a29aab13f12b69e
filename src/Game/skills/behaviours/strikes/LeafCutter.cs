namespace MonsterFive;

/// <summary>Several shots, one after the other.</summary>
public sealed class LeafCutter : SkillControllerBase
{
    /// <summary>Seconds between two of them.</summary>
    public float projectileStep { get; private set; }

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        projectileStep = SkillDef!.GetScaledCustomDataFloat("projectileStep", monster.ModifiableAttributes);
    }
}
