/*
 * Carries a monster to its target during a skill. Entry fixes the skill, the target and the
 * movement curve, and connects the jump events, which exit disconnects. Each update either hands
 * control to a skill that moves the monster itself, or finds the target's shape, advances the
 * run's clock and asks the curve for the next position. On a dedicated client, a melee run is then
 * held close to the server's body.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The monster runs to its target, in jumps or in one charge, or as its skill wants.</summary>
public sealed class Move(MonsterController monster) : MonsterState(monster)
{
    /// <summary>
    /// Units covered by the single step of a charge; melee steps take their length from the
    /// monster's own parameters.
    /// </summary>
    private const float ChargeLength = 14;

    /// <summary>How far a client's hopping monster may be from where the server has it.</summary>
    private const float MaxLead = 2;

    /// <summary>
    /// Kept from entry, since Monster.CurrentSkill may name another skill before this run is over.
    /// </summary>
    private SkillControllerBase? _skill;
    /// <summary>
    /// Outlives the run: the next one uses it again if CreateMovement has nothing to offer.
    /// </summary>
    private BattleEntityMovement? _movement;
    /// <summary>
    /// True if the skill chose the shape to run to. It then stays fixed for the run instead of
    /// being looked up at each update.
    /// </summary>
    private bool _hasCustomTarget;

    /// <summary>Seconds of the present run.</summary>
    private float _time;

    /// <summary>Where the body was when the run began. A server that does not report runs leaves it there.</summary>
    private Vector3? _bodyAtStart;

    public override StateTags Tag => StateTags.MOVE;

    // The server has named the next skill already: the one that began the run ends it.
    public override void Client_OnExit()
    {
        _skill?.MoveOnExit();
        if (_movement == null)
            return;
        // Undoes the subscriptions made on entry. The object may be reused, and its handlers would
        // otherwise pile up and report each jump several times. Removing one that was not added
        // does nothing.
        _movement.OnJumpStartedEvent -= Monster.TriggerJumpStarted;
        _movement.OnJumpEndedEvent -= Monster.TriggerJumpEnded;
    }

    protected override void Client_OnEnter()
    {
        _skill = Monster.CurrentSkill;
        _time = 0;
        _bodyAtStart = Monster.DynamicEntity?.Position;
        _hasCustomTarget = false;
        Monster.mMonsterTarget = null;
        Monster.mMovementTarget = null;
        // Leaves before any target is set or event connected. The targets were cleared above, so
        // none remains from an earlier run.
        if (_skill?.SkillDef == null)
            return;
        // The pattern matches exactly one target. With none or several, the error is logged and
        // the run goes on without a target monster, though the skill may still supply a custom
        // one.
        if (Monster.GetCurrentTargets() is [var target])
            Monster.mMonsterTarget = target;
        else
            Log.Error("MonsterController - MOVE-OnEnterState : NOT IMPLEMENTED. "
                + "Multiple monster targets, I don't know which one to go for");
        if (_skill.GetCustomTarget(Monster.mMonsterTarget) is { } custom)
        {
            _hasCustomTarget = true;
            Monster.mMovementTarget = custom;
            Monster.DynamicEntity?.ClearCollisionWith(custom.id);
        }
        if (Monster.mMonsterTarget?.DynamicEntity is { } body)
            Monster.DynamicEntity?.ClearCollisionWith(body.id);

        _movement = CreateMovement(_skill) ?? _movement;
        if (_movement != null)
        {
            _movement.OnJumpStartedEvent += Monster.TriggerJumpStarted;
            _movement.OnJumpEndedEvent += Monster.TriggerJumpEnded;
        }
        _skill.MoveOnEnter();
    }

    /// <summary>
    /// Scales the run's clock: at a modifier of 2, the same path takes half the time.
    /// </summary>
    protected override void Client_PreUpdate() => TimeScale = Monster.GetMoveSpeedMofifier();

    protected override void Client_OnUpdate(float dt, float unscaled_dt)
    {
        // Comes before the early returns, so energy is updated even when the skill does the moving
        // or there is no target.
        Monster.ClientUpdateMP(unscaled_dt);
        if (_skill?.OverridesMonsterMovement() == true)
        {
            _skill.MoveOnUpdate(dt);
            return;
        }
        // Asked anew at each update, because the answer can switch between the target's body and
        // its home.
        if (!_hasCustomTarget)
            Monster.mMovementTarget = Monster.mMonsterTarget?.GetTrackeableEntity();
        if (Monster.mMovementTarget is not { } target || _movement == null)
            return;
        // Reached only with a target and a movement, so time spent without them does not count
        // towards the run.
        _time += dt;
        if (_movement.IsStuck(target.Position))
        {
            // Both clocks start over together, and the position below is then computed for time 0.
            _movement.m_lastTime = -1;
            _time = 0;
        }
        Monster.MoveUpToTarget(_movement.GetPosition(Monster.PredictedEntityPosition, _time, target.Position, target.GetDepth()));
        if (NetUtils.IsDedicatedClient && _skill?.GetMovementType() == MovementType.Melee)
            StayNearServer();
    }

    // A client sees its target a step late. After one that retreats it may choose other hops than the server, and run far ahead.
    private void StayNearServer()
    {
        // Measured from the body outwards, so the result lies at most MaxLead from it. With the
        // body at 0 and the prediction 5 units ahead, the monster is put at 2; a lead of 1.5 is
        // left alone.
        if (Monster.DynamicEntity is { } body && body.Position != _bodyAtStart)
            Monster.SetPosition(MathX.MoveTowards(body.Position, Monster.PredictedEntityPosition, MaxLead));
    }

    /// <summary>
    /// Builds the curve from the skill's parameters for a charge, or from the monster's for melee.
    /// Other types, or missing parameters, give null.
    /// </summary>
    private BattleEntityMovement? CreateMovement(SkillControllerBase skill)
    {
        switch (skill.GetMovementType())
        {
            case MovementType.Charge when skill.GetMovementParams() is { } charge:
                return new()
                {
                    m_movementDef = BattleEntityMovement.GetMovementDef(charge.curveName),
                    m_stepTime = charge.flightTime,
                    m_stepHeight = charge.curveMaxHeight,
                    m_stepLength = ChargeLength,
                    m_allowFloorPenetration = false,
                    m_depth = Monster.GetEntityDepth(),
                    m_height = Monster.GetEntityHeight(),
                };
            case MovementType.Melee when Monster.GetMonsterMovementParams() is { } steps:
                return new()
                {
                    m_movementDef = BattleEntityMovement.GetMovementDef(steps.curveName),
                    m_stepTime = steps.stepTime,
                    m_waitBetweenSteps = steps.waitBetweenSteps,
                    m_heightOffset = steps.heightOffset,
                    m_stepHeight = steps.stepHeight,
                    m_stepLength = steps.stepLength,
                    m_lastStepMultiplier = steps.lastStepMultiplier,
                    m_depth = Monster.GetEntityDepth(),
                    m_height = Monster.GetEntityHeight(),
                };
            default:
                return null;
        }
    }
}
