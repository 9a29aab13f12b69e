using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// The one unit of the interface: 1920 × 1080 from the lower left, whatever the window's size. Pointer positions, screen
/// points and the places of interface objects all count in it.
/// </summary>
public static class Screen
{
    public const float Width = 1920;
    public const float Height = 1080;

    public static readonly Vector2 Size = new(Width, Height);
    public static readonly Rect Rect = new(0, 0, Width, Height);
}
