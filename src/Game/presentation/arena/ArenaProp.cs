using System.Numerics;

namespace MonsterFive;

/// <summary>A drawing that stands in an arena, as large as its picture times its scale.</summary>
/// <param name="Picture">Its name among the pictures of the arena.</param>
/// <param name="X">Where it stands, as the first team sees it; the other team sees the same from its side.</param>
public sealed record ArenaProp(string Picture, float X, float Z, float Scale = 1, bool IsMirrored = false)
{
    /// <summary>A part that always turns, and the pixel of the picture, from its upper left, about which it does.</summary>
    public (string Picture, Vector2 Centre)? Wheel { get; init; }
}
