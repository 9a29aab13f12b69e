using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Makes one skinned mesh of many.</summary>
public static class MeshCombiner
{
    /// <param name="atlas">Holds the main pictures of all sources.</param>
    /// <returns>Null if there is nothing or too much to combine, or a source has no main picture.</returns>
    public static SkinnedMeshRenderer? Combine(IReadOnlyList<SkinnedMeshRenderer> sources, TextureAtlas atlas)
    {
        if (sources.Sum(source => source.Mesh.Vertices.Length) is 0 or > ushort.MaxValue)
            return null;
        var bones = sources.SelectMany(GetBones).Distinct().ToList();
        List<SkinnedVertex> vertices = [];
        List<int> triangles = [];
        foreach (var source in sources)
        {
            if (source.Material.GetTexture("_MainTex") is not { } picture)
                return null;
            var first = vertices.Count;
            var boneNumbers = GetBones(source).Select(bone => bones.IndexOf(bone)).ToArray();
            triangles.AddRange(source.Mesh.Triangles.Select(corner => first + corner));
            vertices.AddRange(source.Mesh.Vertices.Select(vertex => vertex with
            {
                Uv = atlas.MapUv(picture, vertex.Uv),
                First = boneNumbers[vertex.First],
                Second = boneNumbers[vertex.Second],
            }));
        }
        var mesh = new SkinnedMesh([.. vertices], [.. triangles], [.. bones.Select(bone => bone.BindPose)]);
        return new(mesh, [.. bones.Select(bone => bone.Node)]);
    }

    private static IEnumerable<(SceneObject Node, Matrix4x4 BindPose)> GetBones(SkinnedMeshRenderer source) =>
        source.Bones.Zip(source.Mesh.BindPoses);
}
