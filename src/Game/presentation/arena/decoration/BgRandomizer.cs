using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The backgrounds that a scene offers.</summary>
public class BgRandomizer : Component
{
    public Texture[] textures = [];

    /// <summary>Only checks that there is such a background.</summary>
    public void Init(int index)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, textures.Length);
    }
}
