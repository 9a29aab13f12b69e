using System.Numerics;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>
/// The characters of a text, wrapped into lines. All lengths are shares of the font size, so that they hold for every size.
/// </summary>
internal sealed class TextFlow
{
    private readonly List<TextCharacter> _characters = [];
    private readonly List<TextLine> _lines = [];
    private readonly List<string> _links = [];

    public IReadOnlyList<string> Links => _links;

    public ReadOnlySpan<TextCharacter> Characters => CollectionsMarshal.AsSpan(_characters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>That of the longest line.</summary>
    public float Width { get; private set; }

    /// <summary>A word was too long for a line of its own.</summary>
    public bool IsWordCut { get; private set; }

    public void Read(string text, Font font, bool readsTags) => new TextParser(text, font, _characters, _links).Parse(readsTags);

    /// <summary>Wraps the text at its line breaks and, where a line would be too long, at blanks.</summary>
    public void Break(float maxWidth)
    {
        _lines.Clear();
        Width = 0;
        IsWordCut = false;
        var start = 0;
        do
            start = AddLine(start, maxWidth);
        while (start < _characters.Count);
        if (_characters.Count > 0 && _characters[^1].IsBreak)
            _lines.Add(new(start, start, 0));
    }

    /// <summary>Cuts longer lines, and puts a sign for what is left out at their end. Read the text again before the next break.</summary>
    public void Shorten(float maxWidth, TextCharacter omission)
    {
        Width = 0;
        foreach (ref var line in CollectionsMarshal.AsSpan(_lines))
        {
            if (line.Width > maxWidth)
                line = Shorten(line, maxWidth, omission);
            Width = Math.Max(Width, line.Width);
        }
    }

    private TextLine Shorten(TextLine line, float maxWidth, TextCharacter omission)
    {
        var characters = CollectionsMarshal.AsSpan(_characters);
        var last = line.End - 1;
        while (last > line.Start && (characters[last].Pen.X + omission.Advance > maxWidth || characters[last - 1].IsBlank))
            last--;
        omission.Start = characters[last].Start;
        omission.Pen = characters[last].Pen;
        omission.Color = characters[last].Color;
        characters[last] = omission;
        return new(line.Start, last + 1, omission.Pen.X + omission.Advance);
    }

    /// <returns>Where the next line begins.</returns>
    private int AddLine(int start, float maxWidth)
    {
        var characters = CollectionsMarshal.AsSpan(_characters);
        var pen = 0f;
        var width = 0f;
        // The last place at which the line may end, and its width up to there.
        var end = -1;
        var endWidth = 0f;
        var i = start;
        for (; i < characters.Length && !characters[i].IsBreak; i++)
        {
            ref var character = ref characters[i];
            if (character.IsBlank && i > start && !characters[i - 1].IsBlank)
            {
                end = i;
                endWidth = width;
            }
            if (!character.IsBlank && pen + character.Advance > maxWidth && i > start)
            {
                if (end < 0)
                {
                    IsWordCut = true;
                    return Close(start, i, i, width);
                }
                var next = end;
                while (next < characters.Length && characters[next].IsBlank)
                    next++;
                return Close(start, end, next, endWidth);
            }
            character.Pen = new Vector2(pen, 0);
            pen += character.Advance;
            if (!character.IsBlank)
                width = pen;
        }
        return Close(start, i, i + 1, width);
    }

    private int Close(int start, int end, int next, float width)
    {
        _lines.Add(new(start, end, width));
        Width = Math.Max(Width, width);
        return next;
    }
}
