namespace MonsterFive;

/// <summary>The codes by which the back end, the shop and the tables name the currencies.</summary>
public static class Currencies
{
    public const string Gold = "GC";
    public const string Gems = "GS";
    public const string RainbowStones = "RS";

    public static readonly string[] All = [Gold, Gems, RainbowStones];
}
