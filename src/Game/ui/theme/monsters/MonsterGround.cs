using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The background of a monster's picture: a light tint of its main attribute.</summary>
public static class MonsterGround
{
    /// <summary>Behind a monster that the player does not own.</summary>
    public static readonly BoxStyle Locked = new() { Top = Theme.NightHigher, Bottom = Theme.NightRaised };

    private static readonly BoxStyle[] All =
    [
        Make("E8E4DC", "B9B2A6"), Make("FFD9B8", "F2A26E"), Make("DDF5C8", "9CCB84"), Make("DDF5C8", "9CCB84"),
        Make("D6F6FF", "8CCFE8"), Make("FFE7BE", "E8B56C"), Make("E2DEF4", "A39CCB"), Make("FFF6C8", "EBCF6E"),
        Make("FFDDF2", "E59ACB"), Make("DADCFF", "959AE0"), Make("FFD6E8", "E08DB6"), Make("FFF3B8", "E8C845"),
        Make("FFD2CC", "E88A86"), Make("EADFD2", "B89F84"), Make("CFF7EC", "7CCBB8"), Make("E4DAFF", "AE9BE0"),
    ];

    /// <summary>Neutral for a race without a main attribute, and for one that is unknown.</summary>
    public static BoxStyle Of(MonsterDef.Attribute attribute) => All.ElementAtOrDefault((int)attribute) ?? All[0];

    private static BoxStyle Make(string top, string bottom) => new() { Top = Color.Hex(top), Bottom = Color.Hex(bottom) };
}
