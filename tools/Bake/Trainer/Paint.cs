using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace MonsterFive.Bake.Trainer;

/// <summary>Coats of paint. Drawings are SVG in centimetres, with y upwards.</summary>
internal static class Paint
{
    public const string Ink = "#2A2348";

    /// <summary>Attributes of an SVG shape with an inner line around it.</summary>
    public const string Inked = $"stroke='{Ink}' stroke-width='1.6'";

    private const float Blur = 0.3f;
    private const int DrawnPixels = 10;

    private static readonly SKRect Figure = new(-40, -20, 40, 110);

    public static Vector4 Colour(string text)
    {
        var colour = SKColor.Parse(text);
        return new Vector4(colour.Red, colour.Green, colour.Blue, 255) / 255;
    }

    /// <summary>The darker tone of a colour; the toon shader has the same rule.</summary>
    public static Vector4 Shade(Vector4 lit) => lit * new Vector4(0.58f + 0.35f * lit.X * lit.X, 0.65f + 0.19f * lit.Y * lit.Y, 0.79f, 1);

    /// <summary>How much of a pixel is covered that lies so far within an edge.</summary>
    public static float Cover(float within) => Math.Clamp(0.5f + within / Blur, 0, 1);

    /// <summary>Centimetres within stripes that come once for each whole number.</summary>
    /// <param name="apart">Centimetres from one to the next.</param>
    public static float Ribs(float count, float apart, float halfWidth) => halfWidth - Blur / 2 - MathF.Abs(count % 1 - 0.5f) * apart;

    public static Coat Flat(string colour) => Where(colour, _ => 1);

    /// <param name="within">Centimetres by which a spot lies within the painted area.</param>
    public static Coat Where(string colour, Func<Spot, float> within)
    {
        var value = Colour(colour);
        return spot => value * Cover(within(spot));
    }

    /// <summary>Everything below a height, with a line along it.</summary>
    public static Coat Below(float height, string colour) => Edged(colour, spot => height - spot.At.Y);

    public static Coat Edged(string colour, Func<Spot, float> within)
    {
        var value = Colour(colour);
        var ink = Colour(Ink);
        return spot => Vector4.Lerp(ink, value, Cover(within(spot) - 0.8f)) * Cover(within(spot) + 0.8f);
    }

    /// <summary>A drawing as seen from the front, on the half that faces it.</summary>
    public static Coat Front(string svg) => Stamp(svg, Figure, spot => spot.At.Z > 0 ? spot.At.AsVector4().AsVector2() : null);

    /// <summary>A drawing on the other half, with the same x.</summary>
    public static Coat Back(string svg) => Stamp(svg, Figure, spot => spot.At.Z <= 0 ? spot.At.AsVector4().AsVector2() : null);

    /// <param name="project">Where in the drawing a spot lies.</param>
    public static Coat Stamp(string svg, SKRect area, Func<Spot, Vector2?> project)
    {
        var width = (int)(area.Width * DrawnPixels);
        var height = (int)(area.Height * DrawnPixels);
        var pixels = Render(svg, area, width, height);
        return spot =>
        {
            if (project(spot) is not { } at)
                return Vector4.Zero;
            var x = (at.X - area.Left) * DrawnPixels - 0.5f;
            var y = (at.Y - area.Top) * DrawnPixels - 0.5f;
            var i = (int)MathF.Floor(x);
            var j = (int)MathF.Floor(y);
            var upper = Vector4.Lerp(Pixel(i, j), Pixel(i + 1, j), x - i);
            var lower = Vector4.Lerp(Pixel(i, j + 1), Pixel(i + 1, j + 1), x - i);
            return Vector4.Lerp(upper, lower, y - j);
        };

        Vector4 Pixel(int x, int y)
        {
            if (x < 0 || y < 0 || x >= width || y >= height)
                return Vector4.Zero;
            var at = (y * width + x) * 4;
            return new Vector4(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) / 255;
        }
    }

    /// <summary>A line with round ends, as SVG.</summary>
    public static string Line(string path, double width = 1.6, string colour = Ink) =>
        FormattableString.Invariant($"<path d='{path}' fill='none' stroke='{colour}' stroke-width='{width}'/>");

    /// <summary>Round dots at "x y" places, as SVG.</summary>
    public static string Dots(string places, double radius, string colour) => string.Concat(places.Split(',').Select(place =>
        FormattableString.Invariant($"<circle transform='translate({place.Trim()})' r='{radius}' fill='{colour}'/>")));

    /// <summary>A star with four points, as SVG.</summary>
    public static string Sparkle(double x, double y, double size, string colour) => FormattableString.Invariant(
        $"<path transform='translate({x} {y}) scale({size})' d='M0 1Q.2 .2 1 0Q.2 -.2 0 -1Q-.2 -.2 -1 0Q-.2 .2 0 1Z' fill='{colour}'/>");

    private static byte[] Render(string svg, SKRect area, int width, int height)
    {
        using var drawing = new SKSvg();
        drawing.FromSvg(FormattableString.Invariant($"""
            <svg xmlns='http://www.w3.org/2000/svg' width='{width}' height='{height}'
            viewBox='{area.Left} {area.Top} {area.Width} {area.Height}'>
            <g stroke-linecap='round' stroke-linejoin='round'>{svg}</g></svg>
            """));
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.DrawPicture(drawing.Picture);
        return bitmap.Bytes;
    }
}
