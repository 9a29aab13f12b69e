namespace MonsterFive.Engine;

/// <summary>The measures beside a font's texture, in pixels at <see cref="Size"/>; art/README.md describes them.</summary>
internal sealed class FontFile
{
    public float Size;
    public float Padding;
    public float Ascent;
    public float Descent;
    public float[][] Glyphs = [];
    public float[][] Kerning = [];

    public bool IsValid => Size > 0 && Padding > 0 && Glyphs.Length > 0 && Glyphs.All(IsGlyph);

    private bool IsGlyph(float[] glyph)
    {
        if (glyph.Length != 10 || glyph is not [.., >= 0, >= 0])
            return false;
        var kerningRow = glyph[^2];
        var kerningColumn = glyph[^1];
        return kerningRow < Kerning.Length && kerningColumn < Kerning[(int)kerningRow].Length;
    }
}
