using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An image that supplies no texture.</summary>
public sealed class NonDrawingImage : Image
{
    public override Texture? MainTexture => null;
}
