namespace MonsterFive.Engine;

/// <summary>A state machine whose states are code and whose transitions wait for flags. It takes at most one transition a frame.</summary>
public sealed class StepMachine : Component
{
    private readonly HashSet<string> _flags = [];

    /// <summary>The entry state, until the next step enters it.</summary>
    private StepState? _entry;

    /// <summary>Assigning one, even the same, clears all flags and enters its first state at the machine's next step.</summary>
    public StepController? Controller
    {
        get;
        set
        {
            field = value;
            CurrentState?.CleanUp();
            CurrentState = null;
            _flags.Clear();
            _entry = value?.BuildStates();
        }
    }

    public StepState? CurrentState { get; private set; }

    public bool GetBool(string flag) => _flags.Contains(flag);

    /// <summary>Ignored without a controller.</summary>
    public void SetBool(string flag, bool value)
    {
        if (value && Controller != null)
            _flags.Add(flag);
        else
            _flags.Remove(flag);
    }

    protected override void OnAnimate()
    {
        if (_entry is { } entry)
        {
            _entry = null;
            Enter(entry);
        }
        else if (CurrentState is { } state)
        {
            Step(state);
        }
    }

    protected override void OnDestroy() => Controller = null;

    private void Step(StepState state)
    {
        if (FindTarget(state) is not { } target)
        {
            state.OnStep();
            return;
        }
        Guarded.Run(state.OnLeave, this);
        state.CleanUp();
        var hasSameController = CurrentState == state;
        if (hasSameController)
            Enter(target);
    }

    private StepState? FindTarget(StepState state)
    {
        foreach (var (flag, target) in state.Transitions)
        {
            if (GetBool(flag))
                return target;
        }
        return null;
    }

    private void Enter(StepState state)
    {
        CurrentState = state;
        state.OnEnter(this);
    }
}
