using MonsterFive.Engine;

namespace MonsterFive;

public partial class TrainerView3D
{
    private const string RightAgePivot = "Eyes/RightEyeLocation/AgePivot";
    private const string LeftAgePivot = "Eyes/LeftEyeLocation/AgePivot";

    public BoneScaleSet adultBoneScaleSet;
    public BoneScaleSet kidBoneScaleSet;

    private Dictionary<SceneObject, float> _kidBoneScales = [];
    private Dictionary<SceneObject, float> _adultBoneScales = [];
    private float _kidEyesScale = 1;
    private float _adultKidBlendFactor;

    /// <summary>From 0, adult, to 1, kid.</summary>
    public float AdultKidBlendFactor
    {
        get => _adultKidBlendFactor;
        set
        {
            _adultKidBlendFactor = value;
            ApplyBonesAgeScale();
            ApplyFacialAgeScale();
        }
    }

    /// <summary>Records the present proportions as the kid's.</summary>
    public void SaveKidBoneScales()
    {
        _kidBoneScales = Record(kidBoneScaleSet);
        _kidEyesScale = kidBoneScaleSet.eyesScale;
    }

    /// <summary>Records the present proportions as the adult's.</summary>
    public void SaveAdultBoneScales() => _adultBoneScales = Record(adultBoneScaleSet);

    internal static void TraverseHierarchyAndSaveScale(
        SceneObject root, Dictionary<SceneObject, float> boneScales, BoneScaleSet boneScaleAsset)
    {
        boneScales[root] = root.LocalScale.X;
        boneScaleAsset.boneScales.Add(new() { boneName = root.Name, boneScale = root.LocalScale.X });
        foreach (var child in root.Children)
            TraverseHierarchyAndSaveScale(child, boneScales, boneScaleAsset);
    }

    internal void ApplyBonesAgeScale()
    {
        foreach (var (bone, adult) in _adultBoneScales)
            bone.LocalScale = new(MathX.Lerp(adult, _kidBoneScales.GetValueOrDefault(bone, adult), _adultKidBlendFactor));
    }

    internal void ApplyFacialAgeScale()
    {
        if (faceTransform.Find(RightAgePivot) is { } right && faceTransform.Find(LeftAgePivot) is { } left)
            right.LocalScale = left.LocalScale = new(MathX.Lerp(1, _kidEyesScale, _adultKidBlendFactor));
    }

    private void ReadBoneScales()
    {
        _kidBoneScales = Resolve(kidBoneScaleSet);
        _adultBoneScales = Resolve(adultBoneScaleSet);
        if (kidBoneScaleSet.eyesScale != 0)
            _kidEyesScale = kidBoneScaleSet.eyesScale;
    }

    /// <summary>A recorded set also names the nodes of the eyes, which are no bones.</summary>
    private Dictionary<SceneObject, float> Resolve(BoneScaleSet set)
    {
        var scales = new Dictionary<SceneObject, float>();
        foreach (var pair in set.boneScales ?? [])
        {
            if (_referenceBoneMap.TryGetValue(pair.boneName, out var bone))
                scales[bone] = pair.boneScale;
        }
        return scales;
    }

    private Dictionary<SceneObject, float> Record(BoneScaleSet set)
    {
        var scales = new Dictionary<SceneObject, float>();
        set.boneScales = [];
        TraverseHierarchyAndSaveScale(rigRoot, scales, set);
        set.eyesScale = faceTransform.Find(RightAgePivot)?.LocalScale.X ?? 1;
        return scales;
    }
}
