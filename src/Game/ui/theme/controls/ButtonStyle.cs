/*
 * Defines the shared button styles, each a set of four looks, from which ButtonFace picks one
 * through Of. Make derives the looks of ordinary buttons from a shape and a palette, while Chosen
 * builds tabs, whose Off look marks the chosen one. Static fields are initialised from top to
 * bottom, so shapes and palettes must stay above the styles that use them. A style is not changed
 * after that: variants such as Choice or WithRadius are copies.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// How a button looks in each of its states. One that is not interactable is grey or, among tabs, the chosen one.
/// </summary>
public sealed record ButtonStyle(ButtonLook Normal, ButtonLook Hovered, ButtonLook Pressed, ButtonLook Off)
{
    private const float HoverLight = 1.08f;
    private const float HoverStrength = 0.05f;

    /// <summary>
    /// Make reads this while the styles below are being initialised, so it has to come before them.
    /// </summary>
    private static readonly Color OffOutline = Color.Hex("6E668C");

    private static readonly Palette Orange = new(Color.Hex("FFC352"), Theme.Press, Color.Hex("D46A05"));
    private static readonly Palette Green = new(Color.Hex("74F0BC"), Theme.Yes, Color.Hex("1B9C66"));
    private static readonly Palette Red = new(Color.Hex("FF8CA3"), Theme.Danger, Color.Hex("B01F49"));
    private static readonly Palette Violet = new(Color.Hex("8E82DC"), Theme.Calm, Color.Hex("453A8E"));

    private static readonly BoxStyle Shape = new()
    {
        Radius = 24, Border = 5, BorderColor = Theme.Ink, GradientEnd = 0.62f, Lip = 9,
        Shine = 4, ShineColor = Color.White.WithAlpha(0.55f), Drop = 7, DropColor = Theme.NightInk.WithAlpha(0.35f),
    };

    /// <summary>
    /// Border colour and gradient end still come from Shape, so a change there reaches this one and
    /// SmallShape too.
    /// </summary>
    private static readonly BoxStyle BigShape = Shape with
    {
        Radius = 36, Border = 7, Lip = 15, Shine = 6, ShineColor = Color.White.WithAlpha(0.6f),
        Drop = 10, DropColor = Theme.NightInk.WithAlpha(0.45f),
    };

    private static readonly BoxStyle SmallShape = Shape with
    {
        Radius = 18, Border = 4, Lip = 6, Shine = 3, ShineColor = Color.White.WithAlpha(0.5f), Drop = 0,
    };

    private static readonly BoxStyle TabShape = new()
    {
        Radius = new(22, 22, 0, 0), Border = 5, BorderColor = Theme.Ink,
    };

    /// <summary>
    /// The open side and the square corners are on the left, where the tab meets the screen's edge.
    /// The shadow is taken from Shape so that both stay alike.
    /// </summary>
    private static readonly BoxStyle MainTabShape = new()
    {
        Radius = new(0, 28, 28, 0), Border = 5, BorderColor = Theme.Ink, OpenSide = BoxSide.Left,
        Drop = Shape.Drop, DropColor = Shape.DropColor,
    };

    /// <summary>
    /// Radius and border equal those of Shape, so the outline of a Choice does not jump when it
    /// becomes the chosen one.
    /// </summary>
    private static readonly BoxStyle ChosenChoice = new()
    {
        Radius = 24, Border = 5, BorderColor = Theme.Ink, Top = Theme.PaperLight, Bottom = Theme.Paper,
        Shine = 6, ShineColor = Theme.PaperEdge,
    };

    /// <summary>For the main action of a screen.</summary>
    public static readonly ButtonStyle Press = Make(Shape, Orange);

    public static readonly ButtonStyle Yes = Make(Shape, Green);

    public static readonly ButtonStyle Danger = Make(Shape, Red);

    /// <summary>For all other actions.</summary>
    public static readonly ButtonStyle Calm = Make(Shape, Violet);

    public static readonly ButtonStyle Big = Make(BigShape, Orange);

    /// <summary>A small green one inside another widget.</summary>
    public static readonly ButtonStyle Small = Make(SmallShape, Green);

    /// <summary>Nothing but its picture.</summary>
    public static readonly ButtonStyle Bare = new(Labelled(new()), Labelled(new()), Labelled(new()), Labelled(new()));

    /// <summary>Stands on a panel; the chosen one joins it.</summary>
    public static readonly ButtonStyle Tab = Chosen(
        other: TabShape with { Top = Violet.Light, Bottom = Violet.Main, Shine = 4, ShineColor = Color.White.WithAlpha(0.35f) },
        chosen: TabShape with { Fill = Theme.Paper, Shine = 5, ShineColor = Color.White });

    /// <summary>A choice on a page, where there are tabs above it already.</summary>
    public static readonly ButtonStyle Choice = Calm with { Off = OnPaper(ChosenChoice) };

    /// <summary>One of the main tabs, which grow out of the screen's left edge.</summary>
    public static readonly ButtonStyle Main = Chosen(
        other: MainTabShape with
        {
            Top = Theme.NightHighest, Bottom = Theme.NightHigher, Shine = 4, ShineColor = Color.Hex("8C82D0"),
            Lip = 8, LipColor = Theme.NightRaised,
        },
        chosen: MainTabShape with
        {
            Top = Theme.PaperLight, Bottom = Theme.Paper, Shine = 5, ShineColor = Color.White, Lip = 9, LipColor = Theme.PaperEdge,
        });

    /// <summary>The same with rounder or straighter corners.</summary>
    public ButtonStyle WithRadius(float radius) =>
        new(Round(Normal, radius), Round(Hovered, radius), Round(Pressed, radius), Round(Off, radius));

    /// <summary>
    /// The last arm takes Normal and any value not listed, so this does not throw. ButtonFace
    /// passes Off for a button whose wait shows, and Normal for a locked one.
    /// </summary>
    public ButtonLook Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Off => Off,
        _ => Normal,
    };

    /// <summary>
    /// The shape gives the measures and the palette the colours of the normal, hovered and pressed
    /// looks.
    /// </summary>
    private static ButtonStyle Make(BoxStyle shape, Palette palette)
    {
        var normal = shape with { Top = palette.Light, Bottom = palette.Main, LipColor = palette.Lip };
        // The flat fill, thin lip and missing shadow make it look pushed in. For Shape the lip
        // goes from 9 to 3, and that 6 equals the PressDepth by which ButtonFace lowers the front.
        var pressed = shape with
        {
            Fill = palette.Main, Lip = 3, LipColor = palette.Lip, Shine = 5, ShineColor = Color.Black.WithAlpha(0.15f), Drop = 0,
        };
        // Takes nothing from the palette, so styles of one shape, such as Press and Danger, look
        // the same when off.
        var off = shape with
        {
            Top = Color.Hex("C4BED6"), Bottom = Color.Hex("ADA6C4"), LipColor = Color.Hex("8C84A8"), Lip = 5,
            Shine = 0, Drop = 0, BorderColor = OffOutline,
        };
        return new(Labelled(normal), Labelled(Lighten(normal)), Labelled(pressed), new(off, Color.White, OffOutline, Color.White));
    }

    /// <summary>
    /// Pressed repeats the ordinary look, as ButtonFace does not move tabs either. The chosen tab
    /// is the one switched off, hence its look goes into Off.
    /// </summary>
    private static ButtonStyle Chosen(BoxStyle other, BoxStyle chosen) =>
        new(Labelled(other), Labelled(Lighten(other)), Labelled(other), OnPaper(chosen));

    /// <summary>
    /// The clear outline has alpha 0, which makes ButtonFace set the outline's width to 0.
    /// </summary>
    private static ButtonLook OnPaper(BoxStyle box) => new(box, Theme.Ink, Color.Clear, Theme.GoodNewsOnPaper);

    private static ButtonLook Labelled(BoxStyle box) => new(box, Color.White, Theme.Ink, Theme.GoodNews);

    private static BoxStyle Lighten(BoxStyle box) =>
        box with { Top = Lighten(box.Top), Bottom = Lighten(box.Bottom), LipColor = Lighten(box.LipColor) };

    /// <summary>
    /// The channels of a grey are equal, so its R serves for all three. Alpha is kept.
    /// </summary>
    private static Color Lighten(Color color)
    {
        var grey = color.ToGrey();
        return new(Lighten(color.R, grey.R), Lighten(color.G, grey.R), Lighten(color.B, grey.R), color.A);
    }

    /// <summary>
    /// Pushes a channel away from the grey, then brightens it. With grey 0.5, a part of 0.8 becomes
    /// (0.8 + 0.015) * 1.08 = 0.88, while 0.2 stays near 0.2, so the colour gains strength. Nothing
    /// is clamped here: a part of 1 gives 1.107.
    /// </summary>
    private static float Lighten(float part, float grey) => (part + (part - grey) * HoverStrength) * HoverLight;

    /// <summary>
    /// One radius replaces all four corners, so on a tab's look the square ones become round as
    /// well.
    /// </summary>
    private static ButtonLook Round(ButtonLook look, float radius) => look with { Box = look.Box with { Radius = radius } };

    private sealed record Palette(Color Light, Color Main, Color Lip);
}
