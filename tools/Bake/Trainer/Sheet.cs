using System.Numerics;
using SkiaSharp;

namespace MonsterFive.Bake.Trainer;

/// <summary>A texture atlas on which the shapes lie unwrapped side by side, with their paint.</summary>
internal sealed class Sheet
{
    private const int Margin = 4;
    private const int Widest = 1024;

    private readonly Dictionary<Shape, Patch> _patches = new(ReferenceEqualityComparer.Instance);
    private readonly int _width;
    private readonly int _height;

    public Sheet(IEnumerable<Shape> shapes)
    {
        var x = 0;
        var y = 0;
        var unrolled = shapes.Select(shape => (Shape: shape, Columns: Unroll(shape, isAround: true), Rows: Unroll(shape, isAround: false)));
        foreach (var (shape, xs, ys) in unrolled.OrderByDescending(item => item.Rows[^1]))
        {
            var width = (int)xs[^1] + 2 * Margin;
            var height = (int)ys[^1] + 2 * Margin;
            if (x + width > Widest)
            {
                x = 0;
                y = _height;
            }
            _patches[shape] = new(x + Margin, y + Margin, xs, ys);
            x += width;
            _width = Math.Max(_width, x);
            _height = Math.Max(_height, y + height);
        }
        _width = (_width + 15) / 16 * 16;
        _height = (_height + 15) / 16 * 16;
        var pixels = new byte[_width * _height * 4];
        foreach (var (shape, patch) in _patches)
            Fill(pixels, shape, patch);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(_width, _height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
        Png = image.PeekPixels().Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, 9))!.ToArray();
    }

    public byte[] Png { get; }

    /// <summary>From the upper left, as shares.</summary>
    public Vector2 Uv(Shape shape, int column, int row)
    {
        var patch = _patches[shape];
        var (x, y) = shape.Chart?[column, row] is { } share
            ? (share.X * patch.Columns[^1], share.Y * patch.Rows[^1])
            : (patch.Columns[column], patch.Rows[row]);
        return new((patch.X + x) / _width, (patch.Y + y) / _height);
    }

    /// <summary>
    /// The pixel at which each column or row begins: every strip gets the room of its widest place, unless a chart needs them even.
    /// </summary>
    private static float[] Unroll(Shape shape, bool isAround)
    {
        var net = new Shape(shape.PaintedPoints);
        var (count, across) = isAround ? (net.Columns, net.Rows) : (net.Rows, net.Columns);
        var marks = new float[count + 1];
        for (var i = 0; i < count; i++)
            marks[i + 1] = marks[i] + 0.01f + Enumerable.Range(0, across + 1).Max(k => Vector3.Distance(At(i, k), At(i + 1, k)));
        var isPlain = shape is { Coats.Length: 1, Sheet: "Main" };
        var pixels = isPlain ? 8 : MathF.Min(MathF.Ceiling(marks[^1] * shape.PixelsPerCentimetre), Widest - 2 * Margin);
        return [.. marks.Select((mark, i) => pixels * (shape.Chart == null ? mark / marks[^1] : (float)i / count))];

        Vector3 At(int along, int other) => isAround ? net.Points[along, other] : net.Points[other, along];
    }

    private static (int Cell, float Share) Locate(float[] marks, float pixel)
    {
        var found = Array.BinarySearch(marks, pixel);
        var cell = Math.Clamp(found < 0 ? ~found - 1 : found, 0, marks.Length - 2);
        return (cell, Math.Clamp((pixel - marks[cell]) / (marks[cell + 1] - marks[cell]), 0, 1));
    }

    private static Vector4 ColourAt(Shape shape, Spot spot)
    {
        var colour = Vector4.Zero;
        foreach (var coat in shape.Coats)
        {
            var over = coat(spot);
            colour = over + colour * (1 - over.W);
        }
        return colour;
    }

    private void Fill(byte[] pixels, Shape shape, Patch patch)
    {
        Parallel.For(-Margin, (int)patch.Rows[^1] + Margin, y =>
        {
            for (var x = -Margin; x < (int)patch.Columns[^1] + Margin; x++)
            {
                var (i, s) = Locate(patch.Columns, x + 0.5f);
                var (j, t) = Locate(patch.Rows, y + 0.5f);
                var around = (i + s) / (patch.Columns.Length - 1);
                var along = (j + t) / (patch.Rows.Length - 1);
                var colour = ColourAt(shape, new(Between(shape.PaintedPoints, i, j, s, t), around, along));
                for (var channel = 0; channel < 4; channel++)
                    pixels[((patch.Y + y) * _width + patch.X + x) * 4 + channel] = (byte)(colour[channel] * 255 + 0.5f);
            }
        });
    }

    /// <summary>A place on the two triangles of a cell.</summary>
    private static Vector3 Between(Vector3[,] points, int i, int j, float s, float t)
    {
        var corner = s > t ? points[i + 1, j] : points[i, j + 1];
        return points[i, j] + (corner - points[i, j]) * MathF.Max(s, t) + (points[i + 1, j + 1] - corner) * MathF.Min(s, t);
    }

    private sealed record Patch(int X, int Y, float[] Columns, float[] Rows);
}
