using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// An image whose borders, tiles and natural size grow with <see cref="Image.PixelScale"/>. The engine's image does the work.
/// </summary>
public sealed class ScalableImage : Image
{
    /// <summary>Pixels of the sprite on one unit of the screen.</summary>
    public float pixelsPerUnit => 1 / PixelScale;

    /// <summary>The hit test's threshold, counted from opaque.</summary>
    public float eventAlphaThreshold { get => 1 - AlphaHitTestMinimumThreshold; set => AlphaHitTestMinimumThreshold = 1 - value; }
}
