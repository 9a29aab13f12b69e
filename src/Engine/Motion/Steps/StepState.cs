namespace MonsterFive.Engine;

/// <summary>A state of a <see cref="StepMachine"/>, with its transitions. This base does nothing.</summary>
public class StepState
{
    private readonly List<Action> _cleanUps = [];

    internal List<(string Flag, StepState Target)> Transitions { get; } = [];

    /// <summary>Adds a transition. Of several whose flags are set, the one added first is taken.</summary>
    public StepState On(string flag, StepState target)
    {
        Transitions.Add((flag, target));
        return this;
    }

    protected internal virtual void OnEnter(StepMachine machine) { }

    /// <summary>In every frame without a transition.</summary>
    protected internal virtual void OnStep() { }

    /// <summary>Only for a transition: a state whose controller is removed or replaced is not left.</summary>
    protected internal virtual void OnLeave() { }

    /// <summary>Runs once when the state stops being the current one, whether it is left or its controller goes.</summary>
    protected void AddCleanUp(Action cleanUp) => _cleanUps.Add(cleanUp);

    /// <summary>Subscribes for as long as this is the current state.</summary>
    protected void Listen<THandler>(GameEventBase<THandler> source, THandler handler) where THandler : Delegate
    {
        source.Add(handler);
        AddCleanUp(() => source.Remove(handler));
    }

    internal void CleanUp()
    {
        foreach (var cleanUp in _cleanUps)
            Guarded.Run(cleanUp);
        _cleanUps.Clear();
    }
}
