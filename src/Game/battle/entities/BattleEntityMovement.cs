using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Takes a monster up to its target in jumps along z, with pauses in between. It keeps no clock: whoever moves the monster
/// asks for its position at a time and passes the answer back with the next question.
/// </summary>
public sealed class BattleEntityMovement
{
    /// <summary>How much of both half depths a monster keeps between itself and its target.</summary>
    internal const float KeptDistance = 0.95f;

    private const string DefaultDef = "Melee_Standard";

    /// <summary>A target that is no more step lengths away is reached with the next jump.</summary>
    private const float LastJumpReach = 1.8f;

    /// <summary>The last jump aims so far beyond its goal, where it is stopped.</summary>
    private const float LastJumpLength = 1.1f;

    /// <summary>The share of the step time that a short last jump takes at least.</summary>
    private const float ShortestLastJump = 0.25f;

    /// <summary>A shorter distance is a rounding error, and not worth a jump.</summary>
    private const float MinDistance = 1e-4f;

    public required MovementDef m_movementDef;

    /// <summary>Of the monster.</summary>
    public float m_depth = 1;
    public float m_height = 1;

    /// <summary>Seconds in the air, then seconds on the ground.</summary>
    public float m_stepTime;
    public float m_waitBetweenSteps;

    /// <summary>Added to every height.</summary>
    public float m_heightOffset;
    public float m_stepHeight;
    public float m_stepLength;

    /// <summary>Scales the height of the last jump, which ends in front of the target. With 0 the monster runs into it.</summary>
    public float m_lastStepMultiplier;
    public bool m_allowFloorPenetration = true;

    /// <summary>Blends the monster's height into its goal's as it arrives.</summary>
    public bool m_allowFinalLerp = true;

    /// <summary>When the movement began; -1 restarts it at the next call.</summary>
    public float m_lastTime = -1;

    // As they stood when the jump began. After the arrival start and goal are the same place.
    private Vector3 _start;
    private Vector3 _goal;
    private Vector3 _target;
    private float _targetDepth = 1;
    private int _lastStep;
    private bool _startWithPause;
    private bool _wasPause = true;

    public event Action? OnJumpStartedEvent;

    public event Action? OnJumpEndedEvent;

    /// <summary>The curves of that name, or the default ones if there are none.</summary>
    public static MovementDef GetMovementDef(string? movementDefName)
    {
        if (Assets.Get<MovementDef>("EntityMovementDefs/" + movementDefName) is { } def)
            return def;
        Log.Warning("Entity movement could not be found. Loading the default one.");
        return Assets.Get<MovementDef>("EntityMovementDefs/" + DefaultDef)!;
    }

    /// <param name="initialPosition">Where the monster is now.</param>
    /// <param name="time">Seconds since the movement began. A time that is not later than the last one restarts it.</param>
    /// <param name="startWithPause">Each jump follows its pause.</param>
    /// <param name="singleJump">There is no second jump and no pause.</param>
    /// <param name="applyRadiusToHeightOffset">The monster runs on the ground, not at the height where it started.</param>
    public Vector3 GetPosition(Vector3 initialPosition, float time, Vector3 targetPosition, float targetDepth,
        bool startWithPause = false, bool singleJump = false, bool applyRadiusToHeightOffset = true)
    {
        if (m_lastTime == -1 || time <= m_lastTime)
        {
            Aim(initialPosition, targetPosition, targetDepth);
            m_lastTime = time;
            _lastStep = 0;
            _startWithPause = startWithPause;
        }
        if (HasArrived)
            return _goal;
        var cycle = m_stepTime + m_waitBetweenSteps;
        if (cycle <= 0)
            return GetPlaceBeforeTarget();
        var cycles = time / cycle;
        var step = singleJump ? 0 : (int)cycles;
        var phase = (cycles - step) * cycle;
        var isPause = !singleJump && (_startWithPause ? phase < m_waitBetweenSteps : phase >= m_stepTime);
        AnnounceJump(isPause);
        if (isPause || step != _lastStep)
            Aim(initialPosition, targetPosition, targetDepth);
        _lastStep = step;

        var goal = m_lastStepMultiplier == 0 ? _target : GetPlaceBeforeTarget();
        var (z, height) = isPause
            ? (_start.Z, m_movementDef.curveY.Evaluate(1) * m_stepHeight)
            : Jump(_startWithPause ? phase - m_waitBetweenSteps : phase, goal.Z);
        var position = new Vector3(_start.X, m_heightOffset + (applyRadiusToHeightOffset ? m_height / 2 : _start.Y) + height, z);
        var left = MathF.Abs(goal.Z - z);
        if (m_allowFinalLerp && left < m_depth / 2)
            position.Y = MathX.Lerp(position.Y, goal.Y, MathF.Pow(m_depth / 2 - left, 2));
        var way = goal.Z - _start.Z;
        var wasThere = m_lastStepMultiplier != 0 && !isPause && MathF.Abs(way) < MinDistance;
        if (wasThere || MathX.Sign(goal.Z - z) != MathX.Sign(way))
            position = _start = _goal = goal;
        if (!m_allowFloorPenetration)
            position.Y = MathF.Max(position.Y, m_depth / 2);
        return position;
    }

