namespace MonsterFive.Engine;

/// <summary>
/// The look of a rounded shape: outline, a fill from top to bottom, a shine along its upper edge, a lip along the lower one
/// and a solid shadow below. Lengths are reference pixels.
/// </summary>
public sealed record BoxStyle
{
    public Corners Radius { get; init; }

    public float Border { get; init; }
    public Color BorderColor { get; init; }

    /// <summary>Breaks the outline into dashes, as empty slots have it.</summary>
    public bool IsDashed { get; init; }

    /// <summary>A side without outline, for what grows out of a panel or the screen's edge.</summary>
    public BoxSide OpenSide { get; init; }

    public Color Top { get; init; }
    public Color Bottom { get; init; }

    /// <summary>Share of the height at which the fill has reached <see cref="Bottom"/>.</summary>
    public float GradientEnd { get; init; } = 1;

    /// <summary>One colour for the whole fill.</summary>
    public Color Fill
    {
        init => Top = Bottom = value;
    }

    public float Shine { get; init; }
    public Color ShineColor { get; init; }

    public float Lip { get; init; }
    public Color LipColor { get; init; }

    public float Drop { get; init; }
    public Color DropColor { get; init; }
}
