using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The game's colours, shapes and letters: warm paper on a deep night, thick ink lines, and orange for the one thing to press.
/// </summary>
public static class Theme
{
    public static readonly Color Night = Color.Hex("1E1B3A");
    public static readonly Color NightSunken = Color.Hex("1A1734");
    public static readonly Color NightRaised = Color.Hex("2B2654");
    public static readonly Color NightHigher = Color.Hex("3B3570");
    public static readonly Color NightHighest = Color.Hex("544C96");

    /// <summary>Light edges on the night.</summary>
    public static readonly Color NightEdge = Color.Hex("6F66B4");

    /// <summary>Lines and shadows on the night.</summary>
    public static readonly Color NightInk = Color.Hex("14112B");

    /// <summary>Below panels and cells.</summary>
    public static readonly Color DropShadow = NightInk.WithAlpha(0.4f);

    /// <summary>Outlines, and text on paper.</summary>
    public static readonly Color Ink = Color.Hex("2A2348");

    public static readonly Color Paper = Color.Hex("FFF4DC");
    public static readonly Color PaperLight = Color.Hex("FFF8E8");
    public static readonly Color PaperShade = Color.Hex("F6E3BD");
    public static readonly Color PaperEdge = Color.Hex("DFC490");

    public static readonly Color Press = Color.Hex("FF9F1C");
    public static readonly Color Yes = Color.Hex("3DDC97");
    public static readonly Color Danger = Color.Hex("EF476F");
    public static readonly Color Calm = Color.Hex("6A5DC0");

    public static readonly Color Gold = Color.Hex("FFCA49");
    public static readonly Color Gems = Color.Hex("5DBDFB");
    public static readonly Color Energy = Color.Hex("2A9EF5");
    public static readonly Color Candy = Color.Hex("E0609A");
    public static readonly Color Health = Yes;

    /// <summary>The opponent's health.</summary>
    public static readonly Color Foe = Color.Hex("FF5C7A");

    /// <summary>For amounts of fame.</summary>
    public static readonly Color Fame = Color.Hex("FFB3C9");

    /// <summary>Secondary text on the night.</summary>
    public static readonly Color Soft = Color.Hex("CFC8F0");

    /// <summary>Secondary text on paper.</summary>
    public static readonly Color Dim = Color.Hex("6B5E8E");

    /// <summary>Good, bad and pending states on the night.</summary>
    public static readonly Color GoodNews = Color.Hex("6FF0B4");
    public static readonly Color BadNews = Color.Hex("FF8CA3");
    public static readonly Color Waiting = Color.Hex("FFE15A");

    public static readonly Color GoodNewsOnPaper = Color.Hex("12915C");
    public static readonly Color BadNewsOnPaper = Color.Hex("E0325C");

    /// <summary>What belongs to turbo skills, on paper.</summary>
    public static readonly Color TurboOnPaper = Color.Hex("D46A05");

    /// <summary>The price of what the player cannot pay.</summary>
    public static readonly Color TooExpensive = Color.Hex("FF6B81");

    /// <summary>Across the top of a popup.</summary>
    public static readonly Place TitlePlace = new(new(0, 1), new(1, 1), new(0.5f, 1), new(0, -28), new(-120, 64));

    /// <summary>Headings, labels and numbers.</summary>
    public static Font HeadingFont => Assets.Get<Font>("Fonts/LilitaOne")!;

    public static Font TextFont => Assets.Get<Font>("Fonts/Baloo2")!;
}
