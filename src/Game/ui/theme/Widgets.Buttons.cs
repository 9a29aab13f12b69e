using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Buttons and tabs. One that is not interactable looks switched off; a tab is the chosen one then.</summary>
public static partial class Widgets
{
    private const float ButtonWidth = 300;
    private const float ButtonHeight = 92;
    private const float IconGap = 12;
    private const float Padding = 14;
    private const float MainTabWidth = 152;
    private const float MainTabHeight = 146;

    public static UIObject Button(Caption caption, Place place, Action click, ButtonStyle? style = null, string? icon = null, float size = 38,
        bool isIconLast = false) => Button(caption, place, out _, style, icon, size, click, isIconLast);

    /// <param name="icon">Stands before the label, or behind it if it is the last.</param>
    public static UIObject Button(Caption caption, Place place, out Button button, ButtonStyle? style = null, string? icon = null, float size = 38,
        Action? click = null, bool isIconLast = false)
    {
        var label = Heading(caption, Place.Fill, out var letters, size, align: Alignment.Middle);
        var content = new UIObject("Content", Place.Inset(Padding, 0, Padding, ButtonFace.Lip));
        label.SetParent(content, keepPlace: false);
        if (icon != null)
        {
            content.Add(InRow(IconGap));
            var picture = Icon(icon, Place.Fill);
            picture.Add(new LayoutElement { PreferredWidth = GetIconSize(place, size) });
            picture.SetParent(content, keepPlace: false);
            picture.SiblingIndex = isIconLast ? 1 : 0;
        }
        return Press(caption.Text, place, out button, style ?? ButtonStyle.Press, content, letters, click);
    }

    /// <summary>A big button that also tells what it costs in gold.</summary>
    public static UIObject CostlyButton(Caption caption, Place place, out Button button, out RichText price, Action? click = null)
    {
        var width = place.Size.X;
        var height = place.Size.Y;
        var middle = (height - ButtonStyle.Big.Normal.Box.Lip) / 2 - ButtonStyle.Big.Normal.Box.Border;
        var content = new UIObject("Content", Place.Fill)
        {
            Children =
            [
                Heading(caption, Place.At(19, middle - 70, width - 232, 140), out var label, 56, align: Alignment.Middle),
                Shape(Boxes.Pill, Place.At(width - 209, middle - 32, 174, 64),
                    Heading(Caption.None, Place.At(6, 0, 100, 64), out price, 40, Color.White, Alignment.Middle),
                    Icon("gold", Place.At(112, 6, 52, 52))),
            ],
        };
        return Press(caption.Text, place, out button, ButtonStyle.Big, content, label, click);
    }

    /// <summary>A button with a picture alone.</summary>
    public static UIObject IconButton(string icon, Place place, Action click, ButtonStyle? style = null, float size = 42) =>
        IconButton(icon, place, out _, style, size, click);

    public static UIObject IconButton(string icon, Place place, out Button button, ButtonStyle? style = null, float size = 42, Action? click = null)
    {
        var side = style == ButtonStyle.Bare ? place.Size.Y : Math.Min(place.Size.Y - 24, size * 1.25f);
        var content = new UIObject("Content", Place.Inset(0, 0, 0, ButtonFace.Lip)) { Children = [Icon(icon, Place.Centre(side, side))] };
        return Press(icon, place, out button, style ?? ButtonStyle.Calm, content, null, click);
    }

    /// <summary>The round corner of a popup that closes it.</summary>
    public static UIObject CloseButton(Action click) =>
        IconButton("close", Place.At(0, 0, 72, 72) with { AnchorMin = new(1, 1), AnchorMax = new(1, 1), Position = new(-66, 16) }, click,
            ButtonStyle.Danger, 32);

    /// <summary>Stands on a panel's upper edge, 10 pixels deep in it.</summary>
    public static UIObject Tab(Caption caption, Place place, out Button tab, Action? click = null)
    {
        var content = new UIObject("Content", Place.Inset(Padding, 0, Padding, ButtonFace.Lip))
        {
            Children = [Heading(caption, Place.Fill, out var label, 34, align: Alignment.Middle)],
        };
        return Press(caption.Text, place, out tab, ButtonStyle.Tab, content, label, click, moves: false);
    }

    /// <summary>Chooses what a page shows, below its tabs.</summary>
    public static UIObject Choice(Caption caption, Place place, out Button button, float size = 30, Action? click = null) =>
        Button(caption, place, out button, ButtonStyle.Choice, null, size, click);

    /// <summary>One of the main tabs on the screen's left edge.</summary>
    /// <param name="badge">Lies on its corner.</param>
    public static UIObject MainTab(string icon, Caption caption, Place place, out Button tab, Action? click = null, UIObject? badge = null)
    {
        var content = new UIObject("Content", Place.Fill)
        {
            Children = [Icon(icon, Place.At(30, 8, 84, 84)), Heading(caption, Place.At(0, 96, 147, 30), out var label, 28, align: Alignment.Middle)],
        };
        badge?.SetParent(content, keepPlace: false);
        return Press(caption.Text, place.OrSize(MainTabWidth, MainTabHeight), out tab, ButtonStyle.Main, content, label, click, moves: false);
    }

    /// <param name="note">A second, smaller line.</param>
    /// <param name="badge">Lies on its corner.</param>
    public static UIObject MainTab(string icon, Caption caption, Place place, out Button tab, out RichText note, Action? click = null,
        UIObject? badge = null)
    {
        var content = new UIObject("Content", Place.Fill)
        {
            Children =
            [
                Icon(icon, Place.At(37, 6, 72, 72)),
                Heading(caption, Place.At(0, 76, 147, 30), out var label, 28, align: Alignment.Middle),
                Text(Caption.None, Place.At(0, 104, 147, 26), out note, 24, align: Alignment.Middle),
            ],
        };
        badge?.SetParent(content, keepPlace: false);
        return Press(caption.Text, place.OrSize(MainTabWidth, MainTabHeight), out tab, ButtonStyle.Main, content, label, click, moves: false, note);
    }

    private static UIObject Press(string name, Place place, out Button button, ButtonStyle style, UIObject content, RichText? label, Action? click,
        bool moves = true, RichText? note = null)
    {
        var front = new UIObject("Front", Place.Fill) { Components = [new Box(style.Normal.Box)], Children = [content] };
        button = new Button();
        if (click != null)
            button.Click.Bind(click);
        return new(name, place.OrSize(ButtonWidth, ButtonHeight))
        {
            Components = [new HitArea(), button, new ButtonFace(style, front) { Content = content, Label = label, Note = note, Moves = moves }],
            Children = [front],
        };
    }

    /// <summary>Icon and label side by side in the middle. The label gives way where there is no room.</summary>
    private static HorizontalLayout InRow(float gap) =>
        new() { Spacing = gap, Alignment = Alignment.Middle, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Fill };

    private static float GetIconSize(Place place, float size) => Math.Min(place.OrSize(ButtonWidth, ButtonHeight).Size.Y - 30, size * 1.25f);
}
