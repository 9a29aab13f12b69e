using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// How a button looks in each of its states. One that is not interactable is grey or, among tabs, the chosen one.
/// </summary>
public sealed record ButtonStyle(ButtonLook Normal, ButtonLook Hovered, ButtonLook Pressed, ButtonLook Off)
{
    private const float HoverLight = 1.08f;
    private const float HoverStrength = 0.05f;

    private static readonly Color OffOutline = Color.Hex("6E668C");

    private static readonly BoxStyle Shape = new()
    {
        Radius = 24, Border = 5, BorderColor = Theme.Ink, GradientEnd = 0.62f, Lip = 9, Shine = 4, ShineColor = Color.White.WithAlpha(0.55f),
        Drop = 7, DropColor = Theme.NightInk.WithAlpha(0.35f),
    };

    private static readonly BoxStyle BigShape = Shape with
    {
        Radius = 36, Border = 7, Lip = 15, Shine = 6, ShineColor = Color.White.WithAlpha(0.6f),
        Drop = 10, DropColor = Theme.NightInk.WithAlpha(0.45f),
    };

    /// <summary>The one thing to do.</summary>
    public static readonly ButtonStyle Press = Make(Shape, "FFC352", Theme.Press, "D46A05");

    public static readonly ButtonStyle Yes = Make(Shape, "74F0BC", Theme.Yes, "1B9C66");

    public static readonly ButtonStyle Danger = Make(Shape, "FF8CA3", Theme.Danger, "B01F49");

    /// <summary>All the rest.</summary>
    public static readonly ButtonStyle Calm = Make(Shape, "8E82DC", Theme.Calm, "453A8E");

    public static readonly ButtonStyle Big = Make(BigShape, "FFC352", Theme.Press, "D46A05");

    /// <summary>A small green one inside something else.</summary>
    public static readonly ButtonStyle Small = Make(Shape with
    {
        Radius = 18, Border = 4, GradientEnd = 0.62f, Lip = 6, Shine = 3, ShineColor = Color.White.WithAlpha(0.5f), Drop = 0,
    }, "74F0BC", Theme.Yes, "1B9C66");

    /// <summary>Nothing but its picture.</summary>
    public static readonly ButtonStyle Bare = new(Labelled(new()), Labelled(new()), Labelled(new()), Labelled(new()));

    /// <summary>Stands on a panel; the chosen one joins it.</summary>
    public static readonly ButtonStyle Tab = Chosen(
        new()
        {
            Radius = new(22, 22, 0, 0), Border = 5, BorderColor = Theme.Ink, OpenSide = BoxSide.Bottom,
            Top = Color.Hex("8E82DC"), Bottom = Theme.Calm, Shine = 4, ShineColor = Color.White.WithAlpha(0.35f),
        },
        new()
        {
            Radius = new(22, 22, 0, 0), Border = 5, BorderColor = Theme.Ink, OpenSide = BoxSide.Bottom,
            Fill = Theme.Paper, Shine = 5, ShineColor = Color.White,
        });

    /// <summary>A choice on a page, where there are tabs above it already.</summary>
    public static readonly ButtonStyle Choice = Calm with { Off = new(new()
    {
        Radius = 24, Border = 5, BorderColor = Theme.Ink, Top = Color.Hex("FFF8E8"), Bottom = Theme.Paper, Shine = 6, ShineColor = Theme.PaperEdge,
    }, Theme.Ink, Color.Clear, Theme.GoodNewsOnPaper) };

    /// <summary>One of the main tabs, which grow out of the screen's left edge.</summary>
    public static readonly ButtonStyle Main = Chosen(
        new()
        {
            Radius = new(0, 28, 28, 0), Border = 5, BorderColor = Theme.Ink, OpenSide = BoxSide.Left,
            Top = Theme.NightHighest, Bottom = Theme.NightHigher, Shine = 4, ShineColor = Color.Hex("8C82D0"), Lip = 8, LipColor = Theme.NightRaised,
            Drop = 7, DropColor = Theme.NightInk.WithAlpha(0.35f),
        },
        new()
        {
            Radius = new(0, 28, 28, 0), Border = 5, BorderColor = Theme.Ink, OpenSide = BoxSide.Left,
            Top = Color.Hex("FFF8E8"), Bottom = Theme.Paper, Shine = 5, ShineColor = Color.White, Lip = 9, LipColor = Theme.PaperEdge,
            Drop = 7, DropColor = Theme.NightInk.WithAlpha(0.35f),
        });

    /// <summary>The same with rounder or straighter corners.</summary>
    public ButtonStyle WithRadius(float radius) =>
        new(Round(Normal, radius), Round(Hovered, radius), Round(Pressed, radius), Round(Off, radius));

    public ButtonLook Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Off => Off,
        _ => Normal,
    };

    private static ButtonStyle Make(BoxStyle shape, string light, Color color, string lip)
    {
        var normal = shape with { Top = Color.Hex(light), Bottom = color, LipColor = Color.Hex(lip) };
        var pressed = shape with
        {
            Fill = color, Lip = 3, LipColor = normal.LipColor, Shine = 5, ShineColor = Color.Black.WithAlpha(0.15f), Drop = 0,
        };
        var off = shape with
        {
            Top = Color.Hex("C4BED6"), Bottom = Color.Hex("ADA6C4"), LipColor = Color.Hex("8C84A8"), Lip = 5,
            Shine = 0, Drop = 0, BorderColor = OffOutline,
        };
        return new(Labelled(normal), Labelled(Lighten(normal)), Labelled(pressed), new(off, Color.White, OffOutline, Color.White));
    }

    private static ButtonStyle Chosen(BoxStyle other, BoxStyle chosen) =>
        new(Labelled(other), Labelled(Lighten(other)), Labelled(other), new(chosen, Theme.Ink, Color.Clear, Theme.GoodNewsOnPaper));

    private static ButtonLook Labelled(BoxStyle box) => new(box, Color.White, Theme.Ink, Theme.GoodNews);

    private static BoxStyle Lighten(BoxStyle box) =>
        box with { Top = Lighten(box.Top), Bottom = Lighten(box.Bottom), LipColor = Lighten(box.LipColor) };

    private static Color Lighten(Color color)
    {
        var grey = color.ToGrey();
        return new(Lighten(color.R, grey.R), Lighten(color.G, grey.R), Lighten(color.B, grey.R), color.A);
    }

    private static float Lighten(float part, float grey) => (part + (part - grey) * HoverStrength) * HoverLight;

    private static ButtonLook Round(ButtonLook look, float radius) => look with { Box = look.Box with { Radius = radius } };
}
