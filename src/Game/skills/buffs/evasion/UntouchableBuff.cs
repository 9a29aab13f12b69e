namespace MonsterFive;

/// <summary>Nothing of another monster reaches its bearer, which must stay on the field.</summary>
public abstract class UntouchableBuff : BuffControllerBase
{
    public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => attacker != mMonster;

    public override bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) => false;
}

public sealed class FlyBuff : UntouchableBuff;

public sealed class NinjaDashBuff : UntouchableBuff;
