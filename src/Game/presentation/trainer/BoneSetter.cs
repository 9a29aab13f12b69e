using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Binds skinned meshes to another skeleton by the names of their bones.</summary>
public static class BoneSetter
{
    /// <summary>Of two bones with one name the first counts.</summary>
    public static Dictionary<string, SceneObject> GetBoneMap(SkinnedMeshRenderer srenderer) =>
        srenderer.Bones.DistinctBy(bone => bone.Name).ToDictionary(bone => bone.Name);

    /// <summary>Bones that the map does not name stay.</summary>
    public static void SetBones(SkinnedMeshRenderer srenderer, Dictionary<string, SceneObject> boneMap) =>
        srenderer.Bones = [.. srenderer.Bones.Select(bone => boneMap.GetValueOrDefault(bone.Name, bone))];
}
