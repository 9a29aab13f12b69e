/*
 * Keeps a pool of states by tag and runs one at a time. InitState must register a state before
 * GoToState can name it. GoToState merely records the target; the next UpdateState exits the old
 * state, enters the new one and leaves its first OnUpdate to the call after that.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A state machine. A requested transition takes the whole of the next update, in which no state's own update runs.</summary>
public abstract class GameStateMachineBase(GameManager networkManager)
{
    private readonly Dictionary<GameStateTag, GameManagerStateBase> _statePool = [];
    private GameManagerStateBase? _nextState;
    private GameStatusCode _lastErrorCode;

    public GameManagerStateBase? CurrentState { get; private set; }

    public GameStateTag CurrentStateTag => CurrentState?.Tag ?? GameStateTag.NOSTATE;

    public GameStateTag NextStateTag => _nextState?.Tag ?? GameStateTag.NOSTATE;

    protected GameManager NetworkManager => networkManager;

    public void InitState(GameManagerStateBase state)
    {
        state.Initialize(this);
        _statePool.Add(state.Tag, state);
    }

    /// <summary>Requests a transition, which replaces any earlier request.</summary>
    public virtual void GoToState(GameStateTag tag)
    {
        Log.Info("GOTOSTATE: " + CurrentStateTag + " => " + tag);
        // An unregistered tag throws here, and the earlier request stays in place.
        _nextState = _statePool[tag];
    }

    public virtual void Update(float dt) => UpdateState(dt);

    public void UpdateState(float dt)
    {
        // Requesting the running state neither exits nor re-enters it; it simply keeps updating.
        if (_nextState is not { } next || next == CurrentState)
        {
            CurrentState?.OnUpdate(dt);
            return;
        }
        if (CurrentState != null)
        {
            CurrentState.isCurrentState = false;
            CurrentState.OnExit();
        }
        CurrentState = next;
        // Cleared before OnEnter, so a state may request the next transition while entering. A
        // request made in OnExit is lost here.
        _nextState = null;
        next.isCurrentState = true;
        next.OnEnter();
    }

    public virtual void SetLastError(GameStatusCode code) => _lastErrorCode = code;

    public GameStatusCode GetLastError() => _lastErrorCode;
}
