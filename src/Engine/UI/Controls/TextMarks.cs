namespace MonsterFive.Engine;

/// <summary>The caret of a text that is being typed, and the colour over what is selected.</summary>
internal sealed class TextMarks(RichText label) : Graphic
{
    private const float CaretWidth = 4;

    private (int Start, int End, int Caret) _shown = (-1, -1, -1);

    public Color SelectionColor { get; set; }

    public Color CaretColor { get; set; }

    /// <param name="caret">-1: not shown.</param>
    public void Show(int start, int end, int caret)
    {
        if (_shown == (start, end, caret))
            return;
        _shown = (start, end, caret);
        MarkVertices();
    }

    protected override void Fill(Mesh mesh)
    {
        var height = label.LineHeight * label.FontSize;
        for (var from = _shown.Start; from < _shown.End;)
        {
            // Up to the end of the selection or of its line.
            var start = label.GetCaret(from);
            var to = from + 1;
            while (to < _shown.End && label.GetCaret(to).Y == start.Y)
                to++;
            var end = label.GetCaret(to);
            if (end.Y != start.Y)
                end = label.GetCaret(to - 1);
            mesh.AddQuad(new(start.X, start.Y - height / 2, end.X - start.X, height), Rect.Unit, SelectionColor);
            from = to;
        }
        if (_shown.Caret < 0)
            return;
        var place = label.GetCaret(_shown.Caret);
        mesh.AddQuad(new(place.X - CaretWidth / 2, place.Y - height / 2, CaretWidth, height), Rect.Unit, CaretColor);
    }
}
