using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What a skill shows and sounds like, phase by phase; its name is the skill's <c>fxName</c>. Effects of the "Enter" and "Exit" lists
/// end by their own duration; all others run until the monster leaves its state.
/// </summary>
public class SkillFXData : DataAsset
{
    public const string Label = "SkillFX";

    public List<BaseFXReference> castEnterRefs = [];
    public AudioClipReference castEnterSfxRef = new(null);
    public List<BaseFXReference> castUpdateRefs = [];

    /// <summary>Is cut off when the cast ends.</summary>
    public AudioClipReference castUpdateSfxRef = new(null);
    public List<BaseFXReference> castExitRefs = [];

    public List<BaseFXReference> attackEnterRefs = [];
    public AudioClipReference attackEnterSfxRef = new(null);
    public List<BaseFXReference> attackUpdateRefs = [];
    public List<BaseFXReference> attackExitRefs = [];

    public List<BaseFXReference> onSuccessfulSkillExecutedRefs = [];
    public AudioClipReference successExecutionSfxRef = new(null);
    public List<BaseFXReference> onFailedSkillExecutedRefs = [];

    /// <summary>Is played by the monster that dodged.</summary>
    public AudioClipReference failedExecutionSfxRef = new(null);

    public List<NamedBaseFX> onCustomEventProduced = [];

    /// <summary>The objects that are made ahead of their first use.</summary>
    public virtual List<AssetReference> GetAssetRefs() => OnlySet(
    [
        .. castEnterRefs,
        .. castUpdateRefs,
        .. castExitRefs,
        .. attackEnterRefs,
        .. attackExitRefs,
        .. onFailedSkillExecutedRefs,
        .. onSuccessfulSkillExecutedRefs,
    ]);

    protected static List<AssetReference> OnlySet(List<AssetReference> references) => references.FindAll(reference => reference.IsSet);
}

/// <summary>The record of a skill that takes effect at once, wherever its target is.</summary>
public class InstaSkillFXData : SkillFXData;
