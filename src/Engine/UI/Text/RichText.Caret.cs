using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Converts between positions in the text and on the screen, for typing.</summary>
public partial class RichText
{
    /// <summary>The middle of the gap before a character, in the object's space.</summary>
    internal Vector2 GetCaret(int index)
    {
        Arrange();
        var characters = _flow.Characters;
        var lines = _flow.Lines;
        if (lines.Length == 0)
            return Object.LocalRect.Centre;
        var character = 0;
        while (character < characters.Length && characters[character].Start < index)
            character++;
        var line = lines.Length - 1;
        while (line > 0 && lines[line].Start > character)
            line--;
        character = Math.Min(character, lines[line].End);
        var pen = character < lines[line].End ? characters[character].Pen.X
            : character > lines[line].Start ? characters[character - 1].Pen.X + characters[character - 1].Advance
            : 0;
        return new(GetLineStart(line).X + pen * _fontSize, GetLineMiddle(line));
    }

    /// <summary>The character before which a point of the object's space lies.</summary>
    internal int FindIndex(Vector2 point)
    {
        Arrange();
        var characters = _flow.Characters;
        var lines = _flow.Lines;
        if (lines.Length == 0)
            return 0;
        var line = 0;
        while (line < lines.Length - 1 && point.Y < GetLineMiddle(line) - LineHeight * _fontSize / 2)
            line++;
        var x = (point.X - GetLineStart(line).X) / _fontSize;
        for (var i = lines[line].Start; i < lines[line].End; i++)
        {
            if (x < characters[i].Pen.X + characters[i].Advance / 2)
                return characters[i].Start;
        }
        return lines[line].End < characters.Length ? characters[lines[line].End].Start : _text.Length;
    }
}
