namespace MonsterFive.Engine;

/// <summary>The measures beside a font's texture, in pixels at <see cref="Size"/>; art/README.md describes them.</summary>
internal sealed class FontFile
{
    public float Size;
    public float Padding;
    public float Ascent;
    public float Descent;
    public float LineGap;
    public float[][] Glyphs = [];
    public float[][] Kerning = [];

    public bool IsValid => Size > 0 && Padding > 0 && Glyphs.Length > 0 && Glyphs.All(IsGlyph);

    private bool IsGlyph(float[] glyph) =>
        glyph.Length == 10 && glyph[8] >= 0 && glyph[8] < Kerning.Length && glyph[9] >= 0 && glyph[9] < Kerning[(int)glyph[8]].Length;
}
