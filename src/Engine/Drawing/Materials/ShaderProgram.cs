/*
 * Builds one variant of a shader and uploads its uniforms. Compile joins the sources and links
 * them, and the constructor looks up the uniform locations and ties each sampler to its slot.
 * GraphicsCard then enables the program before it calls SetView, SetCut and SetValues, because
 * these write to whichever program is in use.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>A compiled shader. A damaged one is replaced by the plainest that shows something.</summary>
internal sealed unsafe class ShaderProgram
{
    private const int FragmentStage = 0x8B30;
    private const int VertexStage = 0x8B31;

    /// <summary>
    /// Indexed by the number of components, so a vec3 takes entry 3; entry 0 only fills the gap.
    /// </summary>
    private static readonly ShaderUniformDataType[] Types =
        [default, ShaderUniformDataType.Float, ShaderUniformDataType.Vec2, ShaderUniformDataType.Vec3, ShaderUniformDataType.Vec4];

    private readonly Shader _shader;
    /// <summary>
    /// Locations in the order of the shader's Values, so one index serves both lists; negative
    /// where the linked program has no such uniform.
    /// </summary>
    private readonly int[] _values;
    private readonly int _view;
    private readonly int _time;
    private readonly int _cut;
    private readonly int _cutRadius;

    private ShaderProgram(Shader shader, uint id)
    {
        // Must come first, since Find asks the program with this id.
        Id = id;
        _shader = shader;
        _values = [.. shader.Values.Select(value => Find(value.Name))];
        _view = Find("view");
        _time = Find("time");
        _cut = Find("cut");
        _cutRadius = Find("cutRadius");
        // Uniforms go to the program in use, so the samplers below cannot be set before this.
        Rlgl.EnableShader(id);
        SetSampler("picture", 0);
        // Slot 0 belongs to the picture, so two textures get slots 1 and 2, the same ones that
        // GraphicsCard.UseTextures fills.
        for (var i = 0; i < shader.Textures.Count; i++)
            SetSampler(shader.Textures[i], i + 1);
    }

    public uint Id { get; }

    /// <summary>The window it was compiled for.</summary>
    public int Window { get; } = GraphicsCard.Window;

    public static ShaderProgram Compile(Shader shader, string defines, string vertices, string fragments)
    {
        // GLSL wants the version ahead of all other code, so the defines follow it. FRAGMENT is
        // defined for the second stage only, which lets shared code tell the stages apart.
        var version = "#version 330\n" + defines;
        // Restarts the line count, so that compile errors do not count the lines put in front.
        var common = Shader.Read("Common.glsl") + "\n#line 1\n";
        var id = Link(version + common + vertices, version + "#define FRAGMENT\n" + common + fragments);
        if (id == 0)
        {
            Log.Error("Damaged shader: {0}.frag ({1})", shader.Name, RaylibLog.LastProblem);
            // Boxes have a vertex layout of their own, so they need their own placeholder.
            id = shader == Shader.Box
                ? Link(Placeholder.BoxVertices, Placeholder.BoxFragments)
                : Link(Placeholder.Vertices, Placeholder.Fragments);
        }
        return new(shader, id);
    }

    /// <summary>Sets the uniforms that do not change between draw calls. The shader must be in use.</summary>
    public void SetView(in Matrix4x4 view, float time)
    {
        // System.Numerics multiplies a row vector by a matrix, while the shaders compute "view *
        // position"; without the swap of rows and columns, translations would end up in the wrong
        // place.
        if (_view >= 0)
            Rlgl.SetUniformMatrix(_view, Matrix4x4.Transpose(view));
        if (_time >= 0)
            Rlgl.SetUniform(_time, &time, (int)ShaderUniformDataType.Float, 1);
    }

    public void SetCut(in DrawClip clip)
    {
        // Centre and half extents: a shape 40 wide and 20 high gives 20 and 10 in Z and W.
        var shape = new Vector4(clip.Shape.Centre, clip.Shape.Width / 2, clip.Shape.Height / 2);
        var radius = clip.Radius;
        // Needs no test of the locations, since OpenGL ignores writes to -1, as happens with a
        // placeholder.
        Rlgl.SetUniform(_cut, &shape, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.SetUniform(_cutRadius, &radius, (int)ShaderUniformDataType.Float, 1);
    }

    public void SetValues(ReadOnlySpan<Vector4> values)
    {
        // The span runs on into the values of later commands, so the locations set the count. It
        // must hold at least one entry for each of the shader's values, in the order that
        // Shader.Collect recorded.
        for (var i = 0; i < _values.Length; i++)
        {
            var value = values[i];
            // The type limits what is read: a vec2 takes X and Y of the four numbers.
            if (_values[i] >= 0)
                Rlgl.SetUniform(_values[i], &value, (int)Types[_shader.Values[i].Length], 1);
        }
    }

    private static uint Link(string vertices, string fragments)
    {
        var vertex = Compile(vertices, VertexStage);
        var fragment = Compile(fragments, FragmentStage);
        // 0 stands for failure in either stage, and makes the caller turn to a placeholder.
        return vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
    }

    private static uint Compile(string source, int stage)
    {
        // The native side reads up to a zero byte, which C# strings do not bring along.
        fixed (byte* text = Encoding.UTF8.GetBytes(source + "\0"))
            return Rlgl.CompileShader((sbyte*)text, stage);
    }

    private int Find(string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0"))
            return Rlgl.GetLocationUniform(Id, (sbyte*)text);
    }

    private void SetSampler(string name, int slot)
    {
        var location = Find(name);
        if (location >= 0)
            Rlgl.SetUniform(location, &slot, (int)ShaderUniformDataType.Sampler2D, 1);
    }

    /// <summary>What draws in place of a damaged shader: pictures as they are, boxes as plain rectangles.</summary>
    private static class Placeholder
    {
        /// <summary>
        /// Multiplies colour by alpha because GraphicsCard blends premultiplied: red 1 at alpha 0.5
        /// leaves as 0.5.
        /// </summary>
        public const string Vertices = """
            #version 330
            layout(location = 0) in vec3 position; layout(location = 1) in vec4 color; layout(location = 2) in vec2 uv;
            uniform mat4 view; out vec4 tint; out vec2 at;
            void main() { tint = vec4(color.rgb * color.a, color.a); at = uv; gl_Position = view * vec4(position, 1.0); }
            """;

        public const string Fragments = """
            #version 330
            in vec4 tint; in vec2 at; uniform sampler2D picture; out vec4 result;
            void main() { result = texture(picture, at) * tint; }
            """;

        public const string BoxVertices = """
            #version 330
            layout(location = 0) in vec4 place; layout(location = 5) in vec4 top;
            uniform mat4 view; out vec4 tint;
            void main() { tint = vec4(top.rgb * top.a, top.a); gl_Position = view * vec4(place.xy, 0.0, 1.0); }
            """;

        public const string BoxFragments = """
            #version 330
            in vec4 tint; out vec4 result;
            void main() { result = tint; }
            """;
    }
}
