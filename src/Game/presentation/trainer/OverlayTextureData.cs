using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A picture to lay over a material's own; higher layers lie on top.</summary>
public class OverlayTextureData
{
    public int layer;
    public Texture texture;
}
