namespace MonsterFive.Engine;

/// <summary>The nine-slice border: pixels at each side of a sprite that keep their size when it is stretched.</summary>
public readonly record struct SpriteBorder(float Left, float Bottom, float Right, float Top)
{
    public bool IsNone => this == default;
}
