using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The pictures from which a monster's portrait is coloured.</summary>
public class MonsterHeadAsset
{
    public Texture baseTexture;
    public Texture? colorMaskTexture;
    public Texture? lightingTexture;

    /// <summary>Decodes the pictures on other threads, so that the first portrait of a race holds up no frame.</summary>
    public Task Preload() => Texture.Preload(new[] { baseTexture, colorMaskTexture, lightingTexture }.OfType<Texture>());
}
