namespace MonsterFive.Engine;

/// <summary>How a sprite covers its rectangle.</summary>
public enum ImageType
{
    Simple = 0,

    /// <summary>Nine-slice: its borders keep their size, the rest stretches.</summary>
    Sliced = 1,

    /// <summary>Its borders keep their size, the rest is repeated.</summary>
    Tiled = 2,

    /// <summary>Shows a part of it, cut straight or radially.</summary>
    Filled = 3,
}
