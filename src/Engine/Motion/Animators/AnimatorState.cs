namespace MonsterFive.Engine;

/// <summary>A state of an <see cref="Animator"/> and what it plays; without a clip it moves nothing.</summary>
public sealed class AnimatorState(string name, Clip? clip = null)
{
    public string Name => name;

    public Clip Clip { get; } = clip ?? new Clip(name, 1);

    /// <summary>The parameter by which its speed is multiplied; it is 1 until set.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>The parameter that gives its normalized time, 0 to 1, instead of the clock.</summary>
    public string? PositionParameter { get; init; }

    /// <summary>Seconds of the cross-fade from the pose before.</summary>
    public float Blend { get; init; }
}
