namespace MonsterFive;

/// <summary>Hits twice as hard when its own monster is badly hurt.</summary>
public sealed class FuriousFlame : SkillControllerBase
{
    public override int ModifyDamageRegardingCaster(int originalDamage) =>
        (float)mMonster.CurHP / mMonster.maxHP < 0.25f ? originalDamage * 2 : originalDamage;
}
