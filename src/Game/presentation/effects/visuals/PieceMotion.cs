using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How the small pieces of an attribute move; <see cref="ParticleSystem"/> explains the values.</summary>
public sealed record PieceMotion
{
    public float Gravity { get; init; }
    public float Drag { get; init; }
    public float Swirl { get; init; }
    public float Darts { get; init; }
    public float? Bounce { get; init; }

    /// <summary>Degrees a second, either way.</summary>
    public float Spin { get; init; }

    /// <summary>Degrees between the drawing's right side and its flight direction. Null: it does not turn with its flight.</summary>
    public float? Heading { get; init; }
}
