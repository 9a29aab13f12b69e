namespace MonsterFive.Engine;

/// <summary>What particles and trails share: a picture that either covers what lies behind it or adds its light to it.</summary>
public abstract class EffectRenderer : Renderer
{
    private static readonly Material Covering = new("Effect");
    private static readonly Material Shining = new("Effect");

    static EffectRenderer() => Shining.Set("_Additive", 1);

    /// <summary>None: plain colour.</summary>
    public Texture? Texture { get; set; }

    public bool IsAdditive { get; init; }

    private protected override Texture? Picture => Texture;

    private protected override Material CommonMaterial => IsAdditive ? Shining : Covering;
}
