using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The clip region of a draw command: a rectangle and one rounded shape.</summary>
internal readonly record struct DrawClip(Rect Area, Rect Shape = default, float Radius = 0)
{
    /// <summary>Far beyond everything: nothing is cut.</summary>
    public static readonly DrawClip None = new(new(-1e9f, -1e9f, 2e9f, 2e9f));

    /// <summary>No area: everything is cut.</summary>
    public static readonly DrawClip All = new(default(Rect));

    public bool IsNone => Area == None.Area;

    /// <summary>The intersection with another shape. Of two rounded ones the inner one keeps its corners.</summary>
    public DrawClip Within(Rect rect, float radius)
    {
        var area = Area.Intersect(rect);
        radius = Math.Min(radius, Math.Min(rect.Width, rect.Height) / 2);
        return radius > 0 ? new(area, rect, radius) : this with { Area = area };
    }

    public bool Hides(Vector2 min, Vector2 max) =>
        max.X <= Area.X || max.Y <= Area.Y || min.X >= Area.X + Area.Width || min.Y >= Area.Y + Area.Height;
}
