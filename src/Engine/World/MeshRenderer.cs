using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a mesh that was made by code, static or animated by clips.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Null for the material's main picture or, without one, for the plain colours of the mesh.</summary>
    public Texture? Texture { get; set; }

    public override Bounds Bounds => Mesh?.GetBounds().Transform(Object.WorldMatrix) ?? new(Object.Position, Vector3.Zero);

    private protected override Texture? Picture => Texture ?? MainTexture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (Mesh != null)
            Draw(list, Mesh, Object.WorldMatrix, alpha);
    }
}
