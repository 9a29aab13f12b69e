/*
 * Cuts a glyph's outline into short straight pieces and measures how far a point lies from its
 * visible edge. The constructor passes each line or curve to Add, which fills _contours and widens
 * Min and Max, and then copies to _edge the pieces that IsEdge accepts. Distance takes the length
 * from _edge but the sign from _contours, through IsInside.
 */
using System.Numerics;
using static StbTrueTypeSharp.StbTrueType;

namespace MonsterFive.Bake;

/// <summary>
/// The outline of a letter in pixels, y down from the baseline. Contours may overlap; only their union's edge counts.
/// </summary>
internal sealed unsafe class Outline
{
    /// <summary>Short enough that a piece lies either within another contour or outside.</summary>
    private const float PieceLength = 0.25f;

    private readonly List<(Vector2 From, Vector2 To)> _contours = [];
    private readonly List<(Vector2 From, Vector2 To)> _edge = [];

    /// <summary>
    /// Starts inverted so that the first piece replaces both. Without pieces they stay so, hence
    /// check IsEmpty before using them.
    /// </summary>
    public Vector2 Min { get; private set; } = new(float.MaxValue);
    public Vector2 Max { get; private set; } = new(float.MinValue);
    public bool IsEmpty => _edge.Count == 0;

    public Outline(stbtt_fontinfo font, int glyph, float scale)
    {
        stbtt_vertex* vertices;
        var count = stbtt_GetGlyphShape(font, glyph, &vertices);
        var at = Vector2.Zero;
        for (var i = 0; i < count; i++)
        {
            var vertex = vertices[i];
            // Font units have y up, so y is negated here and for the control point. A straight
            // line passes its middle as control, which makes the curve formula yield evenly spaced
            // points.
            var to = new Vector2(vertex.x, -vertex.y) * scale;
            if (vertex.type == STBTT_vline)
                Add(at, (at + to) / 2, to);
            else if (vertex.type == STBTT_vcurve)
                Add(at, new Vector2(vertex.cx, -vertex.cy) * scale, to);
            else if (vertex.type != STBTT_vmove)
                throw new NotSupportedException("only TrueType outlines");
            at = to;
        }
        stbtt_FreeShape(font, vertices);
        // Must wait for the last contour, since a later one can cover an earlier piece.
        _edge.AddRange(_contours.Where(piece => IsEdge(piece.From, piece.To)));
    }

    /// <summary>Pixels from the edge, positive inside.</summary>
    public float Distance(Vector2 point)
    {
        var nearest = float.MaxValue;
        foreach (var (from, to) in _edge)
        {
            var along = to - from;
            // Clamping keeps the nearest point on the piece, not on the endless line through it.
            var share = Math.Clamp(Vector2.Dot(point - from, along) / along.LengthSquared(), 0, 1);
            nearest = Math.Min(nearest, Vector2.DistanceSquared(point, from + along * share));
        }
        return IsInside(point) ? MathF.Sqrt(nearest) : -MathF.Sqrt(nearest);
    }

    private void Add(Vector2 from, Vector2 control, Vector2 to)
    {
        // The way over the control point is at least as long as the curve. A line of 1.1 pixels
        // gets 5 pieces, one without length none.
        var pieces = (int)MathF.Ceiling((Vector2.Distance(from, control) + Vector2.Distance(control, to)) / PieceLength);
        var last = from;
        for (var i = 1; i <= pieces; i++)
        {
            var t = (float)i / pieces;
            var next = i == pieces ? to : (1 - t) * (1 - t) * from + 2 * t * (1 - t) * control + t * t * to;
            // A piece without length would divide by zero in Distance and IsEdge.
            if (next != last)
                _contours.Add((last, next));
            Min = Vector2.Min(Min, Vector2.Min(last, next));
            Max = Vector2.Max(Max, Vector2.Max(last, next));
            last = next;
        }
    }

    private bool IsEdge(Vector2 from, Vector2 to)
    {
        // Looks 0.01 pixels to either side of the middle; if both are inside, the piece is hidden
        // in an overlap.
        var along = Vector2.Normalize(to - from) * 0.01f;
        var side = new Vector2(-along.Y, along.X);
        var middle = (from + to) / 2;
        return IsInside(middle + side) != IsInside(middle - side);
    }

    private bool IsInside(Vector2 point)
    {
        // Counts the pieces that cross the ray to the right, by direction. A point in two
        // overlapping contours of equal direction gets 2 or -2 and is inside; a hole wound the
        // other way gives 0.
        var winding = 0;
        foreach (var (from, to) in _contours)
            if (from.Y <= point.Y != to.Y <= point.Y && from.X + (point.Y - from.Y) / (to.Y - from.Y) * (to.X - from.X) > point.X)
                winding += from.Y < to.Y ? 1 : -1;
        return winding != 0;
    }
}
