using System.Numerics;

namespace MonsterFive;

/// <summary>Lifts its monster along a curve, out of the way of blows, shots and earthquakes.</summary>
public sealed class Jump : BuffControllerBase
{
    /// <summary>The height of the feet above which attacks pass below.</summary>
    private const float DistanceToGroundToDodge = 1.5f;

    private MovementDef _jumpCurves;
    private Vector3 _initialPos;
    private float _time;

    private Vector3 Lift => Vector3.UnitY * _jumpCurves.curveY.Evaluate(_time / Def.lifeTimeInSecs);

    // A client that joins finds the monster in the middle of its jump.
    public override void OnCreate()
    {
        _jumpCurves = BattleEntityMovement.GetMovementDef("Buff_Jump");
        _time = TotalLifetime - LifeTimeRemaining;
        _initialPos = mMonster.DynamicEntity!.Position - Lift;
    }

    public override void OnClientPostUpdate(float deltaTime)
    {
        mOwnerMonster.SetPosition(_initialPos + Lift);
        _time += deltaTime;
    }

    /// <summary>Blows and another jump need the ground.</summary>
    public override bool CanUseSkill(int skillIndex, int targetIndex) =>
        mMonster.GetSkill(skillIndex)?.SkillDef is not ({ movementType: MovementType.Melee } or { id: SkillIds.Jump });

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker)
    {
        if (skillDef.id == SkillIds.Earthquake)
            return true;
        if (skillDef.movementType is not (MovementType.Melee or MovementType.Projectile))
            return false;
        if (skillDef.id is SkillIds.Reserved.AntiAirBlow or SkillIds.Reserved.AntiAirShot)
            return false;
        var body = mOwnerMonster.DynamicEntity!;
        return body.Position.Y - body.GetHeight() / 2 > DistanceToGroundToDodge;
    }

    public override bool OverridesMonsterMovement() => true;
}
