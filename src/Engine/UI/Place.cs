using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Where an interface object lies in its parent, inside the parent's border.
/// </summary>
/// <param name="Hold">The share of its own size that lies at <paramref name="Position"/> from the anchor.</param>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Hold, Vector2 Position, Vector2 Size)
{
    private static readonly Vector2 Middle = new(0.5f);

    /// <summary>
    /// The point about which the object is scaled and turned, as a share of its size; by default its centre. Another pivot leaves the
    /// object where it is.
    /// </summary>
    public Vector2 Pivot { get; init; } = Middle;

    /// <summary>Covers the parent.</summary>
    public static readonly Place Fill = new(Vector2.Zero, Vector2.One, Middle, Vector2.Zero, Vector2.Zero);

    /// <summary>Pixels from the parent's upper left, y down, as the pictures count.</summary>
    public static Place At(float x, float y, float width = 0, float height = 0) =>
        HeldAt(Vector2.UnitY, new(x, -y), width, height);

    /// <summary>In the parent's centre.</summary>
    public static Place Centre(float width, float height) => HeldAt(Middle, Vector2.Zero, width, height);

    /// <summary>Beside the parent's centre, y up.</summary>
    public static Place Centre(float x, float y, float width, float height) => HeldAt(Middle, new(x, y), width, height);

    /// <summary>Right of the middle of the parent's upper edge, and down from it.</summary>
    public static Place Top(float x, float y, float width = 0, float height = 0) =>
        HeldAt(new(0.5f, 1), new(x, -y), width, height);

    /// <summary>Left of the parent's upper right corner, and down from it.</summary>
    public static Place TopRight(float x, float y, float width, float height) => HeldAt(Vector2.One, new(-x, -y), width, height);

    /// <summary>Right of the middle of the parent's lower edge, and up from it.</summary>
    public static Place Bottom(float x, float y, float width = 0, float height = 0) =>
        HeldAt(new(0.5f, 0), new(x, y), width, height);

    /// <summary>Covers the parent except for a margin at each side.</summary>
    public static Place Inset(float left, float top, float right, float bottom) =>
        Fill with { Position = new((left - right) / 2, (bottom - top) / 2), Size = new(-left - right, -top - bottom) };

    /// <summary>This place with a size, unless it has one: for widgets that know how large they are.</summary>
    public Place OrSize(float width, float height) =>
        Size == Vector2.Zero && AnchorMin == AnchorMax ? this with { Size = new(width, height) } : this;

    /// <summary>Its size, for widgets that work out the places of their parts from it.</summary>
    /// <exception cref="InvalidOperationException">It has none, or stretches with its parent.</exception>
    public (float Width, float Height) GetFixedSize() => AnchorMin == AnchorMax && Size is { X: > 0, Y: > 0 }
        ? (Size.X, Size.Y)
        : throw new InvalidOperationException("This widget needs a place with a width and a height");

    private static Place HeldAt(Vector2 share, Vector2 position, float width, float height) =>
        new(share, share, share, position, new(width, height));
}
