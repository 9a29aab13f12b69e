using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How the large drawing of an attribute's impact moves.</summary>
public sealed record ImpactMotion
{
    public float Lifetime { get; init; } = 0.45f;
    public Curve SizeOverLife { get; init; } = Layers.Splash;
    public Gradient? ColorOverLife { get; init; } = Layers.FadeOut;

    /// <summary>Units a second, upwards.</summary>
    public float Rise { get; init; }
    public float Gravity { get; init; }

    /// <summary>Degrees: at the start, and each second.</summary>
    public FloatRange Angle { get; init; }
    public float Spin { get; init; }

    /// <summary>The number of impacts, <see cref="Interval"/> seconds apart.</summary>
    public int Count { get; init; } = 1;
    public float Interval { get; init; }

    /// <summary>It crosses the monster, so it has to be brief.</summary>
    public bool IsInFront { get; init; }
}
