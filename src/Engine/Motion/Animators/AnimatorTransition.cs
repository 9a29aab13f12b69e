namespace MonsterFive.Engine;

/// <summary>The condition on which an <see cref="AnimatorLayer"/> enters a state. All that is set must hold.</summary>
public sealed class AnimatorTransition(string to)
{
    public string To => to;

    /// <summary>Only from this state; null for any.</summary>
    public string? From { get; init; }

    /// <summary>A flag that must be set.</summary>
    public string? If { get; init; }

    /// <summary>A flag that must not be set.</summary>
    public string? Unless { get; init; }

    /// <summary>Only once the current state's clip has come to its end.</summary>
    public bool AtEnd { get; init; }
}
