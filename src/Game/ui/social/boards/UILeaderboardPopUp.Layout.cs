/*
 * Builds the boards' widgets, either in a popup of their own or as a panel of a page. Both ways go
 * through BuildBody, which puts the rankings and the hall of fame under two tabs and fills the
 * fields that the tab logic works on. Both also leave the body inactive, and activating it is what
 * starts the first request.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UILeaderboardPopUp
{
    private const float Width = 884;
    private const float RowWidth = 828;

    /// <summary>The home screen's popup. Its boards ask for nothing until it is opened.</summary>
    public static UIObject Build(out UIWindowBase window)
    {
        window = new UIWindowBase();
        var boards = new UILeaderboardPopUp { initOnAwake = true };
        // Beside the tabs: on the paper's corner it would cover a board's button.
        var cross = Widgets.CloseButton(window, Place.TopRight(0, 0, 72, 72));
        var body = boards.BuildBody(Place.Centre(Width, 980), cross).With(boards).Inactive();
        // The first opening wakes the boards. The body is not deactivated here again, so later
        // openings find it active.
        window.OnOpen.Add(() => body.Active = true);
        return Widgets.Popup(window, body).Named(nameof(UILeaderboardPopUp));
    }

    /// <summary>The same boards as part of a page. It asks for nothing until it is activated.</summary>
    public static UIObject BuildPanel(Place place)
    {
        // There is no window here to activate the panel, so whoever places it has to.
        var panel = new UILeaderboardPopUp { initOnAwake = true };
        return panel.BuildBody(place).With(panel).Named("Boards").Inactive();
    }

    /// <summary>
    /// The contents and the buttons must stand in the same order, rankings first, because BoardsTab
    /// and HallOfFameTab are indices into it. The corner comes between them, so that it lies over
    /// the panel.
    /// </summary>
    private UIObject BuildBody(Place place, params SceneObject[] corner) => new("Body", place)
    {
        Children =
        [
            Widgets.Panel(Place.Inset(0, 80, 0, 0), [.. extraTabs = [BuildBoards(), BuildHallOfFame()]]),
            .. corner,
            .. extraButtons =
            [
                Widgets.Tab("UILeaderboardPopUp_ranking", Place.At(28, 0, 250, 85), out _).Named("ShowRanking"),
                Widgets.Tab("UILeaderboardPopUp_hallOfFame", Place.At(290, 0, 290, 85), out _).Named("ShowHallOfFame"),
            ],
        ],
    };

    /// <summary>
    /// The buttons fill _boardButtons in the order of Board, since ShowBoard compares their index
    /// with the enum's value. The retry reads _selected only when it is pressed, and so asks for
    /// the board chosen by then.
    /// </summary>
    private UIObject BuildBoards()
    {
        _leaderBoardReusableList = new UILeaderBoardReusableList
        {
            arenaBaseCell = new Template(() => UILeaderboardArenaEntry.Build(Place.At(0, 0, RowWidth, 64))),
            playerBaseCell = new Template(() => UILeaderboardPlayerEntry.Build(Place.At(0, 0, RowWidth, 78))),
            spacing = 10,
        };
        return new("Ranking", Place.Fill)
        {
            Children =
            [
                Widgets.Choice("UILeaderboardPopUp_everyone", Place.At(22, 20, 264, 72), out _boardButtons[0],
                    click: OnSwitchedToGlobalLeaderboard),
                Widgets.Choice("UILeaderboardPopUp_aroundMe", Place.At(304, 20, 264, 72), out _boardButtons[1],
                    click: OnSwitchedToPersonalLeaderboard),
                Widgets.Choice("UILeaderboardPopUp_friends", Place.At(586, 20, 264, 72), out _boardButtons[2],
                    click: OnSwitchedToFriendLeaderboard),
                Widgets.Scroller(Place.Inset(22, 104, 22, 14), out _).With(_leaderBoardReusableList),
                ListStatusFace.Build("ranking", "UILeaderboardPopUp_empty", out _boardStatus, retry: () => ShowBoard(_selected)),
            ],
        };
    }

    /// <summary>
    /// The retry can call the same method as the tab, because a failed request leaves
    /// _hallOfFameEntries null.
    /// </summary>
    private UIObject BuildHallOfFame()
    {
        _hallOfFameReusableList = new UIHallOfFameScrollList
        {
            cellObject = new Template(() => UIHallOfFameEntry.Build(RowWidth)),
            spacing = 16,
        };
        return new("HallOfFame", Place.Fill)
        {
            Children =
            [
                Widgets.Scroller(Place.Inset(22, 24, 22, 18), out _).With(_hallOfFameReusableList),
                ListStatusFace.Build("crown", "UILeaderboardPopUp_noSeasons", out _hallStatus, retry: OnSwitchedToHallOfFame),
            ],
        };
    }
}
