using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A part of a texture with a name, a pivot and borders that do not stretch.</summary>
public sealed class Sprite : IUnloadable
{
    public const float PixelsPerUnit = 100;

    public Sprite(string name, Texture texture, Rect? rect = null, Vector2? pivot = null, SpriteBorder border = default)
    {
        Name = name;
        Texture = texture;
        Rect = rect ?? new Rect(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new Vector2(0.5f);
        Border = border;
    }

    public string Name { get; set; }

    public Texture Texture { get; }

    /// <summary>The part of the texture that it shows, in pixels from the lower left.</summary>
    public Rect Rect { get; }

    /// <summary>As a share of width and height.</summary>
    public Vector2 Pivot { get; }

    public SpriteBorder Border { get; }

    public Vector2 Size => Rect.Size;

    /// <summary>Where it lies around its pivot, in units of the world.</summary>
    public Rect LocalRect => new(-Pivot.X * Rect.Width / PixelsPerUnit, -Pivot.Y * Rect.Height / PixelsPerUnit,
        Rect.Width / PixelsPerUnit, Rect.Height / PixelsPerUnit);

    public Bounds Bounds => new(new Vector3(LocalRect.Centre, 0), new Vector3(LocalRect.Size, 0));

    public Rect Uv => new(Rect.X / Texture.Width, Rect.Y / Texture.Height, Rect.Width / Texture.Width, Rect.Height / Texture.Height);

    public void Unload() => Texture.Unload();
}
