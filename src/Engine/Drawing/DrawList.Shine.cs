/*
 * Builds the band as a small mesh of three slanted lines, clear at both edges and brightest in the
 * middle, and sends it through Draw under a rounded clip. Draw copies the vertices, so one mesh
 * serves every call.
 */
using System.Numerics;

namespace MonsterFive.Engine;

public sealed partial class DrawList
{
    private const float ShineWidth = 0.35f;
    private const float ShineSlant = 0.3f;

    private static readonly Color32 ShineEdge = new(255, 255, 255, 0);
    private static readonly Color32 ShineMiddle = new(255, 255, 255, 140);

    private readonly Mesh _shine = new();

    /// <summary>Draws a slanted band of light that runs over a rounded rectangle from left to right.</summary>
    /// <param name="progress">0 just before it enters, 1 when it has left.</param>
    public void DrawShine(Rect rect, float radius, in Matrix4x4 place, float progress, float opacity = 1)
    {
        var half = rect.Height * ShineWidth;
        var slant = rect.Height * ShineSlant;
        // For a rectangle 200 wide and 100 high at X 0, half is 35 and slant 30, so the middle
        // runs from -65 to 265.
        var middle = rect.X - half - slant + progress * (rect.Width + 2 * (half + slant));
        _shine.Clear();
        for (var i = -1; i <= 1; i++)
        {
            var color = i == 0 ? ShineMiddle : ShineEdge;
            _shine.Add(new(new Vector2(middle + i * half - slant, rect.Y), color, Vector2.Zero));
            _shine.Add(new(new Vector2(middle + i * half + slant, rect.Max.Y), color, Vector2.Zero));
        }
        for (var i = 0; i < 4; i++)
            _shine.AddTriangle(i, i + 1, i + 2);
        var low = Vector2.Transform(rect.Min, place);
        var high = Vector2.Transform(rect.Max, place);
        // Clips apply to transformed positions, so the rectangle and its radius are brought to
        // that scale first.
        PushClip(Rect.FromCorners(Vector2.Min(low, high), Vector2.Max(low, high)), radius * Math.Abs(high.Y - low.Y) / rect.Height);
        Draw(_shine, null, place, new Color(1, 1, 1, opacity));
        PopClip();
    }
}
