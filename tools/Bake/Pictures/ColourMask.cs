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

    public static SKBitmap Render(string svg)
    {
        using var fourth = Drawing.Render(Flatten(svg, c4: "#FFF"));
        var mask = Drawing.Render(Flatten(svg, "#F00", "#0F0", "#00F"));
        var weights = mask.GetPixelSpan();
        var glow = fourth.GetPixelSpan();
        for (var i = 0; i < weights.Length; i += 4)
            weights[i + 3] = glow[i];
        return mask;
    }

    /// <summary>Gives every colour the flat one of its class, its own or its nearest parent's.</summary>
    private static string Flatten(string svg, string c1 = "#000", string c2 = "#000", string c3 = "#000", string c4 = "#000")
    {
        var document = XDocument.Parse(svg);
        foreach (var colour in document.Descendants().Attributes().Where(a => Colours.Contains(a.Name.LocalName)))
            if (colour.Value != "none" && !colour.Value.StartsWith("url(", StringComparison.Ordinal))
                colour.Value = colour.Parent!.AncestorsAndSelf().Select(e => (string?)e.Attribute("class")).FirstOrDefault(c => c != null) switch
                {
                    "c1" => c1, "c2" => c2, "c3" => c3, "c4" => c4, _ => "#000",
                };
        return document.ToString(SaveOptions.DisableFormatting);
    }
}
