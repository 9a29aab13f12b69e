using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A buff's icon, which darkens from above as its time runs out.</summary>
public sealed class BuffFace(Image icon, Image dark) : UIComponent
{
    private static readonly Color Shade = new(0.45f, 0.45f, 0.45f);

    public Sprite? Icon
    {
        get => icon.Sprite;
        set => icon.Sprite = dark.Sprite = value;
    }

    public RichText Level { get; init; }

    /// <summary>Share of its time that is left.</summary>
    public float Rest { get => icon.FillAmount; set => icon.FillAmount = value; }

    protected override void OnWake()
    {
        dark.Color = Shade;
        icon.Type = ImageType.Filled;
        icon.FillMethod = FillMethod.Vertical;
    }
}
