using HarfBuzzSharp;

namespace MonsterFive.Bake;

/// <summary>
/// The kerning of all pairs of letters as a small table: letters with equal kerning share a row (as the left one of a pair)
/// or a column (as the right one).
/// </summary>
internal sealed class Kerning
{
    private static readonly Feature[] OnlyKerning =
    [
        Feature.Parse("kern=1"), Feature.Parse("liga=0"), Feature.Parse("clig=0"), Feature.Parse("calt=0"),
    ];

    public Dictionary<int, int> Rows { get; } = [];
    public Dictionary<int, int> Columns { get; } = [];
    public int[][] Table { get; }

    /// <param name="codes">Letters of the font.</param>
    /// <param name="lent">Letters of another one, which stand without gaps beside any.</param>
    public Kerning(string path, IReadOnlyList<int> codes, IReadOnlyList<int> lent)
    {
        using var blob = Blob.FromFile(path);
        using var face = new Face(blob, 0);
        using var font = new Font(face);
        var gaps = codes.Select(code => GapsAfter(font, code, codes)).ToArray();
        var rows = Group(codes, gaps, Rows);
        var columns = Group(codes, [.. codes.Select((_, i) => rows.Select(row => row[i]).ToArray())], Columns);
        foreach (var code in lent)
        {
            Rows[code] = rows.Count;
            Columns[code] = columns.Count;
        }
        var table = Enumerable.Range(0, rows.Count).Select(row => columns.Select(column => column[row]).ToArray());
        Table = lent.Count == 0 ? [.. table] : [.. table.Select(row => (int[])[.. row, 0]), new int[columns.Count + 1]];
    }

    /// <summary>The text "LaLbLc…" gives the kerning of L with every other letter.</summary>
    private static int[] GapsAfter(Font font, int left, IReadOnlyList<int> codes)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        foreach (var right in codes)
            buffer.AddUtf32([left, right]);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        font.Shape(buffer, OnlyKerning);
        var positions = buffer.GlyphPositions;
        if (positions.Length != 2 * codes.Count)
            throw new InvalidDataException($"U+{left:X4} does not stand for one glyph");
        font.TryGetGlyph((uint)left, out var glyph);
        var alone = font.GetHorizontalGlyphAdvance(glyph);
        return [.. codes.Select((_, i) => positions[2 * i].XAdvance - alone)];
    }

    private static List<int[]> Group(IReadOnlyList<int> codes, int[][] lines, Dictionary<int, int> places)
    {
        var distinct = new List<int[]>();
        for (var i = 0; i < codes.Count; i++)
        {
            var place = distinct.FindIndex(line => line.AsSpan().SequenceEqual(lines[i]));
            if (place < 0)
            {
                place = distinct.Count;
                distinct.Add(lines[i]);
            }
            places[codes[i]] = place;
        }
        return distinct;
    }
}
