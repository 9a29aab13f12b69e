using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One state of the client's life cycle.</summary>
public abstract class GameManagerStateBase
{
    /// <summary>True from entry to exit. An answer that arrives while it is false is dropped.</summary>
    public bool isCurrentState;

    public abstract GameStateTag Tag { get; }

    public GameStateMachineBase StateMachine { get; private set; } = null!;

    protected ClientStateMachine clientStateMachine => (ClientStateMachine)StateMachine;

    public virtual void Initialize(GameStateMachineBase machine) => StateMachine = machine;

    public virtual void OnEnter() { }

    public virtual void OnUpdate(float dt) { }

    public virtual void OnExit() { }

    /// <summary>A battle server has accepted the connection.</summary>
    public virtual void OnConnectedToServer(NetConnection connection) { }

    /// <summary>The last step of a planned disconnect.</summary>
    public virtual void StopClient() { }

    /// <summary>The battle network's client has stopped.</summary>
    public virtual void OnStopClient() { }
}
