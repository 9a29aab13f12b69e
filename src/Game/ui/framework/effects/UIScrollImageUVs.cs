using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Scrolls the repeating texture of a raw image horizontally.</summary>
public sealed class UIScrollImageUVs : UIComponent
{
    /// <summary>Texture widths a second.</summary>
    public float uvScrollSpeed = -0.5f;

    /// <summary>By default the one on its object.</summary>
    public RawImage RawImage { get => field ??= Object.Get<RawImage>()!; init; }

    protected override void OnStep()
    {
        var rect = RawImage.UvRect;
        RawImage.UvRect = rect with { X = rect.X + uvScrollSpeed * Clock.FrameTime };
    }
}
