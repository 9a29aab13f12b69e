using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The record of a skill that runs to its target.</summary>
public class MeleeSkillFXData : SkillFXData
{
    public List<BaseFXReference> moveEnterRefs = [];
    public List<BaseFXReference> moveUpdateRefs = [];

    /// <summary>Is cut off when the run ends.</summary>
    public AudioClipReference moveUpdateSfxRef = new(null);
    public List<BaseFXReference> moveExitRefs = [];

    public override List<AssetReference> GetAssetRefs() =>
        OnlySet([.. base.GetAssetRefs(), .. moveEnterRefs, .. moveUpdateRefs, .. moveExitRefs]);
}
