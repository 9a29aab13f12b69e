namespace MonsterFive;

/// <summary>What a buff that hurts does to its target. The server asks.</summary>
public partial class BuffControllerBase
{
    /// <param name="customDamage">0 for the buff's own "damage".</param>
    public int CalculateDamageAfterModifiers(MonsterController target, int customDamage) =>
        CalculateDamageAfterTargetModifiers(target, CalculateDamageAfterCasterModifiers(customDamage));

    /// <summary>With the bearer as the one who deals it.</summary>
    /// <param name="customBaseDamage">0 for the buff's own "damage".</param>
    public int CalculateDamageAfterCasterModifiers(float customBaseDamage)
    {
        var levels = mockupAttributeLevels.Count > 0 ? mockupAttributeLevels : mMonster.ModifiableAttributes;
        var damage = customBaseDamage != 0 ? customBaseDamage : Def.GetScaledCustomDataFloat("damage", levels);
        return mMonster.ModifyInflictedDamage(Def, damage);
    }

    public int CalculateDamageAfterCasterModifiers(MonsterController caster, int intendedDamage) =>
        caster.ModifyInflictedDamage(Def, intendedDamage);

    /// <summary>Fury and sharpening do not reach the orbs of their monster. Clients ask too, when an orb is made.</summary>
    public int CalculateOrbDamageAfterCasterModifiers(MonsterController caster, int intendedDamage)
    {
        float damage = intendedDamage;
        foreach (var buff in caster.BuffDebuffs)
        {
            if (buff.Def.name is not ("FuryBuff" or "Sharpen"))
                buff.ModifyInflictedDamage(Def, ref damage);
        }
        return (int)MathF.Round(damage);
    }

    public int CalculateDamageAfterTargetModifiers(MonsterController target, int intendedDamage) =>
        target.ModifyReceivedDamage(this, Def, intendedDamage);

    /// <summary>Whether damage gets past shields, as all poisons do.</summary>
    protected static bool PiercesShields(IScaledDef def) => def.ID == SkillIds.Reserved.Piercing || def is BuffDef { tag: "Poison" };
}
