using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MonsterController
{
    /// <summary>Units a second at which a monster goes home.</summary>
    public const float HomeSpeed = 30;

    /// <summary>Indexed by <see cref="StateTags"/>.</summary>
    private MonsterState?[] _states = null!;
    private MonsterState? _nextState;
    private StateTags _previousStateTag;

    /// <summary>Null before the first one.</summary>
    public MonsterState? CurrentState { get; private set; }

    public StateTags CurrentStateTag => CurrentState?.Tag ?? StateTags.INIT;

    /// <summary>The state that the server has announced last, whatever a client has predicted since.</summary>
    public StateTags ConfirmedStateTag { get; private set; }

    public StateTags NextStateTag => _nextState?.Tag ?? StateTags.INIT;

    public float TimeInCurrentState => CurrentState?.TimeInState ?? 0;

    /// <summary>Seconds left of the cast; 0 in any other state. The other timers work alike.</summary>
    public float CastTimer => TimerOf(StateTags.CAST);

    /// <summary>The initial value of <see cref="CastTimer"/>.</summary>
    public float totalCastTime { get; internal set; }

    public float ChangeTimer => TimerOf(StateTags.CHANGE);

    public float SpawnTimer => TimerOf(StateTags.SPAWN);

    public float IdleTimer => TimerOf(StateTags.IDLE);

    public float AttackTimer => TimerOf(StateTags.ATTACK);

    public float DeathTimer => TimerOf(StateTags.DEAD);

    private bool AreBuffsRunning => CurrentStateTag is not (StateTags.DEAD or StateTags.SPAWN or StateTags.RETREAT);

    /// <summary>Asks for a state. The monster enters it at its next update.</summary>
    public void GoToState(StateTags newState)
    {
        if (NextStateTag == StateTags.DEAD)
            return;
        if (CurrentStateTag == StateTags.DEAD && newState != StateTags.SPAWN)
            Log.Error("Monster {0} trying to go from state DEAD to {1}, while only going to SPAWN is allowed",
                Data.monsterRaceID, newState);
        else
            _nextState = _states[(int)newState];
    }

    /// <summary>A state from the server. It overrides all requests, and the monster enters it at once.</summary>
    public void OnStateChangedInternal(StateTags newStateTag, int skillIndex)
    {
        if (newStateTag == CurrentStateTag || _states.ElementAtOrDefault((int)newStateTag) is not { } state)
            return;
        _nextState = state;
        CurrentSkillIndex = skillIndex;
        OnServerStateChangedReceivedEvent?.Invoke(newStateTag, this);
        ClientUpdateState(0);
    }

    /// <summary>Begins a cast of the local player without waiting for the server.</summary>
    /// <param name="param">What was left of a cast in progress.</param>
    public void ClientUseSkill(int skillIndex, int targetIndex, float param)
    {
        if (!NetClient.IsActive)
        {
            Log.Warning("[MonsterController] ClientUseSkill was called without a battle connection");
            return;
        }
        CurrentSkillIndex = skillIndex;
        CurrentSkill?.ClientUse(param);
        GoToState(StateTags.CAST);
    }

    /// <summary>Sets what is left of a cast in progress.</summary>
    public void SetCastTimer(float time)
    {
        if (CurrentStateTag != StateTags.CAST)
            return;
        CurrentState!.Timer = time;
        OnCastTimerForcedEvent?.Invoke();
    }

    public void ClientUpdateBuffs(float dt)
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
        {
            var buff = BuffDebuffs[i];
            if (NetUtils.IsServer)
                buff.Update(dt);
            else
                buff.ClientUpdate(dt);
            if (!buff.ShouldBeRestarted)
                continue;
            if (NetUtils.IsServer)
                TriggerBuffRestarted(buff);
            else
                RestartBuff(buff);
        }
    }

    public void ClientUpdateSkills(float dt)
    {
        for (var i = 0; i < Skills.Count; i++)
            Skills[i].ClientUpdate(dt);
    }

    /// <summary>Enters the requested state, or updates the current one.</summary>
    public void ClientUpdateState(float dt)
    {
        if (_nextState == null || _nextState == CurrentState)
        {
            CurrentState?.Client_Update(dt);
            return;
        }
        _previousStateTag = CurrentStateTag;
        CurrentState?.Client_OnExit();
        CurrentState = _nextState;
        _nextState = null;
        var tag = CurrentState.Tag;
        CurrentState.Client_Enter();
        for (var i = Skills.Count - 1; i >= 0; i--)
            Skills[i].OnMonsterStateChanged(tag);
        OnStateChangedEvent?.Invoke(tag, this);
        for (var i = 0; i < BuffDebuffs.Count; i++)
            BuffDebuffs[i].OnMonsterStateChange(tag);
    }

    public void ClientPostUpdateBuffs(float dt)
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
            BuffDebuffs[i].ClientPostUpdate(dt);
    }

    /// <summary>
    /// Takes the monster home: where it should be on clients, its body on the server. It waits for a blow that has begun.
    /// </summary>
    public void MoveTowardsInitialPosition(float dt)
    {
        if (IsBeingStruck())
            FollowBody(dt);
        else if (!NetUtils.IsServer)
            PredictedEntityPosition = MathX.MoveTowards(PredictedEntityPosition, InitialPosition, HomeSpeed * dt);
        else if (DynamicEntity != null && Vector3.DistanceSquared(DynamicEntity.Position, InitialPosition) > 0.001f)
            DynamicEntity.Position = MathX.MoveTowards(DynamicEntity.Position, InitialPosition, HomeSpeed * dt);
    }

    /// <summary>Updates the monster: on clients every frame, on the server every step of the battle.</summary>
    public void Advance(float seconds)
    {
        var dt = seconds * TimeScale;
        if (CurrentStateTag is not (StateTags.INIT or StateTags.SPAWN or StateTags.RETREAT))
            Data.statistics.timeInCurrentBattle += dt;
        if (AreBuffsRunning)
            ClientUpdateBuffs(dt);
        ClientUpdateSkills(dt);
        ClientUpdateState(dt);
        if (AreBuffsRunning)
            ClientPostUpdateBuffs(dt);
        StyleController?.Update(seconds, dt);
        InterpolatedEntityPosition = PredictedEntityPosition;
    }

    protected override void OnStep() => Advance(Clock.FrameTime);

    private void ConfirmState(StateTags state)
    {
        // The state in which a joining client finds the monster has begun earlier.
        var hasBegunNow = ConfirmedStateTag == StateTags.INIT ? state == StateTags.SPAWN : state != ConfirmedStateTag;
        ConfirmedStateTag = state;
        if (!hasBegunNow)
            return;
        for (var i = Skills.Count - 1; i >= 0; i--)
            Skills[i].OnMonsterStateConfirmed(state);
        OnStateConfirmedEvent?.Invoke(state, this);
    }

    private void RestartBuff(BuffControllerBase buff)
    {
        buff.DoRestart();
        BuffRestartedEvent?.Invoke(buff);
    }

    private float TimerOf(StateTags state) => CurrentStateTag == state ? CurrentState!.Timer : 0;

    private void InitializeStatePool() => _states ??=
    [
        null, new Spawn(this), new Idle(this), new Cast(this), new Move(this), new Attack(this), new Change(this), new Dead(this),
        new Retreat(this),
    ];
}
