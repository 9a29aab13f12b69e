namespace MonsterFive.Engine;

/// <summary>How a sprite covers its rectangle.</summary>
public enum ImageType
{
    Simple = 0,

    /// <summary>Its borders keep their size, the rest stretches.</summary>
    Sliced = 1,

    /// <summary>Its borders keep their size, the rest is repeated.</summary>
    Tiled = 2,

    /// <summary>Shows a share of it, cut straight or like a clock.</summary>
    Filled = 3,
}
