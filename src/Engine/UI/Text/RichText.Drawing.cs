/*
 * Turns the arranged characters of a text into quads and hands them to the draw list. Fill has
 * Arrange settle lines and font size, then adds the letters in layers to one mesh and the small
 * pictures to a mesh per texture in _pictures. Draw lists the letter mesh first and the picture
 * meshes after it. GetLineStart and GetLineMiddle give the line positions, which the caret and
 * link lookups share.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>What a text shows: shadows first, then outlines, then letters, so that none covers its neighbour.</summary>
public partial class RichText
{
    private static readonly Material Letters = new("Text");

    /// <summary>
    /// Fill empties these meshes but keeps the entries, so a texture that is used again finds its
    /// mesh.
    /// </summary>
    private readonly List<(Texture Texture, Mesh Mesh)> _pictures = [];

    internal override void Draw(DrawList list, float alpha)
    {
        if (_font == null)
            return;
        var mesh = GetMesh();
        Color32 tint = Tint.WithAlpha(Tint.A * alpha);
        list.Draw(mesh, _font.Texture, Object.WorldMatrix, tint, Material ?? Letters);
        foreach (var (texture, pictures) in _pictures)
            list.Draw(pictures, texture, Object.WorldMatrix, tint, HueMaterial);
    }

    protected override void Fill(Mesh mesh)
    {
        // Comes before the font check, so that a text without a font keeps no old pictures.
        foreach (var (_, pictures) in _pictures)
            pictures.Clear();
        if (_font == null)
            return;
        // Must precede any use of _fontSize, which AutoSize may change here.
        Arrange();
        var outline = Outline * _fontSize;
        // The shadow is as wide as the outlined letter, and its opacity follows that of the text.
        if (Shadow != Vector2.Zero)
            AddLetters(mesh, Shadow * _fontSize, outline, ShadowColor.WithAlpha(ShadowColor.A * Color.A));
        if (outline > 0)
            AddLetters(mesh, Vector2.Zero, outline, OutlineColor.WithAlpha(OutlineColor.A * Color.A));
        // Without a colour given, AddLetters takes that of each character.
        AddLetters(mesh, Vector2.Zero, 0, null);
        AddPictures();
        if (HueShift != 0)
            ShiftHue(mesh);
    }

    /// <summary>
    /// Shifts shadows and outlines too, as they share this mesh. Pictures are left out; Draw gives
    /// them HueMaterial instead.
    /// </summary>
    private void ShiftHue(Mesh mesh)
    {
        foreach (ref var vertex in mesh.Vertices)
            vertex.Color = ((Color)vertex.Color).ShiftHue(HueShift);
    }

    private protected override void ApplyGreyness(Mesh mesh)
    {
        foreach (ref var vertex in mesh.Vertices)
            vertex.Color = ((Color)vertex.Color).ToGrey(Greyness);
        foreach (var (_, pictures) in _pictures)
            base.ApplyGreyness(pictures);
    }

    /// <summary>Left end of a line on its baseline, which lies whole pixels above the object's lower edge, or it would blur.</summary>
    private Vector2 GetLineStart(int line)
    {
        var rect = Object.LocalRect;
        var free = rect.Width - _flow.Lines[line].Width * _fontSize;
        var ascent = MathF.Round(_font!.Ascent * _fontSize);
        var descent = MathF.Round(_font.Descent * _fontSize);
        var height = LineHeight * _fontSize;
        var middle = GetLineMiddle(line);
        // With a height of 22, middle 20, ascent 15 and descent 5, the spare 2 is halved and the
        // baseline is 20 + 11 - 15 - 1 = 15. The return rounds to the nearest whole pixel, halves
        // down.
        var baseline = middle + height / 2 - ascent - MathF.Floor((height - ascent - descent) / 2);
        return new(rect.X + free * Alignment.Share().X, rect.Y + MathF.Ceiling(baseline - rect.Y - 0.5f));
    }

    private float GetLineMiddle(int line)
    {
        var rect = Object.LocalRect;
        var height = LineHeight * _fontSize;
        var free = rect.Height - _flow.Lines.Length * height;
        return rect.Max.Y - free * Alignment.Share().Y - (line + 0.5f) * height;
    }

    private void AddLetters(Mesh mesh, Vector2 offset, float outline, Color32? color)
    {
        // A text of many pages is cut off where the mesh is full, with all that its letters are made of.
        var quadsPerLetter = 1 + (Shadow != Vector2.Zero ? 1 : 0) + (Outline > 0 ? 1 : 0);
        var maxLetters = Mesh.MaxQuads / quadsPerLetter;
        for (var i = 0; i < _flow.Lines.Length; i++)
        {
            var line = _flow.Lines[i];
            var start = GetLineStart(i) + offset;
            foreach (ref readonly var character in _flow.Characters[line.Start..Math.Clamp(maxLetters, line.Start, line.End)])
            {
                if (character.Sprite != null || character.Start >= VisibleLength)
                    continue;
                var pen = start + character.Pen * _fontSize;
                _font!.AddGlyph(mesh, character.Glyph, pen, _fontSize, color ?? GetColor(character), outline);
            }
        }
    }

    /// <summary>
    /// A character's own colour still fades with the whole text, since the two alphas are
    /// multiplied.
    /// </summary>
    private Color32 GetColor(in TextCharacter character) => character.Color is { } own ? own.WithAlpha(own.A * Color.A) : Color;

    private void AddPictures()
    {
        var size = new Vector2(TextParser.SpriteSize * _fontSize);
        // Centres pictures on the height of a capital H rather than on the line.
        var middle = _font!['H'].Place.Centre.Y * _fontSize;
        for (var i = 0; i < _flow.Lines.Length; i++)
        {
            var line = _flow.Lines[i];
            var start = GetLineStart(i);
            foreach (ref readonly var character in _flow.Characters[line.Start..line.End])
            {
                if (character.Sprite is not { } sprite || character.Start >= VisibleLength)
                    continue;
                var corner = start + character.Pen * _fontSize + new Vector2(0, middle - size.Y / 2);
                GetPictures(sprite.Texture).AddQuad(new(corner.X, corner.Y, size.X, size.Y), sprite.Uv, Color.White.WithAlpha(Color.A));
            }
        }
    }

    private Mesh GetPictures(Texture texture)
    {
        foreach (var (known, mesh) in _pictures)
        {
            if (known == texture)
                return mesh;
        }
        _pictures.Add((texture, new()));
        return _pictures[^1].Mesh;
    }
}
