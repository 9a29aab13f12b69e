using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Scrolls the repeating texture of a raw image sideways.</summary>
public sealed class UIScrollImageUVs : UIComponent
{
    /// <summary>Widths of the texture a second.</summary>
    public float uvScrollSpeed = -0.5f;

    /// <summary>Left out, the one on its object.</summary>
    public RawImage RawImage { get => field ??= Object.Get<RawImage>()!; init; }

    protected override void OnStep()
    {
        var rect = RawImage.UvRect;
        RawImage.UvRect = rect with { X = rect.X + uvScrollSpeed * Clock.FrameTime };
    }
}
