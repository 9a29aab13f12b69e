/*
 * Adds the quads for the visible share of a picture. Straight fills and full ones take one quad;
 * radial ones are divided into one, two or four parts that AddCut fills in turn. Parts and corners
 * are in shares of the whole from 0 to 1, and are applied alike to the rectangle and the texture,
 * so the picture is cut and not squeezed.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Makes the visible part of a filled picture.</summary>
internal static class RadialFill
{
    /// <summary>
    /// Smaller shares add no quad, for the whole picture as for each part.
    /// </summary>
    private const float Least = 0.001f;

    public static void Fill(Mesh mesh, Rect rect, Rect uv, Color32 color, FillMethod method, float amount, bool isClockwise, int origin)
    {
        if (amount < Least)
            return;
        var part = Rect.Unit;
        if (method == FillMethod.Horizontal)
            part = new(origin == 1 ? 1 - amount : 0, 0, amount, 1);
        else if (method == FillMethod.Vertical)
            part = new(0, origin == 1 ? 1 - amount : 0, 1, amount);
        if (amount >= 1 || method is FillMethod.Horizontal or FillMethod.Vertical)
        {
            mesh.AddQuad(GetPart(rect, part), GetPart(uv, part), color);
            return;
        }
        switch (method)
        {
            case FillMethod.Radial90:
                AddCut(mesh, rect, uv, color, Rect.Unit, amount, isClockwise, origin);
                break;
            case FillMethod.Radial180:
                for (var side = 0; side < 2; side++)
                {
                    // The halves fill one after the other; AddCut clamps the share. Clockwise, an
                    // amount of 0.75 gives 1.5 and 0.5: the first half is full, the second half
                    // done. The corner chosen puts the hub in the middle of the origin's edge.
                    var share = amount * 2 - (isClockwise ? side : 1 - side);
                    AddCut(mesh, rect, uv, color, GetHalf(side, origin), share, isClockwise, (side + origin + 3) % 4);
                }
                break;
            case FillMethod.Radial360:
                for (var corner = 0; corner < 4; corner++)
                {
                    // The quarter's place in the order of filling. An amount of 0.6 gives 2.4, so
                    // turns 0 and 1 are full clockwise, turn 2 has 0.4 and turn 3 nothing. The hub
                    // is the quarter's corner at the centre of the picture.
                    var turn = (corner + origin) % 4;
                    var quarter = new Rect(corner < 2 ? 0 : 0.5f, corner is 0 or 3 ? 0 : 0.5f, 0.5f, 0.5f);
                    AddCut(mesh, rect, uv, color, quarter, amount * 4 - (isClockwise ? turn : 3 - turn), isClockwise, (corner + 2) % 4);
                }
                break;
        }
    }

    private static Rect GetPart(Rect whole, Rect share) => Rect.FromCorners(whole.At(share.Min), whole.At(share.Max));

    private static Rect GetHalf(int side, int origin)
    {
        var isFirst = side == (origin > 1 ? 1 : 0);
        if (origin is 0 or 2)
            return new(isFirst ? 0 : 0.5f, 0, 0.5f, 1);
        return new(0, isFirst ? 0.5f : 0, 1, 0.5f);
    }

    /// <summary>
    /// Adds what a hand that rotates about one corner of a part has passed. Corners run clockwise from the lower left.
    /// </summary>
    private static void AddCut(Mesh mesh, Rect rect, Rect uv, Color32 color, Rect part, float share, bool isClockwise, int corner)
    {
        share = Math.Clamp(share, 0, 1);
        if (share < Least)
            return;
        ReadOnlySpan<Vector2> corners = [part.Min, new(part.X, part.Max.Y), part.Max, new(part.Max.X, part.Y)];
        var hub = corners[corner];
        var far = corners[(corner + 2) % 4];
        var start = corners[(corner + (isClockwise ? 1 : 3)) % 4];
        var end = corners[(corner + (isClockwise ? 3 : 1)) % 4];
        var (sin, cos) = MathF.SinCos(share * MathF.PI / 2);
        // Dividing by the larger of the two moves the tip from the arc to the edge of the part. At
        // a share of 0.5 it reaches the far corner, at 1 the end corner.
        var hand = hub + ((start - hub) * cos + (end - hub) * sin) / Math.Max(cos, sin);
        // Until the hand has passed the far corner, its tip is used twice and the quad is a
        // triangle.
        mesh.AddQuad(At(hub), At(start), At(sin > cos ? far : hand), At(hand));

        Vertex At(Vector2 point) => new(rect.At(point), color, uv.At(point));
    }
}
