/*
 * Builds the card of one attribute: icon, name and level above, and the buttons that lower and
 * raise it below. The buttons call the panel's own handlers, and the labels stay without content
 * until Initialize binds the panel to a monster.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIAttributePanel
{
    /// <summary>
    /// The attributes grid takes its cell size from this, so a change here also changes how many
    /// cards fit there.
    /// </summary>
    public static readonly Vector2 Size = new(281, 150);

    public static UIObject Build()
    {
        var panel = new UIAttributePanel { _background = new Box(Boxes.Card) };
        return new("Attribute", Place.At(0, 0, Size.X, Size.Y))
        {
            Components = [panel._background, panel],
            Children =
            [
                Widgets.Picture(Place.At(10, 7, 56, 56), out panel._attributeIcon),
                Widgets.Heading(Caption.None, Place.At(74, 8, 146, 54), out panel._attributeName, 32),
                Widgets.Heading(Caption.None, Place.At(220, 6, 42, 58), out panel._currentLevel, 52, align: Alignment.Middle)
                    .Named("Level"),
                BuildButton("minus", 10, ButtonStyle.Calm, panel.OnAttributeLevelDown, out panel._levelDownButton, out panel._levelDownCost)
                    .Named("Lower"),
                BuildButton("plus", 141, ButtonStyle.Yes, panel.OnAttributeLevelUp, out panel._levelUpButton, out panel._levelUpCost)
                    .Named("Raise"),
            ],
        };
    }

    /// <summary>
    /// Both buttons differ only in icon, place, style and handler. The cost label must stay a
    /// direct child of the pill, because ShowCost hides the label's parent to make the whole pill
    /// disappear.
    /// </summary>
    private static UIObject BuildButton(string icon, float x, ButtonStyle style, Action click, out Button button, out RichText cost)
    {
        var points = Widgets.Shape(Boxes.Pill, Place.Fill,
            Widgets.Heading(Caption.None, Place.Centre(-13, 0, 28, 32), out cost, 28, Color.White, Alignment.Middle),
            Widgets.Icon("points", Place.Centre(14, 0, 26, 26)));
        // Icon, gap and pill take 32 + 4 + 66 = 102 of the button's 122.
        var row = new HorizontalLayout
        {
            Spacing = 4,
            Alignment = Alignment.Middle,
            ChildWidth = ChildSize.Preferred,
            ChildHeight = ChildSize.Preferred,
        };
        var content = new UIObject("Content", Place.Inset(4, 0, 4, ButtonFace.Lip))
        {
            Components = [row],
            Children =
            [
                Widgets.Icon(icon, Place.Fill).With(new LayoutElement { PreferredWidth = 32, PreferredHeight = 32 }),
                points.With(new LayoutElement { PreferredWidth = 66, PreferredHeight = 34 }),
            ],
        };
        return Widgets.Button(content, Place.At(x, 68, 122, 60), out button, style.WithRadius(16), click);
    }
}
