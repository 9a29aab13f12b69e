using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a mesh of its own making, standing still or moved by clips.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>None: the material's main picture, or else the plain colours of the mesh.</summary>
    public Texture? Texture { get; set; }

    public override Bounds Bounds => Mesh?.GetBounds().Transform(Object.WorldMatrix) ?? new(Object.Position, Vector3.Zero);

    private protected override Texture? Picture => Texture ?? MainTexture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (Mesh != null)
            Draw(list, Mesh, Object.WorldMatrix, alpha);
    }
}
