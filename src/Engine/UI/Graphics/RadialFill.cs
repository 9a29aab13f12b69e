using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Makes the visible part of a filled picture.</summary>
internal static class RadialFill
{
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
                    AddCut(mesh, rect, uv, color, GetHalf(side, origin), amount * 2 - (isClockwise ? side : 1 - side), isClockwise, (side + origin + 3) % 4);
                break;
            case FillMethod.Radial360:
                for (var corner = 0; corner < 4; corner++)
                {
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
        return origin is 0 or 2 ? new(isFirst ? 0 : 0.5f, 0, 0.5f, 1) : new(0, isFirst ? 0.5f : 0, 1, 0.5f);
    }

    /// <summary>Adds a part of the picture, of which a hand that turns about one corner has passed a share.</summary>
    private static void AddCut(Mesh mesh, Rect rect, Rect uv, Color32 color, Rect part, float share, bool isClockwise, int corner)
    {
        share = Math.Clamp(share, 0, 1);
        if (share < Least)
            return;
        Span<Vector2> points = [part.Min, new(part.X, part.Max.Y), part.Max, new(part.Max.X, part.Y)];
        Cut(points, share, isClockwise, corner);
        var first = mesh.VertexCount;
        foreach (var point in points)
            mesh.Add(new(rect.At(point), color, uv.At(point)));
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>Moves the corners of a quad onto the hand, which turns about one of them. Corners run clockwise from the lower left.</summary>
    private static void Cut(Span<Vector2> points, float share, bool isClockwise, int corner)
    {
        var isOdd = corner % 2 == 1;
        var isInverted = isClockwise != isOdd;
        if (share > 1 - Least && !isInverted)
            return;
        var (sin, cos) = MathF.SinCos((isInverted ? 1 - share : share) * MathF.PI / 2);
        var (hub, far) = (points[corner], points[(corner + 2) % 4]);
        ref var next = ref points[(corner + 1) % 4];
        ref var opposite = ref points[(corner + 2) % 4];
        ref var last = ref points[(corner + 3) % 4];
        // Where the hand leaves the quad, as shares of its width and height.
        var reach = new Vector2(cos, sin) / Math.Max(cos, sin);
        var hand = hub + (far - hub) * reach;
        // The corner on the hand's path is next or last; the one beyond it stays or is passed, too.
        if (isOdd)
        {
            if (isInverted)
            {
                if (sin > cos)
                    next.X = opposite.X = hand.X;
                next.Y = hand.Y;
            }
            else
            {
                if (cos > sin)
                    opposite.Y = last.Y = hand.Y;
                last.X = hand.X;
            }
        }
        else if (isInverted)
        {
            if (sin > cos)
                opposite.X = last.X = hand.X;
            last.Y = hand.Y;
        }
        else
        {
            if (cos > sin)
                next.Y = opposite.Y = hand.Y;
            next.X = hand.X;
        }
    }
}
