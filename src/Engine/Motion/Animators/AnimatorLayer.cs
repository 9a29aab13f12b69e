namespace MonsterFive.Engine;

/// <summary>
/// A state machine that starts in its first state. In every frame the first transition whose condition holds is taken; one to
/// the current state has no effect.
/// </summary>
public sealed class AnimatorLayer
{
    public required AnimatorState[] States { get; init; }

    public AnimatorTransition[] Transitions { get; init; } = [];
}
