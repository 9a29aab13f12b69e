using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;

namespace MonsterFive.Bake.Trainer;

/// <summary>Writes the skeleton and the wearables as one binary glTF file, in metres.</summary>
internal sealed class ModelFile
{
    private const float Metres = 0.01f;
    private const int Version = 2;

    /// <summary>Bytes: that of the file, and those of its two chunks.</summary>
    private const int HeadersLength = 28;

    // The format's codes for component types and buffer targets.
    private const int Bytes = 5121, Shorts = 5123, Floats = 5126;
    private const int VertexData = 34962, IndexData = 34963;

    private readonly MemoryStream _data = new();
    private readonly Dictionary<string, int> _knownAccessors = [];
    private readonly List<Dictionary<string, object>> _nodes = [];
    private readonly List<object> _views = [], _accessors = [], _meshes = [], _materials = [], _images = [];
    private readonly List<int> _roots = [];
    private readonly object _skin;

    public ModelFile()
    {
        var root = AddNode("Trainer", null, Vector3.Zero);
        var made = new Dictionary<string, (int Node, Vector3 At)>
        {
            ["Armature"] = (AddNode("Armature", root, Vector3.Zero), Vector3.Zero),
        };
        foreach (var (name, parent, at) in Skeleton.Bones)
            made[name] = (AddNode(name, made[parent].Node, at - made[parent].At), at);
        _skin = new
        {
            skeleton = made["Armature"].Node,
            joints = Skeleton.Bones.Select(bone => made[bone.Name].Node),
            inverseBindMatrices = AddAccessor(
                [.. Skeleton.Bones.Select(bone => Matrix4x4.CreateTranslation(-bone.At * Metres))], "MAT4", Floats, null),
        };
        var reference = Forms.Ball(2, 2, 2).Placed(new(0, 70, 0)).Painted(Piece.Body, Paint.Ink) with { Node = "Reference" };
        AddShapes(root, new("Trainer", 0, "", "", [reference]));
    }

    public void Add(Wearable wearable) => AddShapes(AddNode(wearable.Id, null, Vector3.Zero), wearable);

    public byte[] ToBytes()
    {
        var json = JsonSerializer.SerializeToUtf8Bytes(new
        {
            asset = new { version = "2.0" },
            scene = 0,
            scenes = new[] { new { nodes = _roots } },
            nodes = _nodes,
            skins = new[] { _skin },
            meshes = _meshes,
            materials = _materials,
            textures = _images.Select((_, source) => new { source }),
            images = _images,
            accessors = _accessors,
            bufferViews = _views,
            buffers = new[] { new { byteLength = _data.Length } },
        });
        byte[] text = [.. json, .. Enumerable.Repeat((byte)' ', -json.Length & 3)];
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write("glTF"u8);
        file.Write(Version);
        file.Write(HeadersLength + text.Length + (int)_data.Length);
        file.Write(text.Length);
        file.Write([.. "JSON"u8, .. text]);
        file.Write((int)_data.Length);
        file.Write([.. "BIN\0"u8, .. _data.ToArray()]);
        return bytes.ToArray();
    }

    private void AddShapes(int root, Wearable wearable)
    {
        var sheets = wearable.Shapes.GroupBy(shape => shape.Sheet).ToDictionary(group => group.Key, group =>
        {
            var sheet = new Sheet(group);
            return (Sheet: sheet, Material: AddMaterial($"{wearable.Id}.{group.Key}", sheet));
        });
        var made = new Dictionary<string, (int Node, Vector3 At)> { [""] = (root, wearable.IsOnFace ? Skeleton.FaceCentre : Vector3.Zero) };
        foreach (var group in wearable.Shapes.GroupBy(shape => shape.Node))
        {
            var (node, at) = Reach(group.Key);
            var (sheet, material) = sheets[group.First().Sheet];
            _nodes[node]["mesh"] = AddMesh(group, sheet, material, at, isSkinned: !wearable.IsOnFace);
            if (!wearable.IsOnFace)
                _nodes[node]["skin"] = 0;
            if (wearable.Hidden.Contains(Path.GetFileName(group.Key)))
                _nodes[node]["extras"] = new { hidden = true };
        }

        (int Node, Vector3 At) Reach(string path)
        {
            if (made.TryGetValue(path, out var known))
                return known;
            var cut = path.LastIndexOf('/');
            var parent = Reach(path[..Math.Max(cut, 0)]);
            var at = wearable.Pivots.GetValueOrDefault(path, parent.At);
            return made[path] = (AddNode(path[(cut + 1)..], parent.Node, at - parent.At), at);
        }
    }

    private int AddNode(string name, int? parent, Vector3 at)
    {
        var node = new Dictionary<string, object> { ["name"] = name };
        if (at != Vector3.Zero)
            node["translation"] = Numbers(at * Metres);
        if (parent is { } index)
            _nodes[index]["children"] = (int[])[.. _nodes[index].GetValueOrDefault("children") as int[] ?? [], _nodes.Count];
        else
            _roots.Add(_nodes.Count);
        return Append(_nodes, node);
    }

