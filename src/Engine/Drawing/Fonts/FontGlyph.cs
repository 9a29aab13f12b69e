namespace MonsterFive.Engine;

/// <summary>A glyph of a font. Lengths are shares of the font size; y points up from the baseline.</summary>
/// <param name="Place">Where its field lies around the pen; empty for blanks.</param>
/// <param name="Uv">Its part of the font's texture.</param>
/// <param name="Advance">How far the pen moves on.</param>
public readonly record struct FontGlyph(Rect Place, Rect Uv, float Advance, int KerningRow, int KerningColumn)
{
    public bool IsBlank => Place.IsEmpty;
}
