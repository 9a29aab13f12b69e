/*
 * Raises the skill's damage by the number of charges in mCharges, and sets that number to zero
 * when the buff in luminaBuffData ends.
 */
namespace MonsterFive;

/// <summary>Hits harder with each charge. The server counts them.</summary>
public sealed class Lumina : SkillControllerBase
{
    public const float GainPerCharge = 0.2f;

    /// <summary>The buff that holds the charges.</summary>
    public BuffDef? luminaBuffData;
    public int mCharges;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        monster.BuffEndedEvent += OnBuffEnded;
    }

    public override void OnDestroy() => mMonster.BuffEndedEvent -= OnBuffEnded;

    public override int ModifyDamageRegardingCaster(int originalDamage)
    {
        float damage = originalDamage;
        // The first charge adds nothing and the later ones compound: with 3 charges, 10 becomes
        // 12, then 14.4, and is rounded up to 15.
        for (var charge = 1; charge < mCharges; charge++)
            damage += GainPerCharge * damage;
        return (int)MathF.Ceiling(damage);
    }

    private void OnBuffEnded(BuffControllerBase buffController)
    {
        // While luminaBuffData is null this is false, and the charges stay.
        if (buffController.Def.ID == luminaBuffData?.ID)
            mCharges = 0;
    }
}
