/*
 * Turns a monster's state changes into pairs of exit and enter hooks. Initialize subscribes to the
 * monster's event and at once feeds in its current state, so a fresh view that joins late still
 * gets the enter hook for it. From then on each change goes through OnStateChanged, which passes
 * the remembered state to Exit before the new one goes to Enter. CustomOnDestroy ends the
 * subscription.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The base of a view that follows a monster's states: override the hooks that matter.</summary>
public abstract class MonsterStateMachineBehaviour : Component
{
    /// <summary>
    /// Blocks a call that still arrives after unsubscribing: a handler removed while the event is
    /// being raised is run once more from the old list.
    /// </summary>
    private bool _isReleased;
    /// <summary>
    /// The last state handled. It starts as INIT, the enum's zero value, and Initialize does not
    /// reset it.
    /// </summary>
    private StateTags _state;

    protected MonsterController? Monster { get; private set; }

    /// <summary>Follows this monster from its current state on, in place of any other.</summary>
    public void Initialize(MonsterController monster)
    {
        // Without this, a second call would leave the view subscribed to both monsters. It also
        // sets the released flag, which must be cleared again before OnStateChanged is called
        // below.
        CustomOnDestroy();
        Monster = monster;
        _isReleased = false;
        monster.OnStateChangedEvent += OnStateChanged;
        OnStateChanged(monster.CurrentStateTag, monster);
    }

    /// <summary>Stops listening. Call it when the view is destroyed.</summary>
    protected void CustomOnDestroy()
    {
        if (Monster != null)
            Monster.OnStateChangedEvent -= OnStateChanged;
        // The last state gets no exit hook here.
        _isReleased = true;
    }

    /// <summary>
    /// The hooks are empty, so an override need not call its base.
    /// </summary>
    protected virtual void SPAWN_OnEnterState() { }

    protected virtual void SPAWN_OnExitState() { }

    protected virtual void IDLE_OnEnterState() { }

    protected virtual void IDLE_OnExitState() { }

    protected virtual void CAST_OnEnterState() { }

    protected virtual void CAST_OnExitState() { }

    protected virtual void MOVE_OnEnterState() { }

    protected virtual void MOVE_OnExitState() { }

    protected virtual void ATTACK_OnEnterState() { }

    protected virtual void ATTACK_OnExitState() { }

    protected virtual void CHANGE_OnEnterState() { }

    protected virtual void CHANGE_OnExitState() { }

    protected virtual void RETREAT_OnEnterState() { }

    protected virtual void RETREAT_OnExitState() { }

    protected virtual void DEAD_OnEnterState() { }

    protected virtual void DEAD_OnExitState() { }

    private void OnStateChanged(StateTags newState, MonsterController caster)
    {
        // A repeated state runs no hook. A change from IDLE to CAST runs IDLE_OnExitState, then
        // CAST_OnEnterState.
        if (_isReleased || newState == _state)
            return;
        Exit(_state);
        _state = newState;
        Enter(newState);
    }

    private void Enter(StateTags state)
    {
        // INIT has no case here or in Exit, so the first change away from it runs only an enter
        // hook.
        switch (state)
        {
            case StateTags.SPAWN:
                SPAWN_OnEnterState();
                break;
            case StateTags.IDLE:
                IDLE_OnEnterState();
                break;
            case StateTags.CAST:
                CAST_OnEnterState();
                break;
            case StateTags.MOVE:
                MOVE_OnEnterState();
                break;
            case StateTags.ATTACK:
                ATTACK_OnEnterState();
                break;
            case StateTags.CHANGE:
                CHANGE_OnEnterState();
                break;
            case StateTags.RETREAT:
                RETREAT_OnEnterState();
                break;
            case StateTags.DEAD:
                DEAD_OnEnterState();
                break;
        }
    }

    private void Exit(StateTags state)
    {
        switch (state)
        {
            case StateTags.SPAWN:
                SPAWN_OnExitState();
                break;
            case StateTags.IDLE:
                IDLE_OnExitState();
                break;
            case StateTags.CAST:
                CAST_OnExitState();
                break;
            case StateTags.MOVE:
                MOVE_OnExitState();
                break;
            case StateTags.ATTACK:
                ATTACK_OnExitState();
                break;
            case StateTags.CHANGE:
                CHANGE_OnExitState();
                break;
            case StateTags.RETREAT:
                RETREAT_OnExitState();
                break;
            case StateTags.DEAD:
                DEAD_OnExitState();
                break;
        }
    }
}
