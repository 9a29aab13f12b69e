/*
 * Draws boxes, icons and letters with plain Raylib calls, one DrawTexturePro a quad. The
 * constructor looks up the uniforms of two shaders compiled just before it, so Raylib's window
 * must already be open. DrawBox computes a whole box inside one quad, while DrawIcon and DrawText
 * hand engine meshes to DrawQuads. Engine heights count up from the bottom and Raylib's count down
 * from the top, so both paths flip them.
 */
using System.Numerics;
using MonsterFive.Engine;
using Raylib_cs;
using Mesh = MonsterFive.Engine.Mesh;
using Shader = Raylib_cs.Shader;

namespace MonsterFive.Workshop;

/// <summary>Boxes, pictures and letters as one draws them with Raylib alone: its quads, and shaders with uniforms.</summary>
internal sealed class BarePage
{
    /// <summary>
    /// Layers from back to front: drop, border, gradient, lip, shine. Distances are negative
    /// inside, and cov gives 0.5 right on an edge. The lip is the strip that the inner box leaves
    /// bare when moved up by b.y, the shine when moved down by b.x. With height 100, border 10 and
    /// a.z 0.5, the gradient ends at 10 + 80 * 0.5 = 50.
    /// </summary>
    private const string BoxShader = """
        #version 330
        in vec2 fragTexCoord; out vec4 c;
        uniform vec2 size; uniform vec4 a; uniform vec2 b; uniform vec4 ink, top, bot, shineC, lipC, dropC;
        float box(vec2 p, vec2 h, float r) { vec2 q = abs(p) - h + r; return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - r; }
        float cov(float d) { return clamp(0.5 - d, 0.0, 1.0); }
        vec4 over(vec4 s, float k, vec4 d) { float x = s.a * k; return vec4(s.rgb * x, x) + d * (1.0 - x); }
        void main() {
            vec2 p = fragTexCoord * (size + vec2(0, a.w)), h = size * 0.5, q = p - h, hi = h - a.y;
            float ri = max(a.x - a.y, 0.0), outer = cov(box(q, h, a.x)), inner = cov(box(q, hi, ri));
            c = over(dropC, cov(box(q - vec2(0, a.w), h, a.x)) * (1.0 - outer), vec4(0));
            c = over(ink, outer, c);
            vec4 f = mix(top, bot, clamp((p.y - a.y) / ((size.y - 2.0 * a.y) * a.z), 0.0, 1.0));
            float lip = cov(box(q + vec2(0, b.y), hi, ri));
            f = over(lipC, 1.0 - lip, f);
            f = over(shineC, (1.0 - cov(box(q - vec2(0, b.x), hi, ri))) * lip, f);
            c = f * inner + c * (1.0 - f.a * inner);
        }
        """;

    /// <summary>
    /// Byte 128 is the edge while grow is 0; a larger grow moves it outwards. Dividing by texels
    /// per screen pixel keeps the edge about one pixel soft at any scale.
    /// </summary>
    private const string TextShader = """
        #version 330
        in vec2 fragTexCoord; in vec4 fragColor; out vec4 c; uniform sampler2D texture0; uniform float grow;
        void main() {
            float pixel = length(fwidth(fragTexCoord * vec2(textureSize(texture0, 0)))) * 0.7071;
            float distance = (texture(texture0, fragTexCoord).r * 255.0 - 128.0) / 12.8 + grow;
            c = fragColor * clamp(0.5 + distance / pixel, 0.0, 1.0);
        }
        """;

    private readonly BoxStyle _style;
    private readonly Texture2D _icon;
    private readonly Texture2D _letters;
    private readonly Shader _box = Raylib.LoadShaderFromMemory(null, BoxShader);
    private readonly Shader _text = Raylib.LoadShaderFromMemory(null, TextShader);
    private readonly int[] _colors;
    private readonly (int Size, int A, int B, int Grow) _places;

