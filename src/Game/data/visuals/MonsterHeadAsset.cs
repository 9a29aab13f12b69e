using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The pictures from which a monster's portrait is coloured.</summary>
public class MonsterHeadAsset
{
    public Texture baseTexture;
    public Texture? colorMaskTexture;
    public Texture? lightingTexture;
}
