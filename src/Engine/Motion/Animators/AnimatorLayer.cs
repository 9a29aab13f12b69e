namespace MonsterFive.Engine;

/// <summary>
/// A state machine that starts in its first state. In every frame the first transition that holds decides; one that leads to
/// the present state lets it be.
/// </summary>
public sealed class AnimatorLayer
{
    public required AnimatorState[] States { get; init; }

    public AnimatorTransition[] Transitions { get; init; } = [];
}
