namespace MonsterFive.Bake;

/// <summary>A letter's distance field and its place, in pixels at the atlas's size. Blank letters have no field.</summary>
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
