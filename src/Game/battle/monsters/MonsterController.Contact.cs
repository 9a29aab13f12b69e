using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// How two monsters meet: they never pass or overlap, and a blow lands from close by. Server and clients share these rules.
/// </summary>
public partial class MonsterController
{
    /// <summary>It has run up to its target and now deals the blow.</summary>
    internal bool IsStriking => CurrentStateTag == StateTags.ATTACK && _previousStateTag == StateTags.MOVE;

    /// <summary>The sign of z from its home towards the enemy's.</summary>
    private float Forward => InitialPosition.Z < 0 ? 1 : -1;

    /// <summary>Whether the two bodies meet along the arena, at whatever height.</summary>
    public bool Touches(MonsterController other) =>
        MathF.Abs(other.PredictedEntityPosition.Z - PredictedEntityPosition.Z) <= GetTouchingDistance(other);

    /// <summary>Moves the monster, but no further than up to a target that is in its way.</summary>
    internal void MoveUpToTarget(Vector3 position)
    {
        if (mMonsterTarget is { } target && IsInTheWay(target))
        {
            var limit = target.PredictedEntityPosition.Z - Forward * BattleEntityMovement.KeptDistance * GetTouchingDistance(target);
            if ((position.Z - limit) * Forward > 0)
                position.Z = limit;
        }
        PredictedEntityPosition = position;
    }

    /// <summary>Brings the monster quickly to where the server has its body.</summary>
    internal void FollowBody(float dt)
    {
        if (DynamicEntity != null)
            MoveUpToTarget(MathX.MoveTowards(PredictedEntityPosition, DynamicEntity.Position, HomeSpeed * dt));
    }

    private bool IsBeingStruck()
    {
        if (CurrentBattle == null || CurrentStateTag == StateTags.SPAWN)
            return false;
        foreach (var other in CurrentBattle.Monsters)
        {
            if (other != this && other.IsStriking && other.mMonsterTarget == this)
                return true;
        }
        return false;
    }

    // A skill that moves its monster itself may take it through the other one.
    private bool IsInTheWay(MonsterController other)
    {
        var isAhead = (other.PredictedEntityPosition.Z - PredictedEntityPosition.Z) * Forward > 0;
        return isAhead && other.CurrentSkill?.OverridesMonsterMovement() != true;
    }

    private float GetTouchingDistance(MonsterController other) => (GetEntityDepth() + other.GetEntityDepth()) / 2;
}