    public BarePage(BoxStyle style, Texture2D icon, Texture2D letters)
    {
        _style = style;
        _icon = icon;
        _letters = letters;
        // The order of these names is the index that DrawBox passes to SetColor.
        _colors = [.. new[] { "ink", "top", "bot", "shineC", "lipC", "dropC" }.Select(name => Raylib.GetShaderLocation(_box, name))];
        _places = (Raylib.GetShaderLocation(_box, "size"), Raylib.GetShaderLocation(_box, "a"), Raylib.GetShaderLocation(_box, "b"),
            Raylib.GetShaderLocation(_text, "grow"));
    }

    public void DrawBox(Rect box)
    {
        Raylib.BeginShaderMode(_box);
        Raylib.SetShaderValue(_box, _places.Size, box.Size, ShaderUniformDataType.Vec2);
        // The order must match the shader's a. One radius serves all four corners.
        var shape = new Vector4(_style.Radius.UpperLeft, _style.Border, _style.GradientEnd, _style.Drop);
        Raylib.SetShaderValue(_box, _places.A, shape, ShaderUniformDataType.Vec4);
        Raylib.SetShaderValue(_box, _places.B, new Vector2(_style.Shine, _style.Lip), ShaderUniformDataType.Vec2);
        SetColor(0, _style.BorderColor);
        SetColor(1, _style.Top);
        SetColor(2, _style.Bottom);
        SetColor(3, _style.ShineColor);
        SetColor(4, _style.LipColor);
        SetColor(5, _style.DropColor);
        // The shader never samples the icon: its full rectangle only makes fragTexCoord run from 0
        // to 1.
        var source = new Rectangle(0, 0, _icon.Width, _icon.Height);
        // On a screen 1080 high, a Max.Y of 300 puts the top at 780. The added height leaves room
        // for the drop.
        var target = new Rectangle(box.X, Screen.Height - box.Max.Y, box.Width, box.Height + _style.Drop);
        Raylib.DrawTexturePro(_icon, source, target, Vector2.Zero, 0, Raylib_cs.Color.White);
        Raylib.EndShaderMode();
    }

    public void DrawIcon(Mesh mesh) => DrawQuads(_icon, mesh, 0, mesh.VertexCount);

    /// <summary>The first half of the letters are outlines.</summary>
    public void DrawText(Mesh mesh)
    {
        DrawLetters(mesh, 0, mesh.VertexCount / 2);
        DrawLetters(mesh, mesh.VertexCount / 2, mesh.VertexCount);
    }

    private void DrawLetters(Mesh mesh, int from, int to)
    {
        Raylib.BeginShaderMode(_text);
        // A uniform holds for the whole range, so its first vertex speaks for all letters in it.
        Raylib.SetShaderValue(_text, _places.Grow, mesh.Vertices[from].Uv2.X, ShaderUniformDataType.Float);
        DrawQuads(_letters, mesh, from, to);
        Raylib.EndShaderMode();
    }

    private static void DrawQuads(Texture2D texture, Mesh mesh, int from, int to)
    {
        for (var i = from; i < to; i += 4)
        {
            // A quad is four vertices, of which the lower left and the upper right suffice, as it
            // is upright and takes one color. V is flipped too: 0.75 to 1 in a texture 256 high
            // becomes y 0, height 64.
            var low = mesh.Vertices[i];
            var high = mesh.Vertices[i + 2];
            var x = low.Uv.X * texture.Width;
            var y = (1 - high.Uv.Y) * texture.Height;
            Raylib.DrawTexturePro(texture, new(x, y, (high.Uv.X - low.Uv.X) * texture.Width, (high.Uv.Y - low.Uv.Y) * texture.Height),
                new(low.Position.X, Screen.Height - high.Position.Y, high.Position.X - low.Position.X, high.Position.Y - low.Position.Y),
                Vector2.Zero, 0, new(low.Color.R, low.Color.G, low.Color.B, low.Color.A));
        }
    }

    private void SetColor(int index, Vector4 color) => Raylib.SetShaderValue(_box, _colors[index], color, ShaderUniformDataType.Vec4);
}
