using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a mesh where its bones are, with the main picture of its material.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    private readonly Mesh _posed = new();
    private Matrix4x4[] _moves = [];

    public SkinnedMeshRenderer(SkinnedMesh mesh, SceneObject[] bones)
    {
        Mesh = mesh;
        Bones = bones;
        Depth = DepthUse.TestAndWrite;
        foreach (var vertex in mesh.Vertices)
            _posed.Add(new(vertex.Position, Color32.White, vertex.Uv));
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            _posed.AddTriangle(mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
    }

    public SkinnedMesh Mesh { get; }

    /// <summary>In the order of the mesh's bind poses.</summary>
    public SceneObject[] Bones { get; set; }

    public override Bounds Bounds
    {
        get
        {
            Pose(Facing.Canvas);
            return _posed.GetBounds();
        }
    }

    private protected override Texture? Picture => MainTexture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        Pose(facing);
        Draw(list, _posed, Matrix4x4.Identity, alpha);
    }

    /// <summary>The second texture coordinates as the toon shader reads them.</summary>
    internal static Vector2 ToToonUv(Vector2 seenNormal, int piece) => seenNormal + new Vector2(4 * piece, 0);

    private void Pose(in Facing facing)
    {
        Array.Resize(ref _moves, Bones.Length);
        for (var i = 0; i < Bones.Length; i++)
            _moves[i] = Mesh.BindPoses[i] * Bones[i].WorldMatrix;
        var posed = _posed.Vertices;
        for (var i = 0; i < Mesh.Vertices.Length; i++)
        {
            ref readonly var vertex = ref Mesh.Vertices[i];
            var move = vertex.Share == 0 ? _moves[vertex.First] : Matrix4x4.Lerp(_moves[vertex.First], _moves[vertex.Second], vertex.Share);
            var normal = Vector3.TransformNormal(vertex.Normal, move);
            var seen = new Vector2(Vector3.Dot(normal, facing.Right), Vector3.Dot(normal, facing.Up)) / MathF.Max(normal.Length(), 1e-5f);
            posed[i].Position = Vector3.Transform(vertex.Position, move);
            posed[i].Uv2 = ToToonUv(seen, vertex.Piece);
        }
    }
}
