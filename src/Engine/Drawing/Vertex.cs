using System.Numerics;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>A vertex of a mesh. Texture coordinates start at the picture's lower left.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector3 Position, Color32 Color, Vector2 Uv, Vector2 Uv2 = default)
{
    public Vertex(Vector2 position, Color32 color, Vector2 uv) : this(new Vector3(position, 0), color, uv)
    {
    }
}
