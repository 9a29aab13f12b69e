namespace MonsterFive.Bake;

/// <summary>A glyph's distance field and metrics, in pixels at the atlas's font size. Blanks have no field.</summary>
internal sealed class Glyph
{
    public int Code { get; init; }
    public byte[] Field { get; init; } = [];
    public int Width { get; init; }
    public int Height { get; init; }
    public int Left { get; init; }
    public int Top { get; init; }
    public double Advance { get; init; }

    public int X { get; set; }
    public int Y { get; set; }
}
