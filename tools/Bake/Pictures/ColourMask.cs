using System.Xml.Linq;
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>
/// Which of a monster's four colours fills a pixel, and how much: red, green, blue and alpha are the weights of the classes
/// c1 to c4. So red, green and blue count where alpha is 0.
/// </summary>
internal static class ColourMask
{
    private static readonly string[] Colours = ["fill", "stroke", "stop-color"];

    /// <summary>The widest antialiased edge, in pixels.</summary>
    private const int EdgeWidth = 2;

    public static SKBitmap Render(string svg, SKBitmap drawing)
    {
        using var fourth = Drawing.Render(Flatten(svg, c4: "#FFF"));
        var mask = Drawing.Render(Flatten(svg, "#F00", "#0F0", "#00F"));
        var weights = mask.GetPixelSpan();
        var glow = fourth.GetPixelSpan();
        for (var i = 0; i < weights.Length; i += 4)
            weights[i + 3] = glow[i];
        WeighEdges(weights, drawing.GetPixelSpan(), mask.Width);
        return mask;
    }

    /// <summary>
    /// Where a coloured part shares a pixel with a dark line, most of the pixel's light comes from that part, however little it covers.
    /// So its colour is weighted by its light; weighted by its area, a pale seam would show.
    /// </summary>
    private static void WeighEdges(Span<byte> weights, ReadOnlySpan<byte> drawing, int width)
    {
        var covers = weights.ToArray();
        var height = covers.Length / 4 / width;
        for (var i = 0; i < covers.Length; i += 4)
        {
            if (GetCover(covers, i) is 0 or >= 255)
                continue;
            var part = FindFullest(covers, i / 4 % width, i / 4 / width, width, height);
            var share = Math.Max(1, GetLight(drawing, part) / Math.Max(1f, GetLight(drawing, i)));
            for (var colour = i; colour < i + 4; colour++)
                weights[colour] = (byte)Math.Min(255, covers[colour] * share);
        }
    }

    /// <summary>The pixel nearby that belongs most to coloured parts.</summary>
    private static int FindFullest(byte[] covers, int x, int y, int width, int height)
    {
        var fullest = (y * width + x) * 4;
        for (var row = Math.Max(0, y - EdgeWidth); row <= Math.Min(height - 1, y + EdgeWidth); row++)
            for (var column = Math.Max(0, x - EdgeWidth); column <= Math.Min(width - 1, x + EdgeWidth); column++)
                if (GetCover(covers, (row * width + column) * 4) > GetCover(covers, fullest))
                    fullest = (row * width + column) * 4;
        return fullest;
    }

    private static int GetCover(byte[] weights, int pixel) => weights[pixel] + weights[pixel + 1] + weights[pixel + 2] + weights[pixel + 3];

    private static int GetLight(ReadOnlySpan<byte> drawing, int pixel) => drawing[pixel] + drawing[pixel + 1] + drawing[pixel + 2];

    /// <summary>Replaces every colour by the flat one of its class, which may be inherited.</summary>
    private static string Flatten(string svg, string c1 = "#000", string c2 = "#000", string c3 = "#000", string c4 = "#000")
    {
        var document = XDocument.Parse(svg);
        foreach (var colour in document.Descendants().Attributes().Where(a => Colours.Contains(a.Name.LocalName)))
            if (colour.Value != "none" && !colour.Value.StartsWith("url(", StringComparison.Ordinal))
                colour.Value = FindClass(colour.Parent!) switch { "c1" => c1, "c2" => c2, "c3" => c3, "c4" => c4, _ => "#000" };
        return document.ToString(SaveOptions.DisableFormatting);
    }

    private static string? FindClass(XElement element) => element.AncestorsAndSelf().Attributes("class").FirstOrDefault()?.Value;
}
