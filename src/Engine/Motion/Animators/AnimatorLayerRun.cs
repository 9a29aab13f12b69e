/*
 * Walks one layer of an Animator through its states. The animator calls Begin before the rest,
 * then in each frame TakeTransition, Advance, AddToPose and, once the pose is shown, Call. Each
 * state that is entered gets a ClipRun, built on the pose that the animator's layers share.
 */
namespace MonsterFive.Engine;

/// <summary>The playback state of one layer in one animator.</summary>
internal sealed class AnimatorLayerRun(AnimatorLayer layer, SceneObject root, Pose pose)
{
    /// <summary>
    /// One run per state, made on the first entry and started again on later ones.
    /// </summary>
    private readonly Dictionary<AnimatorState, ClipRun> _runs = [];
    private ClipRun _run = null!;
    private long _startFrame;

    public AnimatorState State { get; private set; } = null!;

    public float Position => (float)(_run.Time / _run.Clip.Length);

    /// <summary>A state that began in this frame is shown at its start.</summary>
    public bool HasJustStarted => _startFrame == Clock.FrameCount;

    public void Begin() => Enter(layer.States[0], 0);

    /// <summary>
    /// False for an unknown name, with nothing changed, so that Animator.Play can try the next
    /// layer.
    /// </summary>
    public bool Enter(string name, float position)
    {
        foreach (var state in layer.States)
        {
            if (state.Name != name)
                continue;
            // This has to precede the switch, because the calls to cancel belong to the run that
            // is being left.
            _run.CancelCalls();
            pose.BeginBlend(state.Blend);
            Enter(state, position);
            return true;
        }
        return false;
    }

    public void CancelCalls() => _run.CancelCalls();

    public void TakeTransition(Animator animator)
    {
        foreach (var transition in layer.Transitions)
        {
            if (!Holds(transition, animator))
                continue;
            if (transition.To != State.Name)
                Enter(transition.To, 0);
            // The first transition that holds ends the search even if it leads to the current
            // state, and so blocks those after it.
            return;
        }
    }

    public void Advance(Animator animator, double seconds)
    {
        // Advances by the distance to the wanted time: for 0.25 of a 2 second clip that stands at
        // 0.8, by -0.3.
        if (State.PositionParameter is { } position)
            _run.Advance(animator.GetFloat(position) * _run.Clip.Length - _run.Time);
        else
            _run.Advance(State.SpeedParameter is { } speed ? seconds * animator.GetFloat(speed) : seconds);
    }

    public void AddToPose() => _run.AddToPose();

    public void Call() => _run.Call();

    private void Enter(AnimatorState state, float position)
    {
        State = state;
        _startFrame = Clock.FrameCount;
        if (!_runs.TryGetValue(state, out var run))
            _runs.Add(state, run = new ClipRun(state.Clip, root, pose));
        _run = run;
        run.Start(position * state.Clip.Length);
    }

    private bool Holds(AnimatorTransition transition, Animator animator) =>
        (transition.From == null || transition.From == State.Name)
        && (transition.If == null || animator.GetBool(transition.If))
        && (transition.Unless == null || !animator.GetBool(transition.Unless))
        && (!transition.AtEnd || _run.IsOver);
}
