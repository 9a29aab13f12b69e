/*
 * Moves the monster through a phase machine that MoveOnUpdate drives. MoveOnEnter asks for RAMING;
 * then come SHOOTING and WAITING_SHOT, repeated while waves are left, then RETURNING and IDLE.
 * GoToState only notes a request, and the next update carries it out in EnterNextState, which also
 * jumps the monster to its new place. HasWavesLeft turns false only through CountWave, so that
 * must be called for each wave before its wait ends. Collisions are off from the end of the charge
 * until the return begins, and MoveOnExit restores them after an early end.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Charges across the arena with a herd, then waits behind its own home while further waves run. Only the server counts the waves,
/// so a client goes on waiting until the server ends the monster's MOVE.
/// </summary>
public sealed class StampedeSkill : SkillControllerBase
{
    public enum StampedeStates
    {
        IDLE,
        RAMING,

        /// <summary>Lasts one update, in which a wave leaves.</summary>
        SHOOTING,
        WAITING_SHOT,
        RETURNING,
    }

    private const float RamLength = 55;

    /// <summary>Units behind its home at which the monster waits.</summary>
    private const float WaitingDistance = 10;

    private StampedeStates _nextState;
    private float _stateTime;
    /// <summary>
    /// Seconds that _stateTime starts from when the requested phase is entered; the same update
    /// then adds its dt.
    /// </summary>
    private float _nextStateTime;
    private int _numWaves = 2;
    private float _rammingTime = 3;
    private float _waitingShotTime = 3;
    private float _returningTime = 1;
    private int _shotsDone;
    private bool _hasDisabledCollisions;

    public event Action? OnHitTarget;

    public StampedeStates CurStampedeState { get; private set; }

    /// <summary>
    /// With two waves this holds at counts 0 and 1, so the wait after the second wave leads to
    /// RETURNING.
    /// </summary>
    public bool HasWavesLeft => _shotsDone < _numWaves;

    public Vector3 Forward => mMonster.TeamNumber == 0 ? Vector3.UnitZ : -Vector3.UnitZ;

    private Vector3 WaitingPlace => mMonster.InitialPosition - WaitingDistance * Forward;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        _numWaves = (int)SkillDef!.GetCustomDataFloat("numWaves");
        _rammingTime = SkillDef.GetCustomDataFloat("rammingTime");
        _waitingShotTime = SkillDef.GetCustomDataFloat("waitingShotTime");
        _returningTime = SkillDef.GetCustomDataFloat("returningTime");
    }

    /// <summary>
    /// A skill destroyed between its waves still has to give the monster its collisions back.
    /// </summary>
    public override void OnDestroy() => MoveOnExit();

    // A joining client has read its phase already, and goes on from there.
    public override void MoveOnEnter()
    {
        _shotsDone = 0;
        if (CurStampedeState == StampedeStates.IDLE)
            GoToState(StampedeStates.RAMING, 0);
    }

    public override void MoveOnUpdate(float dt)
    {
        if (CurStampedeState != _nextState)
            EnterNextState();
        _stateTime += dt;
        switch (CurStampedeState)
        {
            case StampedeStates.RAMING:
                Ram();
                break;
            case StampedeStates.SHOOTING:
                GoToState(StampedeStates.WAITING_SHOT, 0);
                break;
            case StampedeStates.WAITING_SHOT when _stateTime >= _waitingShotTime:
                GoToState(HasWavesLeft ? StampedeStates.SHOOTING : StampedeStates.RETURNING, 0);
                break;
            case StampedeStates.RETURNING:
                Return();
                break;
        }
    }

    public override void MoveOnExit()
    {
        // Both are set, so that no requested phase outlives the move.
        CurStampedeState = _nextState = StampedeStates.IDLE;
        SetCollisionsDisabled(false);
    }

    public override bool OverridesMonsterMovement() => mMonster.CurrentStateTag == StateTags.MOVE;

    /// <summary>
    /// False behind home and beyond its mirror point: with a home at Z -20, team 0 waits at -30,
    /// and 30 exceeds 20.
    /// </summary>
    public override bool MovementIsTrackeable() => MathF.Abs(mMonster.DynamicEntity!.Position.Z) <= MathF.Abs(mMonster.InitialPosition.Z);

    /// <summary>Asks for a phase, which begins with the next update.</summary>
    /// <param name="t">Seconds of it that count as gone.</param>
    public void GoToState(StampedeStates s, float t)
    {
        if (s == CurStampedeState)
            return;
        _nextState = s;
        _nextStateTime = t;
    }

    /// <summary>On the server: a wave has left.</summary>
    public void CountWave() => _shotsDone++;

    public override void ReceiveMessage(PacketReader message)
    {
        message.Read<StampedeSkillMessage>();
        OnHitTarget?.Invoke();
    }

    public override void Serialize(PacketWriter writer)
    {
        writer.WriteByte((byte)CurStampedeState);
        writer.WriteFloat(_stateTime);
    }

    public override void Deserialize(PacketReader reader)
    {
        // EnterNextState does not run for a phase read here, so its collisions are set below.
        CurStampedeState = _nextState = (StampedeStates)reader.ReadByte();
        _stateTime = reader.ReadFloat();
        SetCollisionsDisabled(CurStampedeState is StampedeStates.SHOOTING or StampedeStates.WAITING_SHOT);
    }

    private void EnterNextState()
    {
        // Leaving RETURNING ends the whole skill: the monster stands exactly at home before it
        // turns idle.
        if (CurStampedeState == StampedeStates.RETURNING)
        {
            mMonster.SetPosition(mMonster.InitialPosition);
            mMonster.GoToState(StateTags.IDLE);
            GoTo_INACTIVE();
        }
        CurStampedeState = _nextState;
        _stateTime = _nextStateTime;
        if (CurStampedeState == StampedeStates.SHOOTING)
            mMonster.SetPosition(WaitingPlace);
        else if (CurStampedeState == StampedeStates.RETURNING)
            SetCollisionsDisabled(false);
    }

    private void Ram()
    {
        // Measured from home rather than from the last position, so update lengths add no error:
        // of 3 seconds, 1.5 give 27.5 units and the end gives 55.
        mMonster.SetPosition(mMonster.InitialPosition + GetProgress(_rammingTime) * RamLength * Forward);
        if (_stateTime < _rammingTime)
            return;
        SetCollisionsDisabled(true);
        GoToState(StampedeStates.SHOOTING, 0);
    }

    private void Return()
    {
        mMonster.SetPosition(Vector3.Lerp(WaitingPlace, mMonster.InitialPosition, GetProgress(_returningTime)));
        if (_stateTime >= _returningTime)
            GoToState(StampedeStates.IDLE, 0);
    }

    /// <summary>
    /// Comparing first gives 1 for a duration of zero, without dividing by it, and caps the
    /// overshoot of the last update.
    /// </summary>
    private float GetProgress(float duration) => _stateTime >= duration ? 1 : _stateTime / duration;

    private void SetCollisionsDisabled(bool isDisabled)
    {
        // Keeps each push paired with one pop, however often a phase or an exit asks.
        if (isDisabled == _hasDisabledCollisions)
            return;
        _hasDisabledCollisions = isDisabled;
        if (isDisabled)
            mMonster.PushDisableCollision();
        else
            mMonster.PopDisableCollision();
    }
}
