using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a mesh of its own making, standing still or moved by clips.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>None: the plain colours of the mesh.</summary>
    public Texture? Texture { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (Mesh is not { VertexCount: > 0 } mesh)
                return new(Object.Position, Vector3.Zero);
            var min = mesh.Vertices[0].Position;
            var max = mesh.Vertices[0].Position;
            foreach (ref readonly var vertex in mesh.Vertices)
            {
                min = Vector3.Min(min, vertex.Position);
                max = Vector3.Max(max, vertex.Position);
            }
            return Bounds.FromCorners(min, max).Transform(Object.WorldMatrix);
        }
    }

    private protected override Texture? Picture => Texture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (Mesh != null)
            Draw(list, Mesh, Object.WorldMatrix, alpha);
    }
}
