/*
 * Builds the style tab: the style in use at the top and, below it, a grid for the styles to choose
 * from. Build creates the tab and stores the widgets in its fields, so it has to run before
 * Initialize. The grid starts empty; Initialize adds the cells to _stylePool and sets their height
 * anew.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterStyleTab
{
    /// <summary>
    /// Played by OnStyleSelected on the icon of the style just chosen.
    /// </summary>
    private static readonly Clip Chosen = Motions.Pop(0.3);

    /// <summary>
    /// The grid is 1160 - 24 - 20 = 1116 wide, so two cells of 540 with a spacing of 24, 1104 in
    /// all, fill a row.
    /// </summary>
    public static UIObject Build(out UIMonsterStyleTab tab)
    {
        tab = new UIMonsterStyleTab();
        return new("Style", Place.Fill)
        {
            Components = [tab],
            Children =
            [
                Widgets.Heading("UIMonsterSkillsTab_inBattle", Place.At(50, 16, 400, 56)),
                Widgets.Text("UIMonsterStyleTab_hint", Place.At(460, 16, 702, 56), 28, Theme.Dim, Alignment.MiddleRight),
                tab._currentStylePanel = Widgets.Shape(Boxes.DarkRow, Place.At(26, 80, 1160, 256),
                    Widgets.Picture(Place.At(44, 30, 184, 184), out tab._currentStyleIcon),
                    Widgets.Heading(Caption.None, Place.At(272, 30, 840, 72), out tab._currentStyleName, 60, Theme.Gold),
                    Widgets.Text(
                        Caption.None,
                        Place.At(272, 110, 840, 116),
                        out tab._currentStyleDescription,
                        36,
                        Color.White,
                        Alignment.UpperLeft,
                        wraps: true))
                    .Named("CurrentStyle"),
                Widgets.Heading("UIMonsterStyleTab_all", Place.At(50, 360, 600, 56)),
                Widgets.Shape(Boxes.Well, Place.At(26, 424, 1160, 386),
                    Widgets.Grid(
                        Place.Inset(24, 26, 20, 14),
                        out tab._stylePool,
                        UIStyleElementPanel.Width,
                        UIStyleElementPanel.Height,
                        spacing: 24)),
            ],
        };
    }
}
