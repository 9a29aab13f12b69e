namespace MonsterFive;

/// <summary>Hits a badly hurt monster twice as hard.</summary>
public sealed class FinishHim : SkillControllerBase
{
    public override int ModifyDamageRegardingTarget(MonsterController target, int originalDamage) =>
        (float)target.CurHP / target.maxHP < 0.3f ? originalDamage * 2 : originalDamage;
}
