namespace MonsterFive.Engine;

/// <summary>The base of particles and trails: a picture that either covers what lies behind it or adds its light to it.</summary>
public abstract class EffectRenderer : Renderer
{
    private static readonly Material Covering = CreateMaterial(additive: 0);
    private static readonly Material Shining = CreateMaterial(additive: 1);

    /// <summary>None: plain colour.</summary>
    public Texture? Texture { get; set; }

    public bool IsAdditive { get; init; }

    private protected override Texture? Picture => Texture;

    private protected override Material CommonMaterial => IsAdditive ? Shining : Covering;

    private static Material CreateMaterial(float additive)
    {
        var material = new Material("Effect");
        material.Set("_Additive", additive);
        // Whoever tints an effect reads its own colour first.
        material.Set("_TintColor", Color.White);
        return material;
    }
}
