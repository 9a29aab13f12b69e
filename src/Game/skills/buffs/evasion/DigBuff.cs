namespace MonsterFive;

/// <summary>Shots pass over its monster, and while that runs only an earthquake reaches it.</summary>
public sealed class DigBuff : BuffControllerBase
{
    public override bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) =>
        battleEffectorData?.MovementType is not (MovementType.Projectile or MovementType.Explosion or MovementType.Beam);

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) =>
        attacker != mMonster && mMonster.CurrentStateTag == StateTags.MOVE && skillDef.id != SkillIds.Earthquake;

    public override bool ProtectsFromBuff(BuffDef buffDef, MonsterController attacker) => buffDef.name == "PlanetBuff";
}
