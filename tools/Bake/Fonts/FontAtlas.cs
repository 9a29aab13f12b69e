/*
 * Turns a TrueType font into a page of distance fields and a JSON file that describes it. Bake
 * collects the font's own letters and those that just the fallback has, and Draw makes a Glyph of
 * each. Pack then sets X and Y in these shared objects, so it must run before Paint, which copies
 * the fields to the page, and Describe, which writes the places and kerning.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>An atlas of signed distance fields for a font's glyphs, and a JSON file with their places (art/README.md).</summary>
internal static class FontAtlas
{
    private const int Size = 48;
    private const int Padding = 10;
    /// <summary>
    /// The value on the outline itself. Padding pixels outside it the field reaches 0, so 5 pixels
    /// outside gives 128 - 5 * 128 / 10 = 64.
    /// </summary>
    private const int Edge = 128;
    private const int PageWidth = 1024;

    /// <summary>The replacement character, drawn as the first font's glyph for letters that both lack.</summary>
    private const int Missing = 0xFFFD;

    /// <summary>Letters change their shape and order with their neighbours there, which a line of single letters cannot show.</summary>
    private static readonly (int First, int Last)[] Devanagari = [(0x900, 0x97F), (0xA8E0, 0xA8FF)];

    /// <summary>Lends its letters to a font that lacks them.</summary>
    private static readonly string Fallback = Path.Combine("art", "fonts", "Baloo2.ttf");

    public static void Bake(string ttf)
    {
        var target = $"Assets/Fonts/{Path.GetFileNameWithoutExtension(ttf)}";
        var font = new FontSource(ttf, Size);
        var fallback = new FontSource(Fallback, Size);
        // Changes the fallback's scale and boldness, which Draw reads, so it must come before any
        // glyph is drawn.
        fallback.Match(font);
        var own = FindLetters(font).ToList();
        var lent = FindLetters(fallback).Except(own).ToList();
        // Glyph 0 is the font's sign for missing letters. If it is blank, the fallback's sign is
        // drawn instead, and kerning treats it as a lent letter.
        var hasSignForMissing = !font.GetOutline(0).IsEmpty;
        (hasSignForMissing ? own : lent).Add(Missing);
        var letters = own.Select(code => (Font: font, Code: code)).Concat(lent.Select(code => (Font: fallback, Code: code)));
        // AsOrdered keeps the order of the letters despite the parallel work, so the same fonts
        // give the same JSON.
        var glyphs = letters.AsParallel().AsOrdered().Select(letter => Draw(letter.Font, letter.Code)).ToList();
        var height = Pack(glyphs);
        Png.Write(Paint(glyphs, height), target + ".png");
        Output.Write(target + ".json", Encoding.UTF8.GetBytes(Describe(font, glyphs, new Kerning(ttf, own, lent))));
    }

    /// <summary>
    /// Ends at U+FFFE, so each code fits the cast to char in IsDrawable.
    /// </summary>
    private static IEnumerable<int> FindLetters(FontSource font) =>
        Enumerable.Range(' ', char.MaxValue - ' ').Where(code => IsDrawable(code) && font.Has(code));

    private static bool IsDrawable(int code) => char.GetUnicodeCategory((char)code) switch
    {
        UnicodeCategory.SpaceSeparator => code is ' ' or 0xA0,
        UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark => false,
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.PrivateUse => false,
        _ => !Devanagari.Any(block => code >= block.First && code <= block.Last),
    };

    private static Glyph Draw(FontSource font, int code)
    {
        var outline = font.GetOutline(code == Missing ? 0 : code);
        var advance = font.GetAdvance(code == Missing ? 0 : code);
        if (outline.IsEmpty)
            return new Glyph { Code = code, Advance = advance };
        // The field needs room to fade to 0 on all sides. An outline from 1.3 to 20.2 gets left -9
        // and right 31, a width of 40.
        var left = (int)MathF.Floor(outline.Min.X) - Padding;
        var top = (int)MathF.Floor(outline.Min.Y) - Padding;
        var right = (int)MathF.Ceiling(outline.Max.X) + Padding;
        var bottom = (int)MathF.Ceiling(outline.Max.Y) + Padding;
        // GetAdvance adds Boldness twice, so Left moves by it once to leave the same room on both
        // sides.
        var glyph = new Glyph
        {
            Code = code,
            Width = right - left,
            Height = bottom - top,
            Left = left + (int)MathF.Round(font.Boldness),
            Top = top,
            Advance = advance,
            Field = new byte[(right - left) * (bottom - top)],
        };
        for (var i = 0; i < glyph.Field.Length; i++)
        {
            // Measures at the pixel's centre. Adding Boldness shifts the edge outwards by that
            // many pixels, or inwards if it is negative.
            var distance = outline.Distance(new(left + i % glyph.Width + 0.5f, top + i / glyph.Width + 0.5f)) + font.Boldness;
            glyph.Field[i] = (byte)Math.Clamp(MathF.Round(Edge + distance * Edge / Padding), 0, 255);
        }
        return glyph;
    }

    /// <summary>Packs them in rows, the highest first, with a free pixel between neighbours.</summary>
    private static int Pack(List<Glyph> glyphs)
    {
        int x = 0, y = 0, row = 0;
        // Blanks have no width and keep the place 0, 0. The code decides between equal heights.
        foreach (var glyph in glyphs.Where(g => g.Width > 0).OrderByDescending(g => g.Height).ThenBy(g => g.Code))
        {
            // A glyph 40 wide at x = 1000 would end at 1040, so it opens a new row.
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
        // Rounds up to a multiple of 4: 301 becomes 304, and 300 stays.
        return (y + row + 3) / 4 * 4;
    }

    private static SKBitmap Paint(List<Glyph> glyphs, int height)
    {
        var page = new SKBitmap(new SKImageInfo(PageWidth, height, SKColorType.Gray8, SKAlphaType.Opaque));
        // Pixels between the glyphs must be 0, which reads as far outside.
        var pixels = page.GetPixelSpan();
        pixels.Clear();
        foreach (var glyph in glyphs)
            for (var line = 0; line < glyph.Height; line++)
                glyph.Field.AsSpan(line * glyph.Width, glyph.Width).CopyTo(pixels[((glyph.Y + line) * page.RowBytes + glyph.X)..]);
        return page;
    }

    private static string Describe(FontSource font, List<Glyph> glyphs, Kerning kerning)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{{\"size\":{Size},\"padding\":{Padding},");
        text.Append($"\"ascent\":{Pixels(font.Ascent)},\"descent\":{Pixels(font.Descent)},\"lineGap\":{Pixels(font.LineGap)},");
        text.Append("\n\"glyphs\":[\n");
        // The values have no names, so a reader depends on their order. The last two are the
        // glyph's row and column in the kerning table below.
        text.AppendJoin(",\n", glyphs.Select(g => string.Create(
            CultureInfo.InvariantCulture,
            $"[{g.Code},{g.X},{g.Y},{g.Width},{g.Height},{g.Left},{g.Top},{g.Advance:0.###},"
                + $"{kerning.Rows[g.Code]},{kerning.Columns[g.Code]}]")));
        text.Append("],\n\"kerning\":[\n");
        // The table is in font units, so Scale turns them into pixels.
        text.AppendJoin(",\n", kerning.Table.Select(row => $"[{string.Join(',', row.Select(units => Pixels(units * font.Scale)))}]"));
        return text.Append("]}\n").ToString();

        static string Pixels(double pixels) => pixels.ToString("0.###", CultureInfo.InvariantCulture);
    }
}
