using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// An ordered list of draw commands with their vertices. Consecutive draws with the same texture, shader, values and clipping are
/// batched into one draw call. Building a list needs no window; reused, it allocates nothing.
/// </summary>
public sealed partial class DrawList
{
    private const int MaxIndex = ushort.MaxValue;

    private static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    private readonly Stack<DrawClip> _clips = new();
    private DrawClip _clip = DrawClip.None;
    private Buffer<Vertex> _vertices = new(4096);
    private Buffer<BoxVertex> _boxes = new(1024);
    private Buffer<ushort> _indices = new(8192);
    private Buffer<DrawCommand> _commands = new(256);
    private Buffer<Vector4> _values = new(64);
    private Buffer<TexturePage?> _textures = new(16);
    private Buffer<Matrix4x4> _views = new(4);
    private int _firstVertex;
    private int _firstBox;

    /// <summary>How much of the depth buffer the following draws use.</summary>
    public DepthUse Depth { get; set; }

    /// <summary>How many draw calls the list takes.</summary>
    public int BatchCount => _commands.Count;

    internal ReadOnlySpan<Vertex> Vertices => _vertices.Span;
    internal ReadOnlySpan<BoxVertex> Boxes => _boxes.Span;
    internal ReadOnlySpan<ushort> Indices => _indices.Span;
    internal ReadOnlySpan<DrawCommand> Commands => _commands.Span;
    internal ReadOnlySpan<Vector4> Values => _values.Span;
    internal ReadOnlySpan<TexturePage?> Textures => _textures.Span;
    internal ReadOnlySpan<Matrix4x4> Views => _views.Span;

    /// <summary>Clears the list and sets the view-projection matrix, as <see cref="View"/> makes it.</summary>
    public void Begin(in Matrix4x4 view)
    {
        _vertices.Count = _boxes.Count = _indices.Count = _commands.Count = _values.Count = _textures.Count = _views.Count = 0;
        _firstVertex = _firstBox = 0;
        _clips.Clear();
        _clip = DrawClip.None;
        Depth = DepthUse.None;
        SetView(view);
    }

    /// <summary>Sets the view-projection matrix for what follows.</summary>
    public void SetView(in Matrix4x4 view) => _views.Add(view);

    /// <summary>Clips to this shape as well, until <see cref="PopClip"/>.</summary>
    public void PushClip(Rect area, float radius = 0)
    {
        _clips.Push(_clip);
        _clip = _clip.Within(area, radius);
    }

    public void PopClip() => _clip = _clips.Pop();

    /// <summary>Draws a mesh.</summary>
    /// <param name="texture">Null for plain colour. A destroyed texture draws nothing.</param>
    /// <param name="place">From the mesh's coordinates to the view's.</param>
    /// <param name="tint">Multiplies the colours of the vertices.</param>
    /// <param name="material">Null for the picture as it is. A negative "_Flip" mirrors the mesh about its own middle line.</param>
    /// <param name="overrides">Values that win over the material's.</param>
    public void Draw(
        Mesh mesh, Texture? texture, in Matrix4x4 place, Color32 tint, Material? material = null, MaterialValues? overrides = null)
    {
        if (texture is { IsDestroyed: true } || tint.A == 0 || mesh.IndexCount == 0)
            return;
        var shader = material is null ? Shader.Sprite : material.GetShader();
        var home = texture is null ? TexturePages.GetWhite(LastPage) : TexturePages.Place(texture, shader.SharesPages);
        if (_vertices.Count + mesh.VertexCount - _firstVertex > MaxIndex)
            _firstVertex = _vertices.Count;
        var first = _vertices.Count - _firstVertex;
        var isFlipped = material is not null && material.TryGet("_Flip", out Vector4 flip) && flip.X < 0;
        if (!AddVertices(mesh.Vertices, isFlipped ? Mirror * place : place, tint, home))
            return;
        AddIndices(mesh.Triangles, first);
        Extend(shader, home.Page, _firstVertex, mesh.IndexCount, material, overrides);
    }

    private TexturePage? LastPage => _commands.Count > 0 ? _commands.Last.Page : null;

    /// <returns>False, and nothing is added, where the clipping hides everything.</returns>
    private bool AddVertices(ReadOnlySpan<Vertex> source, in Matrix4x4 place, Color32 tint, in TexturePlace home)
    {
        var target = _vertices.Grow(source.Length);
        var isTinted = tint != Color32.White;
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var from = ref source[i];
            ref var to = ref target[i];
            to.Position = Vector3.Transform(from.Position, place);
            to.Color = isTinted ? from.Color * tint : from.Color;
            to.Uv = from.Uv * home.Scale + home.Offset;
            to.Uv2 = from.Uv2;
        }
        if (_clip.IsNone || !IsHidden(target))
            return true;
        _vertices.Count -= source.Length;
        return false;
    }

    private bool IsHidden(ReadOnlySpan<Vertex> vertices)
    {
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            var point = new Vector2(vertex.Position.X, vertex.Position.Y);
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        return _clip.Hides(min, max);
    }

    private void AddIndices(ReadOnlySpan<ushort> source, int first)
    {
        var target = _indices.Grow(source.Length);
        for (var i = 0; i < source.Length; i++)
            target[i] = (ushort)(source[i] + first);
    }

    /// <summary>Adds the new triangles to the last draw call if that can take them, else to a new one.</summary>
    private void Extend(Shader shader, TexturePage? page, int firstVertex, int indexCount, Material? material, MaterialValues? overrides)
    {
        var firstValue = _values.Count;
        var firstTexture = _textures.Count;
        if (shader.HasValues)
            shader.Collect(material, overrides, ref _values, ref _textures);
        if (_commands.Count > 0)
        {
            ref var last = ref _commands.Last;
            var hasSameSource = last.Shader == shader && last.Page == page && last.FirstVertex == firstVertex;
            var hasSameState = last.View == _views.Count - 1 && last.Depth == Depth && last.Clip == _clip;
            if (hasSameSource && hasSameState && HasSameValues(shader, last, firstValue, firstTexture))
            {
                last.IndexCount += indexCount;
                _values.Count = firstValue;
                _textures.Count = firstTexture;
                return;
            }
        }
        _commands.Add(new()
        {
            Shader = shader, Page = page, Clip = _clip, Depth = Depth, View = _views.Count - 1,
            FirstValue = firstValue, FirstTexture = firstTexture,
            FirstVertex = firstVertex, FirstIndex = _indices.Count - indexCount, IndexCount = indexCount,
        });
    }

    private bool HasSameValues(Shader shader, in DrawCommand last, int firstValue, int firstTexture)
    {
        if (!shader.HasValues)
            return true;
        var values = _values.Span[firstValue..];
        var textures = _textures.Span[firstTexture..];
        return _values.Span.Slice(last.FirstValue, values.Length).SequenceEqual(values)
            && _textures.Span.Slice(last.FirstTexture, textures.Length).SequenceEqual(textures);
    }
}
