using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What a buff shows on its bearer and sounds like; its name is the buff's <c>fxName</c>. Effects of <see cref="activeUpdateRefs"/>
/// run as long as the buff; all others end by their own duration.
/// </summary>
public class BuffFXData : DataAsset
{
    public const string Label = "BuffFX";

    public List<BaseFXReference> activeEnterRefs = [];
    public AudioClipReference activeEnterSfxRef = new(null);
    public List<BaseFXReference> activeUpdateRefs = [];

    public List<BaseFXReference> activeStepRefs = [];
    public AudioClipReference activeStepSfxRef = new(null);

    public List<BaseFXReference> activeRefreshRefs = [];
    public AudioClipReference activeRefreshSfxRef = new(null);

    public List<BaseFXReference> activeExitRefs = [];
    public AudioClipReference endedSfxRef = new(null);

    /// <summary>Is played by the monster that dodged its damage.</summary>
    public AudioClipReference failedExecutionSfxRef = new(null);

    public List<NamedBaseFX> onCustomEventProduced = [];

    /// <summary>The objects that are made ahead of their first use.</summary>
    public List<AssetReference> GetAssetRefs()
    {
        List<AssetReference> references =
        [
            .. activeEnterRefs,
            .. activeUpdateRefs,
            .. activeStepRefs,
            .. activeRefreshRefs,
            .. activeExitRefs,
            .. onCustomEventProduced.Select(custom => custom.baseFXRef),
        ];
        return references.FindAll(reference => reference.IsSet);
    }
}
