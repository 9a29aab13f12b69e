/*
 * Builds the lower part of the team page: a glass sheet, the sideways list, the order button and a
 * hint. The list is the panel itself, attached to the scroller, and it makes its columns from the
 * cell template.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterPoolPanel
{
    public static UIObject Build(UIMonsterTeamPanel team, out UIMonsterPoolPanel panel)
    {
        // The lambda below cannot capture an out parameter, so it uses this local. The paddings
        // leave 414 - 20 - 30 = 364 of the scroller's height, exactly one column.
        var self = panel = new UIMonsterPoolPanel
        {
            _teamMonsterPanel = team,
            scrollDirection = Direction.Horizontal,
            spacing = 18,
            contentPadding = new(Left: 16, Top: 20, Right: 24, Bottom: 30),
        };
        // The columns read the panel's Object, so this factory must not run before the panel is
        // attached to the scroller.
        panel.cellTemplate = new(() => UIMonsterPoolBaseCell.Build(self, team));
        return new("PoolPanel", Place.Fill)
        {
            Children =
            [
                Widgets.Shape(Boxes.Glass with { Radius = new(34, 0, 0, 0) }, Place.At(168, 580, 1752, 500)),
                Widgets.Scroller(Place.At(168, 666, 1752, 414), out _, isSideways: true).With(panel).Named("Pool"),
                panel.BuildOrderButton(Place.At(184, 596, 330, 72)),
                Widgets.Text("UIMonsterPoolPanel_hint", Place.At(544, 596, 900, 70), color: Theme.Soft),
            ],
        };
    }

    private UIObject BuildOrderButton(Place place)
    {
        var content = new UIObject("Content", Place.Inset(14, 0, 14, ButtonFace.Lip))
        {
            Components = [Widgets.CentredRow(12)],
            Children =
            [
                Widgets.Value(Place.Fill, out _orderMethodText, 32),
                _orderAscendingArrow = BuildArrow("sort_up"),
                _orderDescendingArrow = BuildArrow("sort_down"),
            ],
        };
        return Widgets.Button(content, place, out _, ButtonStyle.Calm, OnOrderByButtonClicked).Named("Order");
    }

    /// <summary>
    /// Both arrows start hidden. UpdateGridOrdered shows one of them for the level orders, and none
    /// for number and name.
    /// </summary>
    private static UIObject BuildArrow(string icon) =>
        Widgets.Icon(icon, Place.Fill).With(new LayoutElement { PreferredWidth = 40 }).Inactive();
}
