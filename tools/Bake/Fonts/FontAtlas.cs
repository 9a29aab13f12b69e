using System.Globalization;
using System.Text;
using SkiaSharp;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace MonsterFive.Bake;

/// <summary>One picture with the distance fields of a font's letters, and a JSON file that says where they lie (art/README.md).</summary>
internal static unsafe class FontAtlas
{
    private const int Size = 48;
    private const int Padding = 10;
    private const int Edge = 128;
    private const int PageWidth = 1024;

    /// <summary>Stands for letters that the font lacks; drawn as the font's own sign for that.</summary>
    private const int Missing = 0xFFFD;

    private static readonly (int First, int Last)[] Wanted =
    [
        (0x20, 0x7E), (0xA0, 0xAC), (0xAE, 0xFF), (0x100, 0x17F), (0x218, 0x21B), (0x1E9E, 0x1E9E),
        (0x2010, 0x2015), (0x2018, 0x201E), (0x2020, 0x2022), (0x2026, 0x2026), (0x2030, 0x2030), (0x2039, 0x203A),
        (0x20A0, 0x20BF), (0x2122, 0x2122), (0x2190, 0x2193), (0x2212, 0x2212), (0x221E, 0x221E), (0x2248, 0x2248),
        (0x2260, 0x2260), (0x2264, 0x2265),
    ];

    public static void Bake(string ttf)
    {
        var target = $"Assets/Fonts/{Path.GetFileNameWithoutExtension(ttf)}";
        var font = CreateFont(File.ReadAllBytes(ttf), 0) ?? throw new InvalidDataException($"{ttf} is no font");
        var scale = stbtt_ScaleForMappingEmToPixels(font, Size);
        var codes = Wanted.SelectMany(range => Enumerable.Range(range.First, range.Last - range.First + 1))
            .Where(code => stbtt_FindGlyphIndex(font, code) != 0).Append(Missing).ToList();
        var glyphs = codes.AsParallel().AsOrdered().Select(code => Draw(font, code, scale)).ToList();
        var height = Pack(glyphs);
        Png.Write(Paint(glyphs, height), target + ".png");
        Output.Write(target + ".json", Encoding.UTF8.GetBytes(Describe(font, scale, glyphs, new Kerning(ttf, codes))));
    }

    private static Glyph Draw(stbtt_fontinfo font, int code, float scale)
    {
        int advance, bearing;
        var index = code == Missing ? 0 : stbtt_FindGlyphIndex(font, code);
        stbtt_GetGlyphHMetrics(font, index, &advance, &bearing);
        var outline = new Outline(font, index, scale);
        if (outline.IsEmpty)
            return new Glyph { Code = code, Advance = advance * (double)scale };
        var left = (int)MathF.Floor(outline.Min.X) - Padding;
        var top = (int)MathF.Floor(outline.Min.Y) - Padding;
        var right = (int)MathF.Ceiling(outline.Max.X) + Padding;
        var bottom = (int)MathF.Ceiling(outline.Max.Y) + Padding;
        var glyph = new Glyph
        {
            Code = code, Width = right - left, Height = bottom - top, Left = left, Top = top, Advance = advance * (double)scale,
            Field = new byte[(right - left) * (bottom - top)],
        };
        for (var i = 0; i < glyph.Field.Length; i++)
        {
            var distance = outline.Distance(new(left + i % glyph.Width + 0.5f, top + i / glyph.Width + 0.5f));
            glyph.Field[i] = (byte)Math.Clamp(MathF.Round(Edge + distance * Edge / Padding), 0, 255);
        }
        return glyph;
    }

    /// <summary>Rows from the highest letters to the lowest, with a free pixel between neighbours.</summary>
    private static int Pack(List<Glyph> glyphs)
    {
        int x = 0, y = 0, row = 0;
        foreach (var glyph in glyphs.Where(g => g.Width > 0).OrderByDescending(g => g.Height).ThenBy(g => g.Code))
        {
            if (x + glyph.Width > PageWidth)
            {
                x = 0;
                y = y + row + 1;
                row = 0;
            }
            glyph.X = x;
            glyph.Y = y;
            x += glyph.Width + 1;
            row = Math.Max(row, glyph.Height);
        }
        return (y + row + 3) / 4 * 4;
    }

    private static SKBitmap Paint(List<Glyph> glyphs, int height)
    {
        var page = new SKBitmap(new SKImageInfo(PageWidth, height, SKColorType.Gray8, SKAlphaType.Opaque));
        var pixels = page.GetPixelSpan();
        pixels.Clear();
        foreach (var glyph in glyphs)
            for (var line = 0; line < glyph.Height; line++)
                glyph.Field.AsSpan(line * glyph.Width, glyph.Width).CopyTo(pixels[((glyph.Y + line) * page.RowBytes + glyph.X)..]);
        return page;
    }

    private static string Describe(stbtt_fontinfo font, float scale, List<Glyph> glyphs, Kerning kerning)
    {
        int ascent, descent, lineGap;
        stbtt_GetFontVMetrics(font, &ascent, &descent, &lineGap);
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{{\"size\":{Size},\"padding\":{Padding},");
        text.Append($"\"ascent\":{Pixels(ascent)},\"descent\":{Pixels(descent)},\"lineGap\":{Pixels(lineGap)},\n\"glyphs\":[\n");
        text.AppendJoin(",\n", glyphs.Select(g => string.Create(CultureInfo.InvariantCulture,
            $"[{g.Code},{g.X},{g.Y},{g.Width},{g.Height},{g.Left},{g.Top},{g.Advance:0.###},{kerning.Rows[g.Code]},{kerning.Columns[g.Code]}]")));
        text.Append("],\n\"kerning\":[\n");
        text.AppendJoin(",\n", kerning.Table.Select(row => $"[{string.Join(',', row.Select(Pixels))}]"));
        return text.Append("]}\n").ToString();

        string Pixels(int units) => (units * (double)scale).ToString("0.###", CultureInfo.InvariantCulture);
    }
}
