using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Buttons and tabs, named after their caption or icon. One that is not interactable looks switched off; a tab is the chosen one then.
/// </summary>
public static partial class Widgets
{
    private const float IconGap = 12;
    private const float LabelPadding = 14;
    private const float MainTabWidth = 152;
    private const float MainTabHeight = 146;

    /// <summary>Where label and icon lie on a button.</summary>
    private static Place LabelPlace => Place.Inset(LabelPadding, 0, LabelPadding, ButtonFace.Lip);

    public static UIObject Button(Caption caption, Place place, Action click, ButtonStyle? style = null, string? icon = null,
        float size = 38, bool isIconLast = false) => Button(caption, place, out _, style, icon, size, click, isIconLast);

    /// <param name="icon">Stands before the label, or behind it if it is the last.</param>
    public static UIObject Button(Caption caption, Place place, out Button button, ButtonStyle? style = null, string? icon = null,
        float size = 38, Action? click = null, bool isIconLast = false)
    {
        var heading = Heading(caption, Place.Fill, out var label, size, align: Alignment.Middle);
        var content = new UIObject("Content", LabelPlace) { Children = [heading] };
        if (icon != null)
        {
            var side = Math.Min(ButtonFace.WithSize(place).Size.Y - 30, size * 1.25f);
            var picture = Icon(icon, Place.Fill).With(new LayoutElement { PreferredWidth = side });
            content.Add(CentredRow(IconGap));
            picture.SetParent(content, keepPlace: false);
            picture.SiblingIndex = isIconLast ? 1 : 0;
        }
        var face = new ButtonFace { Style = style ?? ButtonStyle.Press, Content = content, Label = label };
        return face.BuildButton(place, out button, click).Named(caption.Text);
    }

    /// <summary>A button that shows anything.</summary>
    public static UIObject Button(UIObject content, Place place, out Button button, ButtonStyle style, Action? click = null) =>
        new ButtonFace { Style = style, Content = content }.BuildButton(place, out button, click);

    /// <summary>Makes a button of something that has a look of its own and takes hits.</summary>
    public static UIObject Pressable(UIObject item, Action click)
    {
        var button = new Button();
        button.Click.Add(click);
        return item.With(button, new CustomButton());
    }

    /// <summary>A big button that spends gold, and shows how much.</summary>
    public static UIObject CostlyButton(Caption caption, Place place, out Button button, out RichText price, Action? click = null)
    {
        var (width, height) = place.GetFixedSize();
        var box = ButtonStyle.Big.Normal.Box;
        var middle = (height - box.Lip) / 2 - box.Border;
        var content = new UIObject("Content", Place.Fill)
        {
            Children =
            [
                Heading(caption, Place.At(19, middle - 70, width - 232, 140), out var label, 56, align: Alignment.Middle),
                Shape(Boxes.Pill, Place.At(width - 209, middle - 32, 174, 64),
                    Heading(Caption.None, Place.At(12, 0, 94, 64), out price, 40, Color.White, Alignment.Middle),
                    Icon("gold", Place.At(112, 6, 52, 52))),
            ],
        };
        var face = new ButtonFace { Style = ButtonStyle.Big, Content = content, Label = label };
        var item = face.BuildButton(place, out button, click).Named(caption.Text);
        button.Pays = true;
        return item;
    }

    /// <summary>A button with just a picture.</summary>
    public static UIObject IconButton(string icon, Place place, Action click, ButtonStyle? style = null, float size = 42) =>
        IconButton(icon, place, out _, style, size, click);

    public static UIObject IconButton(string icon, Place place, out Button button, ButtonStyle? style = null, float size = 42,
        Action? click = null)
    {
        var height = place.GetFixedSize().Height;
        var side = style == ButtonStyle.Bare ? height : Math.Min(height - 24, size * 1.25f);
        var content = new UIObject("Content", Place.Inset(0, 0, 0, ButtonFace.Lip)) { Children = [Icon(icon, Place.Centre(side, side))] };
        return Button(content, place, out button, style ?? ButtonStyle.Calm, click).Named(icon);
    }

    /// <summary>The arrow that browses backwards, named "Previous": the mirror image of the icon button "forward".</summary>
    public static UIObject PreviousButton(Place place, out Button button, float size = 42, Action? click = null)
    {
        var item = IconButton("forward", place, out button, size: size, click: click);
        button.Face.Content.Children[0].LocalScale = new(-1, 1, 1);
        return item.Named("Previous");
    }

    /// <summary>The cross of a popup, named "Close"; by default on its corner.</summary>
    public static UIObject CloseButton(UIWindowBase window, Place? place = null, float size = 32) => window.Cross =
        IconButton("close", place ?? Place.TopRight(-22, -22, 72, 72), window.Dismiss, ButtonStyle.Danger, size).Named("Close");

    /// <summary>Stands on a panel's upper edge, 5 pixels deep in it, so that their outlines lie on each other.</summary>
    public static UIObject Tab(Caption caption, Place place, out Button tab, Action? click = null)
    {
        var heading = Heading(caption, Place.Fill, out var label, 34, align: Alignment.Middle);
        var content = new UIObject("Content", LabelPlace) { Children = [heading] };
        // A little more than the panel's outline and shine.
        var joint = Shape(new() { Fill = Theme.Paper }, Place.Inset(0, 30, 0, -13)).Named("Joint");
        var face = new ButtonFace { Style = ButtonStyle.Tab, Content = content, Label = label, IsTab = true, Joint = joint };
        return face.BuildButton(place, out tab, click).Named(caption.Text);
    }

    /// <summary>Chooses what a page shows, below its tabs.</summary>
    public static UIObject Choice(Caption caption, Place place, out Button button, float size = 30, Action? click = null) =>
        Button(caption, place, out button, ButtonStyle.Choice, size: size, click: click);

    /// <summary>One of the main tabs on the screen's left edge.</summary>
    /// <param name="badge">Lies on its corner.</param>
    public static UIObject MainTab(string icon, Caption caption, Place place, out Button tab, UIObject? badge = null) =>
        MainTab(icon, caption, place, out tab, out _, badge);

    /// <param name="shown">Can show a note.</param>
    /// <param name="badge">Lies on its corner.</param>
    public static UIObject MainTab(string icon, Caption caption, Place place, out Button tab, out MainTabFace shown, UIObject? badge = null)
    {
        var content = MainTabFace.Build(icon, caption, out shown, out var label, out var note);
        badge?.SetParent(content, keepPlace: false);
        var face = new ButtonFace { Style = ButtonStyle.Main, Content = content, Label = label, Note = note, IsTab = true };
        return face.BuildButton(place.OrSize(MainTabWidth, MainTabHeight), out tab, click: null).Named(caption.Text);
    }

    /// <summary>Icon and label side by side in the middle. The label shrinks where there is no room.</summary>
    public static HorizontalLayout CentredRow(float gap) =>
        new() { Spacing = gap, Alignment = Alignment.Middle, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Fill };
}
