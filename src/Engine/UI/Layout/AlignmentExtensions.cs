using System.Numerics;

namespace MonsterFive.Engine;

public static class AlignmentExtensions
{
    /// <summary>The share of the free room that lies left of it and above it.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 * 0.5f, (int)alignment / 3 * 0.5f);
}
