// The skill that gives this buff has the same name.
namespace MonsterFive.Buffs;

/// <summary>Everything but light passes through its monster while that does nothing. A vortex on the monster undoes it.</summary>
public sealed class Immaterial : BuffControllerBase
{
    private static readonly int VortexId = BuffDef.GenerateIdFromName("VortexBuff");

    private bool HasVortex => mMonster.HasBuff(VortexId);

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker)
    {
        var alwaysReaches = attacker == mMonster || skillDef.attribute == MonsterDef.Attribute.Light || PiercesShields(skillDef);
        return !alwaysReaches && !HasVortex && mMonster.CurrentStateTag is StateTags.IDLE or StateTags.CHANGE;
    }

    public override bool ProtectsFromBuff(BuffDef buffDef, MonsterController attacker) => !HasVortex && buffDef.name == "PlanetBuff";

    public override bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData)
    {
        if (battleEffectorData is null or { Attribute: MonsterDef.Attribute.Light } || HasVortex)
            return true;
        return mMonster.CurrentStateTag is StateTags.CAST or StateTags.ATTACK;
    }
}
