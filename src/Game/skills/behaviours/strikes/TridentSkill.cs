namespace MonsterFive;

/// <summary>Three shots at once: one straight, and one from each side.</summary>
public sealed class TridentSkill : SkillControllerBase
{
    /// <summary>Degrees from the straight shot, like the next one to the other side.</summary>
    public float rotationProjectile1 { get; private set; } = 30;

    public float rotationProjectile2 { get; private set; } = 30;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        rotationProjectile1 = SkillDef!.GetCustomDataFloat("rotationProjectile1");
        rotationProjectile2 = SkillDef.GetCustomDataFloat("rotationProjectile2");
    }
}
