using System.Numerics;

namespace MonsterFive;

/// <summary>Lifts its monster along a curve: straight up, and down again within the buff's time.</summary>
/// <param name="curveName">Of the <see cref="MovementDef"/> with the heights.</param>
public abstract class Leap(string curveName) : BuffControllerBase
{
    private MovementDef _jumpCurves = null!;
    private Vector3 _initialPos;
    private float _time;

    private Vector3 Lift => Vector3.UnitY * _jumpCurves.curveY.Evaluate(TotalLifetime > 0 ? _time / TotalLifetime : 1);

    // A client that joins finds the monster in the middle of its leap.
    public override void OnCreate()
    {
        _jumpCurves = BattleEntityMovement.GetMovementDef(curveName);
        _time = TotalLifetime - LifeTimeRemaining;
        _initialPos = mMonster.DynamicEntity!.Position with { Y = mMonster.InitialPosition.Y };
    }

    public override void OnClientPostUpdate(float deltaTime)
    {
        mOwnerMonster.SetPosition(_initialPos + Lift);
        _time += deltaTime;
    }

    public override bool OverridesMonsterMovement() => true;
}
