using System.Numerics;
using SkiaSharp;
using static MonsterFive.Bake.Trainer.Forms;

namespace MonsterFive.Bake.Trainer;

/// <summary>
/// The head that all faces and hair fit. Places on it are a bearing and a rise (azimuth and elevation) in degrees; drawings on the
/// face are in centimetres from its centre.
/// </summary>
internal static class Skull
{
    private const float Width = 36, Height = 36, Depth = 34;

    public static Vector3 At(float bearing, float rise, float lift = 0)
    {
        var onSkin = OnSkin(bearing, rise);
        return Skeleton.FaceCentre + onSkin + Vector3.Normalize(onSkin) * lift;
    }

    public static Vector3 OnFace(float x, float y, float lift = 0)
    {
        var rise = RiseOf(y / Height);
        return At(float.RadiansToDegrees(x / (Width * Girth(rise))), rise, lift);
    }

    public static Vector3 Outwards(Vector3 point) => Vector3.Normalize(point - Skeleton.FaceCentre);

    /// <summary>The bare head with a drawing on its face. Its picture has the same layout for every head, as overlays need it.</summary>
    public static Shape Skin(string? colour, string svg)
    {
        var drawing = Paint.Stamp(svg, new(-45, -36, 45, 36), spot =>
            new(float.DegreesToRadians(spot.Around * 360 - 180) * Width * Girth(90 - spot.Along * 180), Height * Cos(spot.Along * 180)));
        return Shape.Net(48, 30, (u, v) => At(u * 360 - 180, 90 - v * 180)).On("Head") with
        {
            Coats = colour == null ? [drawing] : [Paint.Flat(colour), drawing],
            Piece = Piece.Skin, Node = "Skin", Sheet = "Skin", PixelsPerCentimetre = 4.4f,
        };
    }

    /// <summary>A drawing that lies just above the skin, around a place of the face.</summary>
    public static Shape Mark(float x, float y, SKRect area, float lift, string svg) =>
        Shape.Net(8, 8, (u, v) => OnFace(x + area.Left + u * area.Width, y + area.Bottom - v * area.Height, lift)) with
        {
            Coats =
            [
                Paint.Stamp(svg, SKRect.Inflate(area, 1, 1),
                    spot => new(area.Left + spot.Around * area.Width, area.Bottom - spot.Along * area.Height)),
            ],
            Piece = Piece.Skin, Sheet = "Marks", PixelsPerCentimetre = 7,
        };

    /// <summary>Hair from the crown down to a hairline of "bearing rise" knots, which runs once around from -180 to 180.</summary>
    /// <param name="thickness">By bearing and rise.</param>
    public static Shape Hair(string hairline, Func<float, float, float> thickness, int rows = 16)
    {
        const float Roll = 11, Span = 150;
        var knots = Knots(hairline);
        // Bearing, rise and lift: the last rows roll over and into the skin.
        var places = Shape.Net((knots.Length - 1) * 4, rows + 5, (u, v) =>
        {
            var edge = Curve(knots, u);
            var row = MathF.Round(v * (rows + 5));
            var turn = MathF.Max(row - rows, 0) * 25;
            var rise = float.Lerp(90, edge.Y + Roll, MathF.Min(row / rows, 1)) - Roll * Sin(turn);
            return new(edge.X, rise, float.Lerp(0.6f, thickness(edge.X, rise), Cos(turn)));
        });
        return places.Bent(place => At(place.X, place.Y, place.Z)) with
        {
            Facing = Outwards,
            Chart = places.Bent(place => new((place.X + 180) / 360, (90 - place.Y) / Span, 0)).Points,
            PaintedPoints = Shape.Net(72, 30, (u, v) => At(u * 360 - 180, 90 - v * Span, 6)).Points,
        };
    }

    /// <summary>Brush strokes on hair, each through "bearing rise" knots, and thinner towards their ends.</summary>
    public static Coat Strands(string colour, float width, params string[] strands) => Strokes(colour, width, 0.55f, strands.Select(Trace));

    /// <summary>Like strands, but ending in points.</summary>
    public static Coat Gleams(string colour, float width, params string[] gleams) => Strokes(colour, width, 0, gleams.Select(Trace));

    /// <summary>Strokes that lie on the head as seen from its centre, whatever stands in between.</summary>
    public static Coat Strokes(string colour, float width, float endShare, IEnumerable<Vector3[]> strokes)
    {
        const float Radius = 42;
        var pieces = strokes.SelectMany(stroke => stroke.Skip(1).Select((to, i) => (
            From: Outwards(stroke[i]) * Radius,
            To: Outwards(to) * Radius,
            Start: Half(i, stroke.Length),
            End: Half(i + 1, stroke.Length)))).ToArray();
        return Paint.Where(colour, spot =>
        {
            var point = Outwards(spot.At) * Radius;
            var within = -1f;
            foreach (var (from, to, start, end) in pieces)
            {
                var share = Math.Clamp(Vector3.Dot(point - from, to - from) / Vector3.DistanceSquared(from, to), 0, 1);
                within = MathF.Max(within, float.Lerp(start, end, share) - Vector3.Distance(point, Vector3.Lerp(from, to, share)));
            }
            return within;
        });

        float Half(int index, int count) => width / 2 * float.Lerp(endShare, 1, Sin(180f * index / (count - 1)));
    }

    private static Vector3[] Trace(string strand)
    {
        var knots = Knots(strand);
        return [.. Enumerable.Range(0, 17).Select(i => Curve(knots, i / 16f)).Select(place => At(place.X, place.Y))];
    }

    /// <summary>Share of the full width at a rise: the cheeks are fuller than the brow.</summary>
    private static float Girth(float rise) => MathF.Pow(MathF.Max(Cos(rise), 0), float.Lerp(0.95f, 0.76f, Ramp(10, -30, rise)));

    private static Vector3 OnSkin(float bearing, float rise) =>
        new(Width * Girth(rise) * Sin(bearing), Height * Sin(rise), Depth * Girth(rise) * Cos(bearing) + 13 * Ramp(-8, -90, rise));
}
