namespace MonsterFive;

/// <summary>Knocks out a monster that is below a share of its hit points.</summary>
public sealed class CookieBeam : SkillControllerBase
{
    private const int DeadlyDamage = 9999;

    public override int ModifyDamageRegardingTarget(MonsterController target, int originalDamage)
    {
        var percent = SkillDef!.GetScaledCustomDataFloat("hpKillPercent", AttributeLevels);
        return percent * target.maxHP > 100f * target.CurHP ? DeadlyDamage : originalDamage;
    }
}
