/*
 * Builds what the player sees of the friends feature: the page, its main tab with two signs, and
 * three popups. Each builder fills fields that the rest of the class uses without checking them.
 * All three therefore have to run before friends are shown: the rows are handed the popups, and
 * every refresh writes to the main tab and its badge.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIFriendScreen
{
    private static readonly Place RowPlace = Place.At(0, 0, 752, 122);

    /// <summary>The friends on the left, the ranking on the right.</summary>
    public UIObject BuildPage(UITabbedMenu mainTabs)
    {
        // Two tab menus meet here: mainTabs switches between the main pages and is kept for
        // IsCurrentTab, while the local one switches between friends and requests within this
        // page. The lists in extraTabs and the buttons in extraButtons stand in the same order,
        // friends first, and have to be kept in step.
        _tabbedMenu = mainTabs;
        // The lists need a template each, because a request row has other click handlers than a
        // friend row.
        _friendPanelTemplate = new Template(() => UIFriendPanel.Build(RowPlace));
        _pendingFriendPanelTemplate = new Template(() => UIFriendPanel.BuildRequest(RowPlace));
        var tabs = new UITabbedMenu();
        return new(nameof(UIFriendScreen), Place.Fill)
        {
            Components = [this, tabs],
            Children =
            [
                Widgets.PageTitle("UIFriendScreen_title"),
                Widgets.Panel(Place.At(184, 210, 800, 846),
                [
                    .. tabs.extraTabs =
                    [
                        BuildList("friends", "UIFriendScreen_noFriends", out _friendListContentRoot, out _friendsStatus)
                            .Named("FriendList"),
                        BuildList("mail", "UIFriendScreen_noRequests", out _pendingFriendListContentRoot, out _requestsStatus)
                            .Named("RequestList"),
                    ],
                    _loadingOverlay = Widgets.Shape(new() { Fill = Theme.Paper, Radius = 20 }, Place.Inset(4, 8, 4, 10),
                        Widgets.LateSpinner(Place.Centre(120, 120))).Named("LoadingOverlay"),
                ]),
                .. tabs.extraButtons =
                [
                    Widgets.Tab("UIFriendScreen_friends", Place.At(212, 130, 250, 85), out _).Named("ShowFriends"),
                    Widgets.Tab("UIFriendScreen_requests", Place.At(474, 130, 250, 85), out _).Named("ShowRequests"),
                ],
                UIFloatingCounter.Build(Place.At(690, 112, 52, 52), this),
                Widgets.Button("UIFriendScreen_add", Place.At(764, 118, 216, 80), AddFriendButtonOnClick, ButtonStyle.Yes, "addfriend")
                    .Named("AddFriend"),
                _ranking = UILeaderboardPopUp.BuildPanel(Place.At(1012, 130, 884, 926)),
            ],
        };
    }

    /// <summary>Its signs share a corner: a challenge covers the number of requests.</summary>
    public UIObject BuildMainTab(Place place)
    {
        // Both signs start hidden. RefreshConnectedfriends shows the number when requests wait,
        // and OnStep shows the challenge sign.
        var signs = new UIObject("Signs", Place.Fill)
        {
            Children =
            [
                _notificationCounter = Widgets.Badge(Caption.None, out _notificationCounterText).Inactive(),
                _glowEffect = Widgets.Shape(Boxes.Badge with { Fill = Theme.Press }, Place.At(102, -18, 58, 58),
                    Widgets.Icon("battle", Place.Inset(5, 5, 5, 5))).Named("ChallengeSign").Inactive(),
            ],
        };
        // The face is kept because its Note carries the number of friends online.
        return Widgets.MainTab("friends", "UIClientOffline_friends", place, out _, out _mainTab, badge: signs);
    }

    /// <summary>
    /// The popups are built once, and FillList hands these same objects to each row it initializes.
    /// </summary>
    public SceneObject[] BuildPopups() =>
    [
        UIAddFriendPopUp.Build(out _addFriendPopup),
        UIDeleteFriendPopup.Build(out _deleteConfirmationPopup),
        UIInviteToBattlePopup.Build(out _inviteToBattlePopup),
    ];

    /// <summary>
    /// Returns the list together with the notice for when it is empty. Rows go into content, not
    /// into the returned object, and FillList switches status between empty and filled.
    /// </summary>
    private static UIObject BuildList(string icon, Caption emptyText, out UIObject content, out ListStatusFace status) =>
        new("List", Place.Fill)
        {
            Children = [Widgets.List(Place.Inset(18, 22, 18, 22), out content), ListStatusFace.Build(icon, emptyText, out status)],
        };
}