    /// <summary>Whether the monster has arrived and its target has moved on since.</summary>
    public bool IsStuck(Vector3 targetPosition) => m_lastTime != -1 && HasArrived && !MathX.AreEqual(_target, targetPosition);

    /// <summary>Continues another monster's movement, with this monster's own size.</summary>
    public void CopyStatefrom(BattleEntityMovement battleEntityMovement)
    {
        var other = battleEntityMovement;
        m_movementDef = other.m_movementDef;
        m_stepTime = other.m_stepTime;
        m_waitBetweenSteps = other.m_waitBetweenSteps;
        m_heightOffset = other.m_heightOffset;
        m_stepHeight = other.m_stepHeight;
        m_stepLength = other.m_stepLength;
        m_lastStepMultiplier = other.m_lastStepMultiplier;
        m_lastTime = other.m_lastTime;
        _lastStep = other._lastStep;
        _start = other._start;
        _goal = other._goal;
        _target = other._target;
        _startWithPause = other._startWithPause;
        m_allowFloorPenetration = other.m_allowFloorPenetration;
        m_allowFinalLerp = other.m_allowFinalLerp;
    }

    private bool HasArrived => MathX.AreEqual(_start, _goal);

    private void Aim(Vector3 start, Vector3 target, float targetDepth)
    {
        _start = start;
        _goal = _target = target;
        _targetDepth = targetDepth;
    }

    private Vector3 GetPlaceBeforeTarget()
    {
        var distance = KeptDistance * (m_depth + _targetDepth) / 2;
        return new(_target.X, m_height / 2, _target.Z - MathX.Sign(_target.Z - _start.Z) * distance);
    }

    private void AnnounceJump(bool isPause)
    {
        if (isPause == _wasPause)
            return;
        _wasPause = isPause;
        (isPause ? OnJumpEndedEvent : OnJumpStartedEvent)?.Invoke();
    }

    private (float Z, float Height) Jump(float time, float goal)
    {
        var way = MathF.Abs(goal - _start.Z);
        var duration = m_stepTime;
        var length = m_stepLength;
        var height = m_stepHeight;
        if (m_lastStepMultiplier != 0 && way <= LastJumpReach * m_stepLength)
        {
            length = LastJumpLength * way;
            height = m_lastStepMultiplier * m_stepHeight;
            if (way < m_stepLength)
                duration *= Math.Clamp(way / m_stepLength, ShortestLastJump, 1);
        }
        var share = MathF.Min(1, time / duration);
        length *= MathX.Sign(goal - _start.Z);
        return (_start.Z + length * m_movementDef.curveZ.Evaluate(share), height * m_movementDef.curveY.Evaluate(share));
    }
}
