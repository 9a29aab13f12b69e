/*
 * Gathers a monster's sprite, mask and lighting texture in one value, so that they are exchanged
 * together. ShownBy reads them from a renderer that must already have a sprite, and ShowOn writes
 * them to one.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The pictures from which the monster shader makes a coloured monster.</summary>
internal sealed record MonsterDrawing(Sprite Sprite, Texture? Mask, Texture? Lighting)
{
    private const string MaskName = "_colorMaskTexture";
    private const string LightingName = "_lightingTexture";

    /// <summary>Null if it shows no eyes.</summary>
    public ClosedEyes? ClosedEyes { get; } = ClosedEyes.Of(Sprite.Texture);

    public IEnumerable<Texture> Pictures =>
        new[] { Sprite.Texture, Mask, Lighting, ClosedEyes?.Picture, ClosedEyes?.Mask }.OfType<Texture>();

    public static MonsterDrawing ShownBy(SpriteRenderer renderer) =>
        new(renderer.Sprite!, renderer.Material.GetTexture(MaskName), renderer.Material.GetTexture(LightingName));

    public void ShowOn(SpriteRenderer renderer)
    {
        // Mask and lighting are written even when null, because skipping them would leave those of
        // the drawing shown before.
        renderer.Sprite = Sprite;
        renderer.Material.Set("_MainTex", Sprite.Texture);
        renderer.Material.Set(MaskName, Mask);
        renderer.Material.Set(LightingName, Lighting);
    }

    /// <inheritdoc cref="Texture.Preload(IEnumerable{Texture})"/>
    public Task Preload() => Texture.Preload(Pictures);
}
