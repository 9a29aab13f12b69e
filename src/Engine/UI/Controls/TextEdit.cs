using System.Globalization;

namespace MonsterFive.Engine;

/// <summary>A text being edited, with its caret and the selection between caret and anchor.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = text;
        Select(text.Length, text.Length);
    }

    public void Select(int anchor, int caret)
    {
        Anchor = Math.Clamp(anchor, 0, Text.Length);
        Caret = Math.Clamp(caret, 0, Text.Length);
    }

    public void MoveTo(int place, bool selects) => Select(selects ? Anchor : place, place);

    /// <summary>By one letter or word. Without selecting, a selection collapses to that side first.</summary>
    public void Move(int direction, bool isWord, bool selects)
    {
        if (Start == End || selects)
            MoveTo(Next(direction, isWord), selects);
        else
            MoveTo(direction < 0 ? Start : End, selects: false);
    }

    public void Insert(string text)
    {
        var place = Start + text.Length;
        Text = string.Concat(Text.AsSpan(0, Start), text, Text.AsSpan(End));
        Select(place, place);
    }

    /// <summary>Takes out the selection, or the letter or word beside the caret.</summary>
    public void Erase(int direction, bool isWord)
    {
        if (Start == End)
            Anchor = Next(direction, isWord);
        Insert("");
    }

    public void SelectWord(int place)
    {
        Select(place, place);
        var start = place > 0 && !IsGap(place - 1) ? Next(-1, isWord: true) : place;
        Select(start, start);
        while (Caret < Text.Length && !IsGap(Caret))
            Caret++;
    }

    private int Next(int direction, bool isWord)
    {
        var place = Step(Caret, direction);
        if (!isWord)
            return place;
        // Over the gap, then over the word.
        while (place > 0 && place < Text.Length && IsGap(direction < 0 ? place - 1 : place))
            place = Step(place, direction);
        while (place > 0 && place < Text.Length && !IsGap(direction < 0 ? place - 1 : place))
            place = Step(place, direction);
        return place;
    }

    /// <summary>By whole grapheme clusters, such as a letter with its accents.</summary>
    private int Step(int place, int direction)
    {
        if (direction > 0)
            return place + StringInfo.GetNextTextElementLength(Text, place);
        var before = 0;
        for (var next = 0; next < place; next += StringInfo.GetNextTextElementLength(Text, next))
            before = next;
        return before;
    }

    private bool IsGap(int place) => !char.IsLetterOrDigit(Text[place]);
}
