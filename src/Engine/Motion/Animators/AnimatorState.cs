namespace MonsterFive.Engine;

/// <summary>A state of an <see cref="Animator"/> and what it plays; without a clip it moves nothing.</summary>
public sealed class AnimatorState(string name, Clip? clip = null)
{
    public string Name => name;

    public Clip Clip { get; } = clip ?? new Clip(name, 1);

    /// <summary>The number by which its speed is multiplied; 1 until set.</summary>
    public string? SpeedParameter { get; init; }

    /// <summary>The number that is its place in the clip, 0 to 1, in place of the clock.</summary>
    public string? PositionParameter { get; init; }

    /// <summary>Seconds in which it takes over from the pose before.</summary>
    public float Blend { get; init; }
}
