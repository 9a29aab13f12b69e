using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>How an attribute shows in effects.</summary>
/// <param name="Picture">What it throws, among the pictures of effects.</param>
public sealed record AttributeLook(Color Color, string Picture)
{
    private static readonly AttributeLook[] All =
    [
        new(Color.Hex("D8D0C0"), "burst"), new(Color.Hex("F0642C"), "flame"), new(Color.Hex("3C8CF0"), "drop"), new(Color.Hex("5CB848"), "leaf"),
        new(Color.Hex("A8E0E8"), "puff"), new(Color.Hex("F0B054"), "crumb"), new(Color.Hex("7038A0"), "blot"), new(Color.Hex("FFF0A0"), "star"),
        new(Color.Hex("F078C8"), "star"), new(Color.Hex("5058C8"), "star"), new(Color.Hex("E060A0"), "burst"), new(Color.Hex("FFD820"), "burst"),
        new(Color.Hex("C03838"), "burst"), new(Color.Hex("A08060"), "stone"), new(Color.Hex("40D0B0"), "puff"), new(Color.Hex("98B020"), "leaf"),
    ];

    /// <summary>The colour at its brightest, for what shines by itself. Dark ones would look like holes.</summary>
    public Color Light { get; } = Brighten(Color);

    /// <summary>The picture's upper end trails behind it.</summary>
    public bool HasTail => Picture is "flame" or "drop";

    public static AttributeLook Of(MonsterDef.Attribute attribute) => All[(int)attribute];

    private static Color Brighten(Color color)
    {
        var strongest = Math.Max(color.R, Math.Max(color.G, color.B));
        return Color.Lerp(new(color.R / strongest, color.G / strongest, color.B / strongest), Color.White, 0.2f);
    }
}
