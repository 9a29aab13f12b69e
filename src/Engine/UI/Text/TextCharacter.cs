using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A letter or picture of a text, measured in shares of the font size.</summary>
internal struct TextCharacter
{
    /// <summary>Where it begins in the text that was set.</summary>
    public int Start;

    public int Code;
    public FontGlyph Glyph;
    public Sprite? Sprite;

    /// <summary>Null for the text's own.</summary>
    public Color? Color;

    /// <summary>Number of the link that it belongs to, or -1.</summary>
    public int Link;

    /// <summary>From its pen position to the next one's, kerning included.</summary>
    public float Advance;

    /// <summary>Left end on the baseline, from the left end of its line.</summary>
    public Vector2 Pen;

    public readonly bool IsBreak => Code == '\n';

    public readonly bool IsBlank => Code is ' ' or '\t';
}
