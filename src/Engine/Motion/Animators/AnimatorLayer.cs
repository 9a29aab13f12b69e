namespace MonsterFive.Engine;

/// <summary>
/// States of which one is on, the first at the beginning. In every frame the first transition that holds decides; one that leads to
/// the present state lets it be.
/// </summary>
public sealed class AnimatorLayer
{
    public required AnimatorState[] States { get; init; }

    public AnimatorTransition[] Transitions { get; init; } = [];
}
