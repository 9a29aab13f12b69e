namespace MonsterFive;

/// <summary>Hits a badly hurt monster twice as hard.</summary>
public sealed class FinishHim : SkillControllerBase
{
    /// <summary>Below this share of its hit points a monster is badly hurt.</summary>
    public const float HealthShare = 0.3f;

    public override int ModifyDamageRegardingTarget(MonsterController target, int originalDamage) =>
        (float)target.CurHP / target.maxHP < HealthShare ? originalDamage * 2 : originalDamage;
}
