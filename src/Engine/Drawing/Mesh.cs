using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Triangles with colour and texture coordinates. Cleared and filled again, it allocates nothing.</summary>
public sealed class Mesh
{
    /// <summary>Rectangles that one mesh has room for, since indices have 16 bits.</summary>
    public const int MaxQuads = (ushort.MaxValue + 1) / 4;

    private Vertex[] _vertices = new Vertex[4];
    private ushort[] _triangles = new ushort[6];

    public int VertexCount { get; private set; }

    /// <summary>Three for each triangle.</summary>
    public int IndexCount { get; private set; }

    /// <summary>Valid until something is added.</summary>
    public Span<Vertex> Vertices => _vertices.AsSpan(0, VertexCount);

    /// <summary>Three vertex indices for each triangle; valid until something is added.</summary>
    public Span<ushort> Triangles => _triangles.AsSpan(0, IndexCount);

    public void Clear() => VertexCount = IndexCount = 0;

    /// <summary>The bounding box of its vertices.</summary>
    public Bounds GetBounds()
    {
        if (VertexCount == 0)
            return default;
        var min = _vertices[0].Position;
        var max = min;
        foreach (ref readonly var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        return Bounds.FromCorners(min, max);
    }

    /// <returns>The vertex's index.</returns>
    public int Add(in Vertex vertex)
    {
        if (VertexCount == _vertices.Length)
            Array.Resize(ref _vertices, VertexCount * 2);
        _vertices[VertexCount] = vertex;
        return VertexCount++;
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (IndexCount + 3 > _triangles.Length)
            Array.Resize(ref _triangles, _triangles.Length * 2);
        _triangles[IndexCount] = checked((ushort)a);
        _triangles[IndexCount + 1] = checked((ushort)b);
        _triangles[IndexCount + 2] = checked((ushort)c);
        IndexCount += 3;
    }

    /// <summary>A rectangle that shows the given part of a picture.</summary>
    public void AddQuad(Rect place, Rect uv, Color32 color) => AddQuad(
        new(place.Min, color, uv.Min),
        new(new Vector2(place.X, place.Max.Y), color, new Vector2(uv.X, uv.Max.Y)),
        new(place.Max, color, uv.Max),
        new(new Vector2(place.Max.X, place.Y), color, new Vector2(uv.Max.X, uv.Y)));

    /// <summary>Any four corners, one after the other around the shape.</summary>
    public void AddQuad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        var first = Add(a);
        Add(b);
        Add(c);
        Add(d);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }
}
