using System.Numerics;

namespace MonsterFive;

/// <summary>The leap out of the ground: straight up and down again within the buff's time.</summary>
public sealed class DigJump : BuffControllerBase
{
    private MovementDef _jumpCurves;
    private Vector3 _initialPos;
    private float _time;

    public override void OnCreate()
    {
        _jumpCurves = BattleEntityMovement.GetMovementDef("Buff_Dig_Jump");
        _initialPos = mOwnerMonster.DynamicEntity!.Position;
    }

    public override void OnClientPostUpdate(float deltaTime)
    {
        var progress = Def.lifeTimeInSecs > 0 ? _time / Def.lifeTimeInSecs : 1;
        mOwnerMonster.SetPosition(_initialPos + Vector3.UnitY * _jumpCurves.curveY.Evaluate(progress));
        _time += deltaTime;
    }

    public override bool CanUseSkill(int skillIndex, int targetIndex) =>
        mMonster.GetSkill(skillIndex) is { SkillDef: not null } skill && skill.GetMovementType() == MovementType.Melee;

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => skillDef.id == SkillIds.Earthquake;

    public override bool MovementIsTrackeable() => false;

    public override bool OverridesMonsterMovement() => true;
}
