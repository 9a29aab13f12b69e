/*
 * Keeps mesh vertices and box vertices in two growing buffers on the graphics card, with one
 * buffer of 16-bit indices for both. Fill copies a whole list into them and comes first; Use then
 * binds one kind, before each draw that needs another kind or starting vertex. Each kind has its
 * own vertex array, which remembers its attribute layout between calls.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace MonsterFive.Engine;

/// <summary>Uploads the vertices of one list, in one call for each kind.</summary>
internal sealed unsafe class VertexStream
{
    private const int Float = 0x1406;
    private const int Byte = 0x1401;

    /// <summary>
    /// The attributes must follow the fields of the vertex struct in order and size, since offsets
    /// are summed from them.
    /// </summary>
    private readonly VertexBuffer _meshes = new(Marshal.SizeOf<Vertex>(), [(3, Float), (4, Byte), (2, Float), (2, Float)]);
    private readonly VertexBuffer _boxes = new(Marshal.SizeOf<BoxVertex>(),
        [(4, Float), (4, Float), (4, Float), (4, Float), (4, Byte), (4, Byte), (4, Byte), (4, Byte), (4, Byte), (4, Byte)]);
    private uint _indices;
    private int _indexCapacity;

    public void Fill(DrawList list)
    {
        _meshes.Fill(MemoryMarshal.AsBytes(list.Vertices));
        _boxes.Fill(MemoryMarshal.AsBytes(list.Boxes));
        // Indices can only be filled while an array is bound.
        Rlgl.EnableVertexArray(_meshes.Array);
        var indices = list.Indices;
        if (indices.Length > _indexCapacity)
        {
            if (_indices != 0)
                Rlgl.UnloadVertexBuffer(_indices);
            // Half as much again leaves room to grow: 1000 indices reserve 1500, so a list of 1400
            // needs no new buffer.
            _indexCapacity = indices.Length * 3 / 2;
            _indices = Rlgl.LoadVertexBufferElement(null, _indexCapacity * sizeof(ushort), true);
        }
        fixed (ushort* data = indices)
            Rlgl.UpdateVertexBufferElements(_indices, data, indices.Length * sizeof(ushort), 0);
    }

    /// <summary>Makes one kind of vertices the current one, counted from the given vertex.</summary>
    public void Use(bool boxes, int firstVertex)
    {
        (boxes ? _boxes : _meshes).Use(firstVertex);
        // The index binding belongs to the bound vertex array, and Fill may have replaced the
        // buffer, so it is set each time.
        Rlgl.EnableVertexBufferElement(_indices);
    }

    private sealed class VertexBuffer(int vertexSize, (int Length, int Type)[] attributes)
    {
        private uint _buffer;
        private int _room;
        private int _firstVertex = -1;

        public uint Array { get; } = Rlgl.LoadVertexArray();

        public void Fill(ReadOnlySpan<byte> vertices)
        {
            if (vertices.Length > _room)
            {
                if (_buffer != 0)
                    Rlgl.UnloadVertexBuffer(_buffer);
                _room = vertices.Length * 3 / 2;
                _buffer = Rlgl.LoadVertexBuffer(null, _room, true);
                // The attributes still point into the old buffer; no real first vertex is -1, so
                // the next Use sets them again.
                _firstVertex = -1;
            }
            if (vertices.Length == 0)
                return;
            fixed (byte* data = vertices)
                Rlgl.UpdateVertexBuffer(_buffer, data, vertices.Length, 0);
        }

        public void Use(int firstVertex)
        {
            Rlgl.EnableVertexArray(Array);
            if (firstVertex == _firstVertex)
                return;
            _firstVertex = firstVertex;
            Rlgl.EnableVertexBuffer(_buffer);
            // Moving the start of the attributes lets 16-bit indices, which count from
            // firstVertex, reach vertices beyond 65535.
            var offset = firstVertex * vertexSize;
            for (var i = 0; i < attributes.Length; i++)
            {
                var (length, type) = attributes[i];
                // Bytes are normalized, so 255 reaches the shader as 1.
                Rlgl.SetVertexAttribute((uint)i, length, type, type == Byte, vertexSize, offset);
                Rlgl.EnableVertexAttribute((uint)i);
                // For meshes the offsets from the first vertex are 0, 12, 16 and 24.
                offset += type == Byte ? length : length * sizeof(float);
            }
        }
    }
}
