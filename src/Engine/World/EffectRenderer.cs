namespace MonsterFive.Engine;

/// <summary>The base of particles and trails: a picture with alpha or additive blending.</summary>
public abstract class EffectRenderer : Renderer
{
    private static readonly Material Covering = CreateMaterial(additive: 0);
    private static readonly Material Shining = CreateMaterial(additive: 1);

    /// <summary>Null for plain colour.</summary>
    public Texture? Texture { get; set; }

    public bool IsAdditive { get; init; }

    private protected override Texture? Picture => Texture;

    private protected override Material CommonMaterial => IsAdditive ? Shining : Covering;

    private static Material CreateMaterial(float additive)
    {
        var material = new Material("Effect");
        material.Set("_Additive", additive);
        // Code that tints an effect reads this colour first.
        material.Set("_TintColor", Color.White);
        return material;
    }
}
