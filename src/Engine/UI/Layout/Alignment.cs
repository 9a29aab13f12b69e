using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Where something smaller lies in its room, row by row from the top.</summary>
public enum Alignment
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    Middle,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight,
}

public static class AlignmentExtensions
{
    /// <summary>The share of the free room that lies left of it and above it.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 * 0.5f, (int)alignment / 3 * 0.5f);
}
