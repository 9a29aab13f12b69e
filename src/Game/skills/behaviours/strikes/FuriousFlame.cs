namespace MonsterFive;

/// <summary>Hits twice as hard when its own monster is badly hurt.</summary>
public sealed class FuriousFlame : SkillControllerBase
{
    /// <summary>Below this share of its hit points a monster is badly hurt.</summary>
    public const float HealthShare = 0.25f;

    public override int ModifyDamageRegardingCaster(int originalDamage) =>
        (float)mMonster.CurHP / mMonster.maxHP < HealthShare ? originalDamage * 2 : originalDamage;
}