    private int AddMaterial(string name, Sheet sheet)
    {
        var index = Append(_images, new { bufferView = AddView(sheet.Png, null), mimeType = "image/png" });
        var pbrMetallicRoughness = new { baseColorTexture = new { index }, metallicFactor = 0 };
        return Append(_materials, new { name, alphaMode = "MASK", pbrMetallicRoughness });
    }

    private int AddMesh(IEnumerable<Shape> shapes, Sheet sheet, int material, Vector3 origin, bool isSkinned)
    {
        List<(Vector3 At, Vector3 Normal, Vector2 Uv, float Piece, Binding Bones)> points = [];
        List<ushort> corners = [];
        foreach (var shape in shapes)
        {
            var first = points.Count;
            var normal = shape.Facing ?? shape.Normals();
            for (var i = 0; i <= shape.Columns; i++)
            {
                for (var j = 0; j <= shape.Rows; j++)
                {
                    var at = shape.Points[i, j];
                    var bones = (shape.Bones ?? Skeleton.Trunk)(at);
                    points.Add(((at - origin) * Metres, normal(at), sheet.Uv(shape, i, j), (int)shape.Piece, bones));
                }
            }
            corners.AddRange(shape.Triangles()
                .SelectMany(triangle => triangle)
                .Select(corner => checked((ushort)(first + corner.I * (shape.Rows + 1) + corner.J))));
        }
        Vector3[] places = [.. points.Select(point => point.At)];
        var attributes = new Dictionary<string, int>
        {
            ["POSITION"] = AddAccessor(
                places, "VEC3", Floats, VertexData, box: (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max))),
            ["NORMAL"] = AddAccessor([.. points.Select(point => point.Normal)], "VEC3", Floats, VertexData),
            ["TEXCOORD_0"] = AddAccessor([.. points.Select(point => Pack(point.Uv))], "VEC2", Shorts, VertexData, isShare: true),
            ["_PIECE"] = AddAccessor([.. points.Select(point => point.Piece)], "SCALAR", Floats, VertexData),
        };
        if (isSkinned)
        {
            var bindings = points.ConvertAll(point => Pack(point.Bones));
            attributes["JOINTS_0"] = AddAccessor([.. bindings.Select(binding => binding.Joints)], "VEC4", Bytes, VertexData);
            attributes["WEIGHTS_0"] = AddAccessor(
                [.. bindings.Select(binding => binding.Weights)], "VEC4", Bytes, VertexData, isShare: true);
        }
        var indices = AddAccessor([.. corners], "SCALAR", Shorts, IndexData);
        return Append(_meshes, new { primitives = new[] { new { attributes, material, indices } } });
    }

    /// <summary>Reuses data that is already in the file.</summary>
    private int AddAccessor<T>(
        T[] items, string type, int componentType, int? target, bool isShare = false, (Vector3 Min, Vector3 Max)? box = null)
        where T : struct
    {
        var bytes = MemoryMarshal.AsBytes(items.AsSpan());
        var key = $"{type} {componentType} {isShare} {Convert.ToHexString(SHA256.HashData(bytes))}";
        if (_knownAccessors.TryGetValue(key, out var known))
            return known;
        var accessor = new Dictionary<string, object>
        {
            ["bufferView"] = AddView(bytes, target), ["componentType"] = componentType, ["count"] = items.Length, ["type"] = type,
        };
        if (isShare)
            accessor["normalized"] = true;
        if (box is var (min, max))
        {
            accessor["min"] = Numbers(min);
            accessor["max"] = Numbers(max);
        }
        return _knownAccessors[key] = Append(_accessors, accessor);
    }

    private int AddView(ReadOnlySpan<byte> bytes, int? target)
    {
        var view = new Dictionary<string, long> { ["buffer"] = 0, ["byteOffset"] = _data.Length, ["byteLength"] = bytes.Length };
        if (target is { } use)
            view["target"] = use;
        _data.Write(bytes);
        _data.Write(new byte[-bytes.Length & 3]);
        return Append(_views, view);
    }

    private static uint Pack(Vector2 uv) => (uint)MathF.Round(uv.X * ushort.MaxValue) | (uint)MathF.Round(uv.Y * ushort.MaxValue) << 16;

    private static (int Joints, int Weights) Pack(Binding binding) => (int)MathF.Round(binding.Share * 255) switch
    {
        0 => (Joint(binding.First), 255),
        255 => (Joint(binding.Second), 255),
        var share => (Joint(binding.First) | Joint(binding.Second) << 8, 255 - share | share << 8),
    };

    private static int Joint(string name) => Skeleton.Bones.Index().First(bone => bone.Item.Name == name).Index;

    private static double[] Numbers(Vector3 vector) => [vector.X, vector.Y, vector.Z];

    private static int Append<T>(List<T> list, T item)
    {
        list.Add(item);
        return list.Count - 1;
    }
}
