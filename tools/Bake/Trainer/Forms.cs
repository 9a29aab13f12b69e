using System.Globalization;
using System.Numerics;

namespace MonsterFive.Bake.Trainer;

/// <summary>The few primitives that everything is made of. Angles are degrees; 0 is the front and 90 the trainer's left.</summary>
internal static class Forms
{
    public static float Sin(float degrees) => float.SinPi(degrees / 180);

    public static float Cos(float degrees) => float.CosPi(degrees / 180);

    /// <summary>Smoothstep: eases from 0 to 1 between two bounds.</summary>
    public static float Ramp(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static float Bearing(Vector3 point) => float.RadiansToDegrees(MathF.Atan2(point.X, point.Z));

    public static float RiseOf(float sine) => float.RadiansToDegrees(MathF.Asin(sine));

    public static Vector3 Upwards(Vector3 _) => Vector3.UnitY;

    /// <summary>Reads knots of up to four numbers, such as "0 10, 4 12!, 8 10". A "!" makes a corner.</summary>
    public static Knot[] Knots(string text) => [.. text.Split(',').Select(knot =>
    {
        var numbers = knot.Replace("!", "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(number => float.Parse(number, CultureInfo.InvariantCulture));
        return new Knot(new Vector4([.. numbers, 0, 0, 0]), knot.Contains('!'));
    })];

    /// <summary>A smooth line through the knots, at a share of their number.</summary>
    public static Vector4 Curve(Knot[] knots, float share, bool isRing = false)
    {
        var spans = isRing ? knots.Length : knots.Length - 1;
        var index = Math.Min((int)(share * spans), spans - 1);
        var t = share * spans - index;
        var from = At(index);
        var to = At(index + 1);
        var chord = to.Value - from.Value;
        var leave = Slope(from, to.Value - At(index - 1).Value, index == 0);
        var arrive = Slope(to, At(index + 2).Value - from.Value, index == spans - 1);
        if (from.IsCorner && !to.IsCorner)
            leave = 2 * chord - arrive;
        else if (to.IsCorner && !from.IsCorner)
            arrive = 2 * chord - leave;
        return from.Value + t * (leave + t * (3 * chord - 2 * leave - arrive + t * (leave + arrive - 2 * chord)));

        Knot At(int i) => knots[isRing ? (i + knots.Length) % knots.Length : Math.Clamp(i, 0, knots.Length - 1)];

        Vector4 Slope(Knot knot, Vector4 across, bool isEnd) =>
            knot.IsCorner || (isEnd && !isRing) ? chord : across * MathF.Min(0.5f, 1.3f * chord.Length() / across.Length());
    }

    /// <param name="roundness">1 is an egg; less comes nearer to a box.</param>
    public static Shape Ball(float x, float y, float z, float roundness = 1)
    {
        var rows = Math.Clamp((int)MathF.Max(x, MathF.Max(y, z)) + 4, 10, 18);
        return Shape.Net(rows / 2 * 4, rows, (u, v) =>
        {
            var ring = Full(Sin(v * 180));
            return new(x * ring * Full(Sin(u * 360 + 180)), y * Full(Cos(v * 180)), z * ring * Full(Cos(u * 360 + 180)));
        });

        float Full(float value) => MathF.CopySign(MathF.Pow(MathF.Abs(value), roundness), value);
    }

    /// <summary>A surface of revolution: a profile of "radius height" knots about the vertical axis.</summary>
    public static Shape Spun(string profile, float depth = 1, int columns = 32, int steps = 3, float from = -180, float to = 180)
    {
        var knots = Knots(profile);
        return Shape.Net(columns, (knots.Length - 1) * steps, (u, v) =>
        {
            var point = Curve(knots, v);
            var bearing = float.Lerp(from, to, u);
            return new(point.X * Sin(bearing), point.Y, point.X * depth * Cos(bearing));
        });
    }

    public static Shape Tube(string knots, float flatness = 1) => Tube(Knots(knots), flatness);

    /// <summary>A tube with round ends through "x y z radius" knots, flattened in the direction it faces.</summary>
    public static Shape Tube(Knot[] knots, float flatness = 1, Func<Vector3, Vector3>? facing = null, int steps = 4)
    {
        const int EndRows = 3;
        var middleRows = (knots.Length - 1) * steps;
        var rows = middleRows + 2 * EndRows;
        return Shape.Net(knots.Max(knot => knot.Value.W) > 4 ? 16 : 10, rows, (u, v) =>
        {
            var row = MathF.Round(v * rows) - EndRows;
            var within = Math.Clamp(row, 0, middleRows);
            return Sweep(knots, false, within / middleRows, u, (row - within) * 90 / EndRows, flatness, facing ?? (_ => Vector3.UnitZ));
        });
    }

    /// <summary>A ring around the vertical axis.</summary>
    public static Shape Ring(float radius, float thickness, float height, float depth = 1)
    {
        var knots = Enumerable.Range(0, 12)
            .Select(i => new Knot(new(radius * Sin(i * 30 + 180), 0, radius * depth * Cos(i * 30 + 180), thickness)))
            .ToArray();
        return Shape.Net(thickness > 4 ? 14 : 8, radius > 9 ? 40 : 18,
            (u, v) => Sweep(knots, true, v % 1, u, 0, height / thickness, Upwards));
    }

    /// <summary>A cushion that faces +z, from an outline of "x y" knots that can all be seen from the origin.</summary>
    public static Shape Pad(string outline, float thickness)
    {
        var knots = Knots(outline);
        return Shape.Net(knots.Length * 5, 8, (u, v) =>
        {
            var edge = Curve(knots, u % 1, isRing: true) * Sin(v * 180);
            return new(edge.X, edge.Y, thickness * Cos(v * 180));
        });
    }

    /// <summary>The outline of a star, for a pad.</summary>
    public static string Star(int points, float outer, float inner)
    {
        return string.Join(',', Enumerable.Range(0, points * 2).Select(GetCorner));

        string GetCorner(int i)
        {
            var radius = i % 2 == 0 ? outer : inner;
            var angle = i * 180f / points;
            return FormattableString.Invariant($"{radius * Sin(angle):F2} {radius * Cos(angle):F2}");
        }
    }

    /// <summary>Makes the shapes of the left side (1) and of the right (-1).</summary>
    public static IEnumerable<Shape> Both(Func<int, Shape[]> make) => [.. make(1), .. make(-1)];

    private static Vector3 Sweep(
        Knot[] knots, bool isRing, float share, float around, float endAngle, float flatness, Func<Vector3, Vector3> facing)
    {
        var knot = Curve(knots, share, isRing);
        var ahead = Vector3.Normalize((Near(0.01f) - Near(-0.01f)).AsVector3());
        var side = Vector3.Normalize(Vector3.Cross(ahead, facing(knot.AsVector3())));
        var rim = side * Sin(around * 360) - Vector3.Cross(side, ahead) * flatness * Cos(around * 360);
        return knot.AsVector3() + knot.W * (rim * Cos(endAngle) + ahead * Sin(endAngle) * MathF.Min(flatness, 1));

        Vector4 Near(float step) => Curve(knots, isRing ? (share + step + 1) % 1 : Math.Clamp(share + step, 0, 1), isRing);
    }
}

internal readonly record struct Knot(Vector4 Value, bool IsCorner = false);
