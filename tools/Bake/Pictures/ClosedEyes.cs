using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Xml.Linq;
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>
/// Closes the eyes of a monster's drawing, and keeps only what that changes: a small picture with its mask, which the game lays over
/// the drawing, and its place there. An eye is a group whose id begins with "eye": its white, what the white clips, and its outline.
/// </summary>
internal static class ClosedEyes
{
    /// <summary>Pixels around the eyes that stay clear.</summary>
    private const int Margin = 4;

    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>The light on a lid. On a dark skin it also sets off the ink.</summary>
    private static readonly XElement Glow = XElement.Parse("""
        <radialGradient xmlns="http://www.w3.org/2000/svg" id="lid-glow" class="c4">
          <stop offset="0" stop-color="#FFFFFF" stop-opacity="0.5"/>
          <stop offset="1" stop-color="#FFFFFF" stop-opacity="0"/>
        </radialGradient>
        """);

    /// <summary>Writes nothing for a drawing that shows no eyes.</summary>
    public static void Bake(string svg, SKBitmap awake, SKBitmap awakeMask, string path)
    {
        var document = XDocument.Parse(svg);
        var eyes = document.Descendants(Svg + "g").Where(group => group.Attribute("id")?.Value.StartsWith("eye") == true).ToList();
        if (eyes.Count == 0)
            return;
        document.Root!.AddFirst(Glow);
        eyes.ForEach(Close);
        var asleep = document.ToString(SaveOptions.DisableFormatting);
        using var drawing = Drawing.Render(asleep);
        using var mask = ColourMask.Render(asleep, drawing);
        var place = FindPlace(ClearCommon(drawing, mask, awake, awakeMask), drawing);
        WritePart(drawing, place, path + ".png");
        WritePart(mask, place, path + "_mask.png");
        // Shares of the drawing, from its lower left corner.
        float[] shares =
        [
            (float)place.Left / drawing.Width, 1 - (float)place.Bottom / drawing.Height,
            (float)place.Width / drawing.Width, (float)place.Height / drawing.Height,
        ];
        Output.Write(path + ".json", JsonSerializer.SerializeToUtf8Bytes(shares));
    }

    /// <summary>A lid takes the place of all but the outline. The group's "data-lid" names the class that colours it.</summary>
    private static void Close(XElement eye)
    {
        var colour = eye.Attribute("data-lid")?.Value ?? throw new InvalidDataException($"{eye.Attribute("id")} lacks data-lid");
        using var white = SKPath.ParseSvgPathData(eye.Elements(Svg + "path").First().Attribute("d")!.Value);
        eye.Elements(Svg + "g").First().ReplaceNodes(BuildLid(colour, white.TightBounds));
    }

    /// <summary>Shade, light, glow and the line at which the lids meet, in shares of the eye's size.</summary>
    private static XElement BuildLid(string colour, SKRect eye) => XElement.Parse(FormattableString.Invariant($"""
        <g xmlns="http://www.w3.org/2000/svg" transform="matrix({eye.Width} 0 0 {eye.Height} {eye.Left} {eye.Top})">
          <path class="{colour}" d="M0 0H1V1H0Z" fill="#BBB0D2"/>
          <ellipse class="{colour}" cx="0.4" cy="0.38" rx="0.56" ry="0.56" fill="#F4F2F9"/>
          <ellipse cx="0.44" cy="0.62" rx="0.5" ry="0.5" fill="url(#lid-glow)"/>
          <path d="M-0.05 0.42C0.12 0.86 0.88 0.86 1.05 0.42V0.5C0.88 0.98 0.12 0.98 -0.05 0.5Z" fill="#2A2348"/>
        </g>
        """));

    /// <summary>Clears the pixels that are the same in both drawings.</summary>
    /// <returns>The area of the rest.</returns>
    private static SKRectI ClearCommon(SKBitmap drawing, SKBitmap mask, SKBitmap other, SKBitmap otherMask)
    {
        var pixels = GetPixels(drawing);
        var weights = GetPixels(mask);
        var otherPixels = GetPixels(other);
        var otherWeights = GetPixels(otherMask);
        SKRectI? rest = null;
        for (var i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] == otherPixels[i] && weights[i] == otherWeights[i])
            {
                pixels[i] = weights[i] = 0;
                continue;
            }
            var pixel = SKRectI.Create(i % drawing.Width, i / drawing.Width, 1, 1);
            rest = SKRectI.Union(rest ?? pixel, pixel);
        }
        return rest ?? throw new InvalidDataException("other parts hide its eyes");
    }

    private static Span<uint> GetPixels(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>
    /// Room for the eyes, a power of two wide and high like the drawing: for another size, a computer without a graphics card compiles
    /// the shader once more, in the middle of a battle.
    /// </summary>
    private static SKRectI FindPlace(SKRectI eyes, SKBitmap drawing)
    {
        var width = (int)BitOperations.RoundUpToPowerOf2((uint)(eyes.Width + 2 * Margin));
        var height = (int)BitOperations.RoundUpToPowerOf2((uint)(eyes.Height + 2 * Margin));
        var left = Math.Clamp(eyes.MidX - width / 2, 0, drawing.Width - width);
        var top = Math.Clamp(eyes.MidY - height / 2, 0, drawing.Height - height);
        return SKRectI.Create(left, top, width, height);
    }

    private static void WritePart(SKBitmap picture, SKRectI place, string path)
    {
        using var part = new SKBitmap();
        picture.ExtractSubset(part, place);
        Png.Write(part, path);
    }
}
