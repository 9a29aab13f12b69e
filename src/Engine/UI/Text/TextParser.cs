/*
 * Walks the text once and appends a character for each code point or picture, in the colour and
 * link that the tags before it have set. A second pass adds the kerning, which needs both
 * neighbours. The two lists are the caller's: Parse empties them first, and a character refers to
 * its link by the index in the second.
 */
using System.Globalization;
using System.Text;

namespace MonsterFive.Engine;

/// <summary>Turns a text with tags into characters. A tag that it does not know stays text.</summary>
internal ref struct TextParser(string text, Font font, List<TextCharacter> characters, List<string> links)
{
    /// <summary>Width of a picture in a text, in shares of the font size.</summary>
    public const float SpriteSize = 1.1f;

    /// <summary>Escapes a "&lt;". It has no width and is never drawn.</summary>
    public const char Guard = '\u200B';

    private int _place;
    /// <summary>
    /// Tags do not nest: "/color" goes back to null, not to the colour before.
    /// </summary>
    private Color? _color;
    private int _link = -1;

    public void Parse(bool readsTags)
    {
        characters.Clear();
        links.Clear();
        while (_place < text.Length)
        {
            if (text[_place] == '<' && readsTags && TryReadTag())
                continue;
            // Half a surrogate pair still gives a length of 1, so the loop moves on. A guard after
            // "<" makes the tag unknown, and is itself dropped here.
            Rune.DecodeFromUtf16(text.AsSpan(_place), out var rune, out var length);
            if (rune.Value is not (Guard or '\r'))
                Add(rune.Value, null);
            _place += length;
        }
        // Pictures and line breaks have only a default glyph, so pairs with them are left out.
        for (var i = 0; i + 1 < characters.Count; i++)
        {
            var character = characters[i];
            if (character.Sprite != null || characters[i + 1].Sprite != null || character.IsBreak || characters[i + 1].IsBreak)
                continue;
            character.Advance += font.GetKerning(character.Glyph, characters[i + 1].Glyph);
            characters[i] = character;
        }
    }

    private readonly void Add(int code, Sprite? sprite)
    {
        // A tab borrows the blank's glyph but keeps its code.
        var hasGlyph = sprite == null && code != '\n';
        var shownCode = code == '\t' ? ' ' : code;
        var glyph = hasGlyph ? font[shownCode] : default;
        characters.Add(new()
        {
            Start = _place, Code = code, Glyph = glyph, Sprite = sprite, Color = _color, Link = _link,
            Advance = sprite != null ? SpriteSize : glyph.Advance,
        });
    }

    private bool TryReadTag()
    {
        // For "</link>" this is 6: the tag has 5 characters, and the place moves on by 7.
        var length = text.AsSpan(_place).IndexOf('>');
        if (length < 0)
            return false;
        var tag = text.AsSpan(_place + 1, length - 1);
        if (tag.SequenceEqual("/color"))
            _color = null;
        else if (tag.SequenceEqual("/link"))
            _link = -1;
        else if (tag.StartsWith("color=") && TextColors.TryFind(tag[6..].Trim('"'), out var color))
            _color = color;
        else if (tag.StartsWith("link=\"") && tag.EndsWith("\"") && tag.Length > 6)
        {
            _link = links.Count;
            links.Add(tag[6..^1].ToString());
        }
        else if (!tag.StartsWith("sprite=\"") || !TryAddSprite(tag[8..]))
            return false;
        _place += length + 1;
        return true;
    }

    private readonly bool TryAddSprite(ReadOnlySpan<char> tag)
    {
        // With faces" index=2 the set is "faces" and the index 2. Signs and blanks in the number
        // are refused, so it is never negative.
        const string BeforeIndex = "\" index=";
        var end = tag.IndexOf(BeforeIndex);
        if (end < 0 || !int.TryParse(tag[(end + BeforeIndex.Length)..], NumberStyles.None, CultureInfo.InvariantCulture, out var index))
            return false;
        if (TextSprites.Find(tag[..end].ToString(), index) is not { } sprite)
            return false;
        Add(0, sprite);
        return true;
    }
}
