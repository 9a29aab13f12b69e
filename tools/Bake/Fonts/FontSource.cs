using static StbTrueTypeSharp.StbTrueType;

namespace MonsterFive.Bake;

/// <summary>A font file at one size. Lengths are in pixels.</summary>
internal sealed unsafe class FontSource
{
    private readonly stbtt_fontinfo _font;

    /// <param name="size">Pixels to the em.</param>
    public FontSource(string path, float size)
    {
        _font = CreateFont(File.ReadAllBytes(path), 0) ?? throw new InvalidDataException($"{path} is no font");
        Scale = stbtt_ScaleForMappingEmToPixels(_font, size);
        int ascent, descent, lineGap;
        stbtt_GetFontVMetrics(_font, &ascent, &descent, &lineGap);
        Ascent = ascent * (double)Scale;
        Descent = descent * (double)Scale;
        LineGap = lineGap * (double)Scale;
    }

    /// <summary>Pixels to the font's unit.</summary>
    public float Scale { get; private set; }

    public double Ascent { get; }

    public double Descent { get; }

    public double LineGap { get; }

    /// <summary>How much its letters are widened to all sides.</summary>
    public float Boldness { get; private set; }

    private float LetterHeight => -GetOutline('H').Min.Y - GetOutline('x').Min.Y;

    private float StemWidth => GetOutline('l').Max.X - GetOutline('l').Min.X;

    /// <summary>Makes its letters as high and bold as those of another font.</summary>
    public void Match(FontSource other)
    {
        Scale *= other.LetterHeight / LetterHeight;
        Boldness = (other.StemWidth - StemWidth) / 2;
    }

    public bool Has(int code) => stbtt_FindGlyphIndex(_font, code) != 0;

    /// <param name="code">0 for the sign that the font has for missing letters.</param>
    public Outline GetOutline(int code) => new(_font, FindGlyph(code), Scale);

    /// <inheritdoc cref="GetOutline"/>
    public double GetAdvance(int code)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(_font, FindGlyph(code), &advance, &bearing);
        return advance * (double)Scale + 2 * Boldness;
    }

    private int FindGlyph(int code) => code == 0 ? 0 : stbtt_FindGlyphIndex(_font, code);
}
