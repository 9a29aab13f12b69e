using System.Numerics;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Draws lists into whatever target is bound.</summary>
internal static unsafe class GraphicsCard
{
    /// <summary>Vertex buffers are used in turn, so that no list waits until the one before is drawn.</summary>
    private const int StreamCount = 4;

    private static readonly VertexStream?[] Streams = new VertexStream?[StreamCount];
    private static int _nextStream;

    /// <summary>Some drivers compile a shader again for each depth mode and each kind of texture.</summary>
    private static readonly HashSet<(Shader, DepthUse, bool IsSharedPage)> WarmedUp = [];

    private static VertexStream _stream = null!;
    private static Rect _area;
    private static ShaderProgram? _program;
    private static TexturePage? _page;
    private static (bool Boxes, int First) _vertices;
    private static int _view;
    private static DepthUse _depth;
    private static Rect _scissor;
    private static DrawClip _cut;

    /// <summary>Whether there is a window, and with it an OpenGL context.</summary>
    public static bool IsReady { get; private set; }

    /// <summary>Counts the windows, since textures and shaders are lost with their window.</summary>
    public static int Window { get; private set; }

    public static void Open()
    {
        IsReady = true;
        Window++;
        Array.Clear(Streams);
        WarmedUp.Clear();
        // Raylib remembers the mode of the last window and would not set the same one again.
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public static void Close() => IsReady = false;

    /// <param name="area">The part of the target that the view fills, in pixels from its lower left.</param>
    public static void Draw(DrawList list, Rect area)
    {
        if (list.BatchCount == 0)
            return;
        _stream = Streams[_nextStream] ??= new();
        _nextStream = (_nextStream + 1) % StreamCount;
        _stream.Fill(list);
        Begin(area);
        foreach (ref readonly var command in list.Commands)
        {
            var shader = command.Shader;
            if (WarmedUp.Add((shader, command.Depth, command.Page is SharedPage)))
                WarmUpVariants(command, list);
            var program = shader.GetProgram(isCut: command.Clip.Radius > 0, shader.NeedsOptionalPart(list.Values[command.FirstValue..]));
            Draw(command, program, list);
        }
        End();
    }

    /// <summary>Clears colour and depth in a part of the bound target.</summary>
    public static void Clear(Rect area, Color color)
    {
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Color32 drawn = new Color(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        Rlgl.ClearColor(drawn.R, drawn.G, drawn.B, drawn.A);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    private static void Begin(Rect area)
    {
        _area = area;
        _program = null;
        _page = null;
        _vertices = (false, -1);
        _view = -1;
        _depth = DepthUse.None;
        _scissor = DrawClip.None.Area;
        _cut = DrawClip.None;
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>
    /// A driver compiles a variant when it first draws with it, which takes several frames. So a shader's first use, which lies behind
    /// a loading screen, also draws with the variants that would otherwise come up in the middle of a fight, on no pixel at all.
    /// </summary>
    private static void WarmUpVariants(DrawCommand command, DrawList list)
    {
        command.Clip = DrawClip.All;
        var shader = command.Shader;
        if (shader.IsOftenMasked)
            Draw(command, shader.GetProgram(isCut: true, hasOptional: false), list);
        if (shader.HasOptionalPart)
            Draw(command, shader.GetProgram(isCut: false, hasOptional: true), list);
    }

    private static void Draw(in DrawCommand command, ShaderProgram program, DrawList list)
    {
        UseProgram(program);
        UseView(command, list);
        UseClip(command.Clip, list.Views[command.View]);
        UseDepth(command.Depth);
        if (!UseTextures(command, list))
            return;
        var vertices = (command.Shader == Shader.Box, command.FirstVertex);
        if (vertices != _vertices)
            _stream.Use(vertices.Item1, command.FirstVertex);
        _vertices = vertices;
        Rlgl.DrawVertexArrayElements(command.FirstIndex, command.IndexCount, null);
    }

    private static void End()
    {
        UseDepth(DepthUse.None);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableTexture();
    }

    private static void UseProgram(ShaderProgram program)
    {
        if (program == _program)
            return;
        Rlgl.EnableShader(program.Id);
        _program = program;
        _view = -1;
        _cut = DrawClip.None;
    }

    private static void UseView(in DrawCommand command, DrawList list)
    {
        if (command.View != _view)
            _program!.SetView(list.Views[command.View], (float)Clock.GameTime);
        _view = command.View;
        _program!.SetValues(list.Values[command.FirstValue..]);
    }

    private static void UseClip(in DrawClip clip, in Matrix4x4 view)
    {
        if (clip.Radius > 0 && clip != _cut)
        {
            _program!.SetCut(clip);
            _cut = clip;
        }
        if (clip.Area == _scissor)
            return;
        _scissor = clip.Area;
        if (clip.IsNone)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        var min = ToPixel(clip.Area.Min, view);
        var max = ToPixel(clip.Area.Max, view);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
    }

    private static Vector2 ToPixel(Vector2 point, in Matrix4x4 view)
    {
        var pixel = _area.At((Vector2.Transform(point, view) + Vector2.One) / 2);
        return Vector2.Clamp(new(MathF.Round(pixel.X), MathF.Round(pixel.Y)), _area.Min, _area.Max);
    }

    private static void UseDepth(DepthUse depth)
    {
        if (depth == _depth)
            return;
        _depth = depth;
        if (depth == DepthUse.None)
            Rlgl.DisableDepthTest();
        else
            Rlgl.EnableDepthTest();
        if (depth == DepthUse.Test)
            Rlgl.DisableDepthMask();
        else
            Rlgl.EnableDepthMask();
    }

    /// <returns>False if the picture is gone.</returns>
    private static bool UseTextures(in DrawCommand command, DrawList list)
    {
        var count = command.Shader.Textures.Count;
        for (var i = 0; i < count; i++)
        {
            Rlgl.ActiveTextureSlot(i + 1);
            Rlgl.EnableTexture((list.Textures[command.FirstTexture + i] ?? TexturePages.Nothing).Use());
        }
        if (count > 0)
            Rlgl.ActiveTextureSlot(0);
        if (command.Page is null || command.Page == _page)
            return true;
        var id = command.Page.Use();
        Rlgl.EnableTexture(id);
        _page = id == 0 ? null : command.Page;
        return id != 0;
    }
}
