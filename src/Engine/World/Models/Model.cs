using System.Numerics;
using SharpGLTF.Schema2;

namespace MonsterFive.Engine;

/// <summary>A glTF file whose top nodes are templates. Its space is right-handed, so x is mirrored on the way in.</summary>
public sealed class Model
{
    private static readonly Vector3 Mirror = new(-1, 1, 1);

    private readonly ModelRoot _file;
    private readonly Material[] _materials;
    private readonly Dictionary<Node, Mesh> _rigidMeshes = [];
    private readonly Dictionary<Node, SkinnedMesh> _skinnedMeshes = [];

    private Model(string path)
    {
        _file = ModelRoot.ParseGLB(Files.ReadBytes(path));
        _materials = [.. _file.LogicalMaterials.Select(ReadMaterial)];
        foreach (var node in _file.LogicalNodes.Where(node => node.Mesh != null))
        {
            if (node.Skin == null)
                _rigidMeshes[node] = ReadRigid(node.Mesh.Primitives[0]);
            else
                _skinnedMeshes[node] = ReadSkinned(node.Mesh.Primitives[0], node.Skin);
        }
    }

    /// <summary>Reads the file with all its meshes and pictures on another thread.</summary>
    public static Task<Model> Read(string path) => Task.Run(() => new Model(path));

    /// <summary>A fresh tree of a top node; meshes and materials are shared. One that needs bones and has none gets a skeleton.</summary>
    public SceneObject Make(string name)
    {
        var made = new Dictionary<Node, SceneObject>();
        var root = Build(_file.DefaultScene.VisualChildren.First(node => node.Name == name), made);
        foreach (var (node, item) in made.Where(pair => pair.Key.Mesh != null).ToList())
        {
            var material = _materials[node.Mesh.Primitives[0].Material.LogicalIndex];
            if (node.Skin is not { } skin)
            {
                item.Add(new MeshRenderer { Mesh = _rigidMeshes[node], Material = material, Depth = DepthUse.TestAndWrite });
                continue;
            }
            if (!made.ContainsKey(skin.Skeleton))
                Build(skin.Skeleton, made).SetParent(root, keepPlace: false);
            item.Add(new SkinnedMeshRenderer(_skinnedMeshes[node], [.. skin.Joints.Select(joint => made[joint])]) { Material = material });
        }
        return root;
    }

    private static SceneObject Build(Node node, Dictionary<Node, SceneObject> made) => made[node] = new(node.Name)
    {
        LocalPosition = node.LocalMatrix.Translation * Mirror,
        Active = node.Extras?["hidden"] == null,
        Children = [.. node.VisualChildren.Select(child => Build(child, made))],
    };

    private static Mesh ReadRigid(MeshPrimitive source)
    {
        var mesh = new Mesh();
        foreach (var (place, uv, piece) in source.GetVertexAccessor("POSITION").AsVector3Array().Zip(ReadUvs(source), ReadPieces(source)))
            mesh.Add(new(place * Mirror, Color32.White, uv, SkinnedMeshRenderer.ToToonUv(Vector2.Zero, piece)));
        foreach (var (a, b, c) in source.GetTriangleIndices())
            mesh.AddTriangle(a, b, c);
        return mesh;
    }

    private static SkinnedMesh ReadSkinned(MeshPrimitive source, Skin skin)
    {
        var places = source.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = source.GetVertexAccessor("NORMAL").AsVector3Array();
        var joints = source.GetVertexAccessor("JOINTS_0").AsVector4Array();
        var weights = source.GetVertexAccessor("WEIGHTS_0").AsVector4Array();
        var pieces = ReadPieces(source);
        var mirror = Matrix4x4.CreateScale(Mirror);
        return new(
            [.. ReadUvs(source).Select((uv, i) => new SkinnedVertex(
                places[i] * Mirror, normals[i] * Mirror, uv, pieces[i], (int)joints[i].X, (int)joints[i].Y, weights[i].Y))],
            [.. source.GetIndices().Select(index => (int)index)],
            [.. skin.InverseBindMatrices.Select(pose => mirror * pose * mirror)]);
    }

    private static IEnumerable<Vector2> ReadUvs(MeshPrimitive source) =>
        source.GetVertexAccessor("TEXCOORD_0").AsVector2Array().Select(uv => uv with { Y = 1 - uv.Y });

    private static int[] ReadPieces(MeshPrimitive source) =>
        [.. source.GetVertexAccessor("_PIECE").AsScalarArray().Select(piece => (int)piece)];

    private static Material ReadMaterial(SharpGLTF.Schema2.Material source)
    {
        var file = source.FindChannel("BaseColor")!.Value.Texture.PrimaryImage.Content.Content;
        var picture = Picture.Decode(file.Span) ?? throw new InvalidDataException($"the picture of {source.Name} is damaged");
        var material = new Material("Toon") { Name = source.Name };
        material.Set("_MainTex", new Texture(source.Name, picture));
        return material;
    }
}
