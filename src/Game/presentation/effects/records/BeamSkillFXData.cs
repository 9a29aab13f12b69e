using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The record of a beam. Its objects are only made ahead; the effects of its lists show them.</summary>
public class BeamSkillFXData : SkillFXData
{
    public AssetReference originPrefabRef = new(null);
    public AssetReference bodyPrefabRef = new(null);
    public AssetReference headPrefabRef = new(null);
    public AssetReference headCollidingPrefabRef = new(null);

    public override List<AssetReference> GetAssetRefs() =>
        OnlySet([.. base.GetAssetRefs(), originPrefabRef, bodyPrefabRef, headPrefabRef, headCollidingPrefabRef]);
}
