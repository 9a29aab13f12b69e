using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>From places in the text to places on the screen and back, for typing.</summary>
public partial class RichText
{
    /// <summary>The middle of the gap before a character, in the object's space.</summary>
    internal Vector2 GetCaret(int index)
    {
        Arrange();
        var signs = _flow.Signs;
        var lines = _flow.Lines;
        if (lines.Length == 0)
            return Object.LocalRect.Centre;
        var sign = 0;
        while (sign < signs.Length && signs[sign].Start < index)
            sign++;
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Start > sign)
            line--;
        sign = Math.Min(sign, lines[line].End);
        var pen = sign < lines[line].End ? signs[sign].Pen.X
            : sign > lines[line].Start ? signs[sign - 1].Pen.X + signs[sign - 1].Advance
            : 0;
        return new(GetLineStart(line).X + pen * _fontSize, GetLineMiddle(line));
    }

    /// <summary>The character before which a point of the object's space lies.</summary>
    internal int FindIndex(Vector2 point)
    {
        Arrange();
        var signs = _flow.Signs;
        var lines = _flow.Lines;
        if (lines.Length == 0)
            return 0;
        var line = 0;
        while (line < lines.Length - 1 && point.Y < GetLineMiddle(line) - LineHeight * _fontSize / 2)
            line++;
        var x = (point.X - GetLineStart(line).X) / _fontSize;
        for (var i = lines[line].Start; i < lines[line].End; i++)
        {
            if (x < signs[i].Pen.X + signs[i].Advance / 2)
                return signs[i].Start;
        }
        return lines[line].End < signs.Length ? signs[lines[line].End].Start : _text.Length;
    }
}
