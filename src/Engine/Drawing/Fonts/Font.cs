using System.Numerics;
using Newtonsoft.Json;

namespace MonsterFive.Engine;

/// <summary>
/// A font whose glyphs are signed distance fields in one texture. Lengths are shares of the font size, so "Ascent * size" is
/// in pixels.
/// </summary>
public sealed class Font : IUnloadable
{
    private const int Missing = 0xFFFD;

    private readonly Dictionary<int, FontGlyph> _glyphs = [];
    private readonly float[][] _kerning;
    private readonly float _size;

    private Font(Texture texture, FontFile file)
    {
        Texture = texture;
        _size = file.Size;
        _kerning = [.. file.Kerning.Select(row => row.Select(gap => gap / file.Size).ToArray())];
        Ascent = file.Ascent / file.Size;
        Descent = -file.Descent / file.Size;
        MaxOutline = (file.Padding - 1) / file.Size;
        foreach (var g in file.Glyphs)
        {
            var x = g[1];
            var y = g[2];
            var width = g[3];
            var height = g[4];
            var place = new Rect(g[5] / _size, (-g[6] - height) / _size, width / _size, height / _size);
            var uv = new Rect(x / texture.Width, 1 - (y + height) / texture.Height, width / texture.Width, height / texture.Height);
            _glyphs[(int)g[0]] = new(place, uv, g[7] / _size, (int)g[8], (int)g[9]);
        }
    }

    public Texture Texture { get; }

    /// <summary>From the baseline up to the highest letters.</summary>
    public float Ascent { get; }

    /// <summary>From the baseline down to the lowest letters, as a positive number.</summary>
    public float Descent { get; }

    /// <summary>The widest outline that the fields have room for.</summary>
    public float MaxOutline { get; }

    /// <summary>Opens "path.json" and "path.png". A damaged font shows a block for every letter.</summary>
    public static Font FromFile(string path)
    {
        try
        {
            if (Json.Read<FontFile>(Files.ReadText(path + ".json")) is { IsValid: true } file)
                return new(Texture.FieldFromFile(path + ".png"), file);
            Log.Error("Damaged font: {0}", path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error("Font cannot be read: {0} ({1})", path, error.Message);
        }
        var block = new Picture(32, 48);
        block.Pixels.AsSpan().Fill(255);
        return new(new Texture(Path.GetFileName(path), block), new FontFile
        {
            Size = 48, Padding = 10, Ascent = 40, Descent = -10,
            Glyphs = [[' ', 0, 0, 0, 0, 0, 0, 12, 0, 0], [Missing, 0, 0, 22, 32, 2, -32, 26, 0, 0]],
            Kerning = [[0]],
        });
    }

    /// <summary>The glyph, or the replacement glyph for what the font lacks.</summary>
    public FontGlyph this[int code] =>
        _glyphs.TryGetValue(code, out var glyph) || _glyphs.TryGetValue(Missing, out glyph) ? glyph : default;

    public bool Has(int code) => code != Missing && _glyphs.ContainsKey(code);

    /// <summary>The kerning between two glyphs, which adds to the first one's advance.</summary>
    public float GetKerning(in FontGlyph left, in FontGlyph right) => _kerning[left.KerningRow][right.KerningColumn];

    /// <summary>Width of one line.</summary>
    public float Measure(ReadOnlySpan<char> text, float size)
    {
        var pen = 0f;
        var before = default(FontGlyph?);
        foreach (var rune in text.EnumerateRunes())
        {
            var glyph = this[rune.Value];
            pen += glyph.Advance + (before is { } left ? GetKerning(left, glyph) : 0);
            before = glyph;
        }
        return pen * size;
    }

    /// <summary>
    /// Adds a letter with its pen on the baseline. Widened by an outline, it lies under the same letter without one; all
    /// outlines of a text come first, or they would cover their neighbours.
    /// </summary>
    /// <param name="outline">Pixels by which the letter grows to all sides.</param>
    public void AddGlyph(Mesh mesh, in FontGlyph glyph, Vector2 pen, float size, Color32 color, float outline = 0)
    {
        if (glyph.IsBlank || color.A == 0)
            return;
        var corner = pen + glyph.Place.Min * size;
        var place = new Rect(corner.X, corner.Y, glyph.Place.Width * size, glyph.Place.Height * size);
        var edge = new Vector2(Math.Min(outline / size, MaxOutline) * _size, 0);
        var first = mesh.VertexCount;
        mesh.AddQuad(place, glyph.Uv, color);
        foreach (ref var vertex in mesh.Vertices[first..])
            vertex.Uv2 = edge;
    }

    /// <summary>Adds one line from its pen on the baseline.</summary>
    public void AddText(Mesh mesh, ReadOnlySpan<char> text, Vector2 pen, float size, Color32 color, float outline = 0)
    {
        var before = default(FontGlyph?);
        foreach (var rune in text.EnumerateRunes())
        {
            var glyph = this[rune.Value];
            pen.X += before is { } left ? (left.Advance + GetKerning(left, glyph)) * size : 0;
            AddGlyph(mesh, glyph, pen, size, color, outline);
            before = glyph;
        }
    }

    /// <summary>Every screen needs the font, so it stays. Loaded again, it would leave its old atlas on the graphics card.</summary>
    void IUnloadable.Unload() { }
}
