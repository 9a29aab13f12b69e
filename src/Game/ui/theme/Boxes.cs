using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The shapes of panels, bars and small things. Buttons have theirs in <see cref="ButtonStyle"/>.</summary>
public static class Boxes
{
    private const float Round = Corners.Round;

    private static readonly Color LightEdge = Color.Hex("FFFFFF73");

    /// <summary>A page of paper, or a popup.</summary>
    public static readonly BoxStyle Panel = new()
    {
        Radius = 28, Border = 6, BorderColor = Theme.Ink, Fill = Theme.Paper, Lip = 10, LipColor = Theme.PaperShade,
        Shine = 5, ShineColor = Color.White, Drop = 10, DropColor = Theme.DropShadow,
    };

    /// <summary>Something on a panel that stands out.</summary>
    public static readonly BoxStyle Card = new()
    {
        Radius = 22, Border = 4, BorderColor = Theme.Ink, Fill = Color.Hex("FFFBF0"), Lip = 7, LipColor = Theme.PaperShade,
    };

    /// <summary>The highlighted card among others.</summary>
    public static readonly BoxStyle ChosenCard = Card with
    {
        Top = Color.Hex("FFF0B8"), Bottom = Color.Hex("FFD970"), LipColor = Color.Hex("F0B63C"),
    };

    /// <summary>A place on a panel to put things in.</summary>
    public static readonly BoxStyle Well = new()
    {
        Radius = 22, Border = 4, BorderColor = Color.Hex("C9AC74"), Fill = Theme.PaperShade, Shine = 6, ShineColor = Color.Hex("E8D0A2"),
    };

    /// <summary>A panel of the night.</summary>
    public static readonly BoxStyle Dark = new()
    {
        Radius = 24, Border = 5, BorderColor = Theme.NightInk, Top = Theme.NightHigher, Bottom = Theme.NightRaised,
        Shine = 3, ShineColor = Theme.NightEdge, Lip = 6, LipColor = Color.Hex("211D44"),
        Drop = 8, DropColor = Theme.NightInk.WithAlpha(0.33f),
    };

    /// <summary>A row in a list on a panel.</summary>
    public static readonly BoxStyle DarkRow = Dark with { Border = 4, Drop = 0 };

    /// <summary>Lets the scenery shine through.</summary>
    public static readonly BoxStyle Glass = new() { Radius = 24, Fill = Theme.Night.WithAlpha(0.83f) };

    /// <summary>The background of a short text on scenery.</summary>
    public static readonly BoxStyle Pill = new() { Radius = Round, Fill = Theme.NightInk.WithAlpha(0.7f) };

    public static readonly BoxStyle Counter = new()
    {
        Radius = Round, Border = 4, BorderColor = Theme.NightInk, Fill = Theme.Night.WithAlpha(0.88f),
    };

    /// <summary>An empty slot on the night.</summary>
    public static readonly BoxStyle Slot = new()
    {
        Radius = 26, Border = 5, BorderColor = Theme.NightEdge, Fill = Color.Hex("1A173480"), IsDashed = true,
    };

    public static readonly BoxStyle Bar = new() { Radius = Round, Border = 4, BorderColor = Theme.Ink, Fill = Theme.NightSunken };

    public static readonly BoxStyle BarFill = new()
    {
        Radius = new(Round, 8, 8, Round), Fill = Color.White,
        Lip = 7, LipColor = Color.Black.WithAlpha(0.18f), Shine = 5, ShineColor = LightEdge,
    };

    /// <summary>What a bar has lost a moment ago.</summary>
    public static readonly BoxStyle BarTrail = new() { Radius = new(0, 8, 8, 0), Fill = Color.Hex("FFE9A0") };

    public static readonly BoxStyle Badge = new()
    {
        Radius = Round, Border = 4, BorderColor = Theme.Ink, Fill = Theme.Danger, Shine = 3, ShineColor = Color.White.WithAlpha(0.4f),
    };

    /// <summary>Carries a price or a cost at the edge of something.</summary>
    public static readonly BoxStyle Chip = new() { Radius = Round, Border = 4, BorderColor = Theme.Ink, Fill = Theme.Paper };

    /// <summary>Around a portrait.</summary>
    public static readonly BoxStyle Frame = new() { Radius = 26, Border = 6, BorderColor = Theme.Ink, Fill = Theme.NightHigher };

    public static readonly BoxStyle Input = new()
    {
        Radius = 20, Border = 5, BorderColor = Theme.Ink, Fill = Color.White, Shine = 6, ShineColor = Color.Hex("E4DCF2"),
    };

    public static readonly BoxStyle SwitchGround = new()
    {
        Radius = Round, Border = 5, BorderColor = Theme.Ink, Fill = Color.Hex("8C84A8"),
        Shine = 6, ShineColor = Color.Black.WithAlpha(0.18f),
    };

    public static readonly BoxStyle Knob = new()
    {
        Radius = Round, Border = 5, BorderColor = Theme.Ink, Fill = Color.White, Lip = 6, LipColor = Color.Hex("D5CDEB"),
    };

    /// <summary>The round background of a tick.</summary>
    public static readonly BoxStyle Disc = new() { Radius = Round, Border = 5, BorderColor = Theme.Ink, Fill = Color.White };

    /// <summary>The one offer of the shop. <see cref="OfferFace"/> lets it glow.</summary>
    public static readonly BoxStyle Offer = new()
    {
        Radius = 34, Border = 7, BorderColor = Theme.Ink, Top = Color.Hex("FFE58A"), Bottom = Theme.Press, GradientEnd = 0.45f,
        Shine = 6, ShineColor = Color.White.WithAlpha(0.65f), Drop = 10, DropColor = Theme.DropShadow,
    };

    public static readonly BoxStyle OfferGlow = new()
    {
        Radius = new(0, 0, 27, 27), Top = Color.Hex("E0486A00"), Bottom = Color.Hex("E0486A"),
    };

    /// <summary>A monster's cell.</summary>
    public static readonly BoxStyle Cell = new()
    {
        Radius = 26, Border = 5, BorderColor = Theme.Ink, Top = Color.Hex("4A4288"), Bottom = Color.Hex("37306C"),
        Drop = 7, DropColor = Theme.DropShadow,
    };

    /// <summary>The shadow below a standing monster, squashed to an ellipse.</summary>
    public static readonly BoxStyle Shadow = new() { Radius = Round, Fill = Theme.Night.WithAlpha(0.3f) };

    /// <summary>Heads the players of an arena.</summary>
    public static readonly BoxStyle Arena = new()
    {
        Radius = 18, Border = 4, BorderColor = Theme.Ink, Top = Color.Hex("5CC8B0"), Bottom = Color.Hex("35A08A"),
    };

    /// <summary>Behind a skill that is being prepared.</summary>
    public static readonly BoxStyle Cast = new()
    {
        Radius = new(0, 20, 20, 0), Border = 4, BorderColor = Theme.Ink, Fill = Theme.Night.WithAlpha(0.9f),
    };
}
